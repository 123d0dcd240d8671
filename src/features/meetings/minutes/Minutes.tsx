import { StyleSheet, View } from 'react-native';
import { dayDate, fmtDT } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, lang } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { FirstRows } from '@/kit/FirstRows';
import { Panel, Sec } from '@/kit/Panel';
import { PdfButton } from '@/kit/PdfButton';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { openHref, openSite } from '@/shell/links/openHref';
import { useRevealed } from '@/ui/keyboard';
import { HeadDeeds } from '@/ui/places';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { kindOf } from '../../tasks/base/MeetingLink';
import { useHost } from '../host';
import type { Meeting } from '../records';
import { nameOf, risksIn } from '../rules';
import { Agenda } from './Agenda';
import { Ending } from './Ending';
import { CarriedTaskText, Entry } from './Entry';
import { Briefing, Risks } from './Risks';

type Props = { meeting: Meeting; onBack: () => void };

/** The minutes of a meeting. While it is open, whoever leads it writes them here. */
export function Minutes({ meeting, onBack }: Props) {
  const { data: boot, mayRun, open, openTask } = useHost();
  const { no, people, guests, carry, items, risk } = meeting;
  const canEdit = mayRun && !toNumber(meeting.closed);
  const risks = risksIn(boot, meeting);
  const riskTasks = risks && new Set(risks.flatMap(({ tasks }) => tasks.map(({ id }) => String(id))));
  const n = people.length + guests.length;
  // They are opened from far down a list, too.
  const top = useRevealed();
  return (
    <>
      {canEdit && (
        <HeadDeeds>
          <Button
            icon="plus"
            title={wt('meet.add')}
            a11y={`${wt('meet.add')}: ${no}`}
            onPress={() => open({ sheet: 'add', meeting })}
          />
        </HeadDeeds>
      )}
      <View ref={top} style={styles.back}>
        <Button sm kind="ghost" icon="back" title={wt('meet.back_list')} onPress={onBack} />
      </View>
      <Panel flush>
        <Head meeting={meeting} canEdit={canEdit} />
        <Sec title={wt('meet.participants')} count={n}>
          <TrText style={WT.body}>
            {[...people.map(id => nameOf(boot, id)), ...guests.map(({ name }) => `${name} (${wt('meet.guest')})`)].join(
              ', ',
            ) || wt('meet.no_people')}
          </TrText>
        </Sec>
        {carry.length > 0 && (
          <Sec title={wt('meet.carry_h', { n: carry.length })}>
            <TrText style={WT.cap}>{wt('meet.carry_hint')}</TrText>
            <FirstRows
              rows={carry}
              first={8}
              draw={task => (
                <Entry key={task.id} kind="task" onPress={toNumber(task.seen) ? () => openTask(task) : undefined}>
                  <CarriedTaskText task={task} />
                </Entry>
              )}
            />
          </Sec>
        )}
        <Sec title={wt('meet.agenda')}>
          <View style={styles.agenda}>
            {risk && <Briefing risk={risk} />}
            {risks && <Risks meeting={meeting} risks={risks} canEdit={canEdit} />}
            <Agenda meeting={meeting} canEdit={canEdit} riskTasks={riskTasks} />
            {!items.length && !canEdit && <EmptyList none={wt('meet.empty_meet')} noMatch={null} done={null} />}
          </View>
        </Sec>
        <Ending meeting={meeting} n={n} />
      </Panel>
    </>
  );
}

/** Many type it without its scheme. */
const typedLink = (text: string) => (/^https?:\/\//i.test(text) ? text : `https://${text}`);

function Head({ meeting, canEdit }: { meeting: Meeting; canEdit: boolean }) {
  const { pid, open } = useHost();
  const { id, no, date, time, teams, held_by, created_by, created_at, sent_at, sent_by, sent_lang } = meeting;
  const isClosed = toNumber(meeting.closed) > 0;
  const sent = sent_at && wt('meet.sent', { d: dotted(fmtDT(sent_at), sent_lang?.toUpperCase()) });
  return (
    <Sec>
      <View style={styles.head}>
        <TrText accessibilityRole="header" style={WT.h2}>
          {dotted(no, kindOf(meeting))}
        </TrText>
        <TrText style={WT.body}>{dotted(dayDate(date), time)}</TrText>
        <TrText style={[WT.bodyB, isClosed ? styles.closed : styles.open]}>
          {isClosed ? sent || wt('meet.closed') : wt('meet.open')}
        </TrText>
        <TrText style={WT.note}>
          {dotted(
            held_by && `${wt('meet.held_by')}: ${held_by}`,
            created_by && wt('meet.opened_by', { n: created_by, d: fmtDT(created_at) }),
            isClosed && sent_by && wt('meet.sent_by', { n: sent_by }),
          )}
        </TrText>
        <Row>
          {!isClosed && !!teams && (
            <Button icon="ext" title={wt('meet.join_teams')} onPress={() => openHref(typedLink(teams))} />
          )}
          <PdfButton
            a11y={wt('meet.pdf')}
            onPress={() => openSite(`/meetings_print.php?pid=${pid}&id=${id}&lang=${lang()}`)}
          />
          {canEdit && (
            <Button icon="edit" title={wt('common.edit')} onPress={() => open({ sheet: 'meeting', meeting })} />
          )}
        </Row>
      </View>
    </Sec>
  );
}

const styles = StyleSheet.create({
  back: { alignItems: 'flex-start' },
  head: { gap: 6 },
  closed: { color: W.ok },
  open: { fontFamily: F.b, color: W.red },
  agenda: { gap: 12 },
});
