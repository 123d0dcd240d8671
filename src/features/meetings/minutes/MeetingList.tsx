import { StyleSheet, View } from 'react-native';
import { dayDate } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { sendOnce } from '@/core/offline/sendOnce';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted, lang } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { PdfButton } from '@/kit/PdfButton';
import { PressRow } from '@/kit/PressRow';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { openSite } from '@/shell/links/openHref';
import { useRevealed } from '@/ui/keyboard';
import { HeadDeeds } from '@/ui/places';
import { TrText } from '@/ui/TrText';
import { kindOf } from '../../tasks/base/MeetingLink';
import { useHost } from '../host';
import type { Meeting } from '../records';
import { type Sent, tellSent } from '../words';

/** The meetings of the project, the latest first. `last` was opened before; it comes into view where it is sought. */
export function MeetingList({ last, isSought }: { last: number; isSought: boolean }) {
  const { pid, data: boot, mayRun, open } = useHost();
  const { meetings } = boot;
  const isManager = toNumber(boot.manager) > 0;
  const rows = [...meetings].reverse();

  async function finish() {
    if (!(await confirm(wt('meet.finish_q'), '', wt('meet.finish2')))) return;
    const path = `/api/meetings.php?a=finish_project&pid=${pid}`;
    const reply = await sendOnce(`finish project ${pid}`, () => api<Sent>(path, { lang: lang() }));
    if (reply) tellSent(reply, '0');
  }

  return (
    <>
      {mayRun && (
        <HeadDeeds>
          <Button kind="pri" icon="plus" title={wt('meet.new')} onPress={() => open({ sheet: 'meeting' })} />
        </HeadDeeds>
      )}
      {!mayRun && <NoteBox>{wt('meet.only_pm_note')}</NoteBox>}
      <Row>
        {rows.length > 0 && (
          <PdfButton
            a11y={wt('meet.pdf_all')}
            onPress={() => openSite(`/meetings_print.php?pid=${pid}&all=1&lang=${lang()}`)}
          />
        )}
        {isManager && (
          <Button kind="ghost" icon="gear" title={wt('meet.topics_btn')} onPress={() => open({ sheet: 'topics' })} />
        )}
      </Row>
      <Panel flush>
        {!rows.length && <EmptyList none={wt('meet.no_meetings')} noMatch={null} done={null} />}
        <LongRows
          rows={rows}
          isSought={({ id }) => isSought && id === last}
          draw={(meeting, i) => (
            <MeetingRow key={meeting.id} {...{ meeting, isSought }} isLast={meeting.id === last} isFirst={!i} />
          )}
        />
      </Panel>
      {isManager && rows.length > 0 && (
        <Row>
          <Button kind="ghost" icon="send" title={wt('meet.finish2')} onPress={finish} />
        </Row>
      )}
    </>
  );
}

type RowProps = { meeting: Meeting; isLast: boolean; isSought: boolean; isFirst: boolean };

function MeetingRow({ meeting, isLast, isSought, isFirst }: RowProps) {
  const { index, openMeeting } = useHost();
  const { no, date, time, closed, sent_at, items, risk } = meeting;
  const { open, late } = index.leftOf(meeting);
  const state = toNumber(closed) ? (sent_at ? 'meet.sent_short' : 'meet.closed') : 'meet.open';
  const view = useRevealed(isLast && isSought);
  return (
    <PressRow ref={view} role="link" isFirst={isFirst} isOn={isLast} onPress={() => openMeeting(meeting)}>
      <View style={styles.head}>
        <TrText style={WT.bodyB}>{dotted(no, kindOf(meeting))}</TrText>
        {risk && <Tag tone="bad" text={wt('meet.tag_risk')} />}
      </View>
      <TrText style={WT.note}>
        {`${dayDate(date)} ${time ?? ''}`.trim()} ·{' '}
        <TrText style={!toNumber(closed) && styles.open}>{wt(state)}</TrText>
      </TrText>
      <TrText style={WT.cap}>
        {dotted(
          wt('meet.n_task_short', { n: items.filter(({ kind }) => kind === 'task').length }),
          open > 0 && wt('meet.n_open', { n: open }),
        )}
        {late > 0 && <TrText style={styles.late}>{` · ${wt('meet.n_late', { n: late })}`}</TrText>}
      </TrText>
    </PressRow>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  open: { color: W.ink },
  late: { color: W.red },
});
