import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { decide } from '@/core/decide';
import { confirm, say } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted, shortened } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Chips } from '@/kit/Chips';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { InboxTabs } from '@/shell/frame/InboxTabs';
import { PageHead } from '@/shell/frame/PageHead';
import { openHref } from '@/shell/links/openHref';
import { loadInbox } from '@/shell/nav/inbox';
import { TrText } from '@/ui/TrText';
import { type Editing, EditSheet } from './EditSheet';
import { forgetReminder } from './forgetReminder';
import { type MyReminders as Mine, type Reminder, type ReminderOccurrence, readMine } from './records';
import { when } from './words';

/** The reply to a snooze says until when. */
type Reply = { until?: string; tz_s?: string | null };

type Act = (action: string, body: object) => Promise<Reply | undefined>;

/** What the user is reminded of today and next, and what he has asked to be reminded of. */
export function MyReminders({ highlighted }: { highlighted: number }) {
  const dict = useWebDict('rem.', 'role.', 'sh.', 'common.');
  const query = useData(() => api('/api/reminders.php?a=mine').then(readMine), [], {
    focus: true,
    offline: 'reminders',
  });
  const [editing, edit, closeEditor] = usePageSheet<Editing>('reminders');
  const mine = dict.ready ? query.data : null;

  async function act(action: string, body: object) {
    const reply = await query.change(() => api<Reply>(`/api/reminders.php?a=${action}`, body));
    loadInbox(true);
    return reply;
  }

  async function remove(reminder: Reminder) {
    const { id, title: t } = reminder;
    if (!mine || !(await confirm(wt('rem.del_q', { t }), '', wt('common.delete'), true))) return;
    await decide({
      shown: mine,
      look: query.look,
      find: ({ own }) => own.find(each => each.id === id),
      wanted: null,
      besides: ['next', 'last'],
      send: () => act('delete', { id }),
    });
    forgetReminder(reminder);
  }

  return (
    <>
      <DataPage
        q={query}
        dict={dict}
        head={
          <PageHead
            crumbs={false}
            title={wt('sh.reminders') || ' '}
            sub={wt('rem.lead_mine')}
            right={
              mine && (
                <Button kind="pri" icon="plus" title={wt('rem.new')} onPress={() => edit({ scope: 'personal' })} />
              )
            }
          />
        }
      >
        {data => (
          <>
            <InboxTabs value="reminders" />
            <Today mine={data} highlighted={highlighted} act={act} />
            <Panel title={wt('rem.up_h')}>
              {!data.upcoming.length && <TrText style={WT.note}>{wt('rem.up_empty')}</TrText>}
              {data.upcoming.map((each, i) => (
                <Item key={`${each.occ} ${i}`} isFirst={!i} title={each.title}>
                  <TrText style={WT.note}>
                    {dotted(
                      when(each.at, data.date, each.tz_s),
                      each.project,
                      each.scope === 'personal' && wt('rem.personal'),
                    )}
                  </TrText>
                </Item>
              ))}
            </Panel>
            <Own mine={data} act={act} onEdit={item => edit({ scope: 'personal', item })} onRemove={remove} />
          </>
        )}
      </DataPage>
      {editing && mine && (
        <EditSheet
          {...editing}
          pid={0}
          today={mine.date}
          tz={mine.tz}
          projects={mine.projects}
          look={async () => (await query.look()).own}
          known={mine.own}
          onSaved={query.refresh}
          onClose={closeEditor}
        />
      )}
    </>
  );
}

type ItemProps = { title: string; isFirst: boolean; isLit?: boolean; children: ReactNode };

const Item = ({ title, isFirst, isLit, children }: ItemProps) => (
  <View style={[styles.item, !isFirst && styles.line, isLit && styles.lit]}>
    <TrText style={WT.bodyB}>{title}</TrText>
    {children}
  </View>
);

function Today({ mine, highlighted, act }: { mine: Mine; highlighted: number; act: Act }) {
  const open = mine.today.filter(({ done_at }) => !done_at);
  const done = mine.today.filter(({ done_at }) => done_at);

  async function snooze({ occ }: ReminderOccurrence, mode: '1h' | 'tomorrow') {
    const reply = await act('snooze', { occ, mode });
    if (reply) say(wt('rem.snoozed_to', { t: when(reply.until, mine.date, reply.tz_s) }));
  }

  return (
    <Panel title={dotted(wt('rem.today_h'), open.length && String(open.length))} lead={wt('rem.today_sub')}>
      {!mine.today.length && <TrText style={WT.note}>{wt('rem.today_empty')}</TrText>}
      {[...open, ...done].map((each, i) => {
        const { occ, title, note, at, tz_s, project, from, scope, snooze_until, done_at, late } = each;
        const origin = from ? wt('rem.from', { n: from }) : scope === 'personal' && wt('rem.personal');
        return (
          <Item key={occ} isFirst={!i} title={title} isLit={occ === highlighted}>
            <TrText style={WT.note}>{dotted(when(at, mine.date, tz_s), project, origin)}</TrText>
            {!!note && <TrText style={WT.note}>{shortened(note, 160)}</TrText>}
            {!done_at && !!snooze_until && (
              <TrText style={[WT.cap, styles.warning]}>
                {wt('rem.snoozed_to', { t: when(snooze_until, mine.date) })}
              </TrText>
            )}
            {!done_at && late && <TrText style={[WT.cap, styles.late]}>{wt('rem.pending_since')}</TrText>}
            {done_at ? (
              <Row style={styles.deeds}>
                <Tag tone="done" text={wt('rem.done_t', { t: done_at.slice(11, 16) })} />
                <Button sm kind="ghost" icon="undo" title={wt('rem.undo')} onPress={() => act('undo', { occ })} />
              </Row>
            ) : (
              <Row style={styles.deeds}>
                <Button icon="check" title={wt('rem.done')} onPress={() => act('done', { occ })} />
                <Button title={wt('rem.sz_1h')} onPress={() => snooze(each, '1h')} />
                <Button title={wt('rem.sz_tom')} onPress={() => snooze(each, 'tomorrow')} />
              </Row>
            )}
          </Item>
        );
      })}
    </Panel>
  );
}

const MOST_PROJECTS = 12;

type OwnProps = { mine: Mine; act: Act; onEdit: (item: Reminder) => void; onRemove: (item: Reminder) => unknown };

function Own({ mine, act, onEdit, onRemove }: OwnProps) {
  const projects = mine.projects.filter(({ create }) => create).slice(0, MOST_PROJECTS);

  return (
    <Panel title={wt('rem.own_h')} lead={wt('rem.own_sub')}>
      {!mine.own.length && <TrText style={WT.note}>{wt('rem.own_empty')}</TrText>}
      {mine.own.map((item, i) => {
        const { id, title, sched, project, scope, active, next, pid } = item;
        const state = !active
          ? wt('rem.paused')
          : next
            ? wt('rem.next', { w: when(next, mine.date) })
            : wt('rem.no_next');
        return (
          <Item key={id} isFirst={!i} title={title}>
            <TrText style={WT.note}>
              {dotted(sched, project || (scope === 'personal' && wt('rem.personal')), state)}
            </TrText>
            {scope === 'project' ? (
              <Row style={styles.deeds}>
                <Button
                  sm
                  title={wt('rem.open_proj')}
                  onPress={() => openHref(`/reminders.php?pid=${pid}&id=${encodeURIComponent(id)}`)}
                />
              </Row>
            ) : (
              <Row style={styles.deeds}>
                <Button sm icon="edit" title={wt('common.edit')} onPress={() => onEdit(item)} />
                <Button
                  sm
                  icon={active ? 'pause' : 'play'}
                  title={wt(active ? 'rem.pause' : 'rem.resume')}
                  onPress={() => act('toggle', { id, active: !active })}
                />
                <Button sm icon="trash" a11y={`${wt('common.delete')}: ${title}`} onPress={() => onRemove(item)} />
              </Row>
            )}
          </Item>
        );
      })}
      {projects.length > 0 && (
        <View style={styles.projects}>
          <TrText style={WT.note}>{wt('rem.proj_hint')}</TrText>
          <Chips
            items={projects.map(({ id, label }) => [id, label])}
            onChange={id => openHref(`/reminders.php?pid=${id}`)}
          />
        </View>
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({
  item: { gap: 4, paddingVertical: 10 },
  deeds: { marginTop: 4 },
  line: { borderTopWidth: 1, borderTopColor: W.ln2 },
  lit: { backgroundColor: W.press },
  warning: { color: W.wtx },
  late: { color: W.red },
  projects: { gap: 8, paddingTop: 12, borderTopWidth: 1, borderTopColor: W.ln2 },
});
