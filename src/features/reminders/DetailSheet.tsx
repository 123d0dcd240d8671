import { StyleSheet, View } from 'react-native';
import { asSeen } from '@/core/asSeen';
import { type DataQuery, useData } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { decide } from '@/core/decide';
import { confirm, say } from '@/core/dialogs';
import { sendOnce } from '@/core/offline/sendOnce';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Fact, FactList } from '@/kit/Fact';
import { Row } from '@/kit/Row';
import { Sheet } from '@/kit/Sheet';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { loadInbox } from '@/shell/nav/inbox';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { forgetReminder } from './forgetReminder';
import { type Reminder, type ReminderHistory, type ReminderList, readHistory } from './records';
import { roleNames, when } from './words';

type Props = {
  item: Reminder;
  list: ReminderList;
  query: DataQuery<ReminderList>;
  onEdit: () => void;
  onClose: () => void;
};

/** A reminder of a project: whom it goes to, when, and who has done it. */
export function DetailSheet({ item, list, query, onEdit, onClose }: Props) {
  const { id, title, sched, active, note, next, start_date, end_date, by, rcp_names, legacy, can_edit } = item;
  const history = useData(
    () => api(`/api/reminders.php?a=history&id=${encodeURIComponent(id)}`).then(readHistory),
    [id],
  );

  async function sendNow() {
    const send = () => api<{ sent: number }>('/api/reminders.php?a=send_now', { id });
    const reply = await sendOnce(`reminder ${id}`, () => query.change(send));
    if (!reply) return;
    // It may have gone to himself.
    loadInbox(true);
    say(wt('rem.sent_n', { n: reply.sent }));
    history.reload();
  }

  const toggle = () =>
    asSeen({
      shown: list,
      look: query.look,
      read: ({ items }) => ({ active: items.find(each => each.id === id)?.active }),
      wanted: { active: !active },
      send: () => query.change(() => api('/api/reminders.php?a=toggle', { id, active: !active })),
    });

  async function remove() {
    if (!(await confirm(wt('rem.del_q', { t: title }), '', wt('common.delete'), true))) return;
    await decide({
      shown: list,
      look: query.look,
      find: ({ items }) => items.find(each => each.id === id),
      wanted: null,
      // The next sending isn't anybody's work.
      besides: ['next', 'last'],
      send: () => query.change(() => api('/api/reminders.php?a=delete', { id })),
    });
    forgetReminder(item);
    loadInbox(true);
    onClose();
  }

  const range = (start_date || end_date) && `${fmtD(start_date) || '…'} – ${fmtD(end_date) || '…'}`;
  return (
    <Sheet visible title={title} sub={dotted(sched, !active && wt('rem.paused'))} onClose={onClose}>
      {!!note && (
        <TrText selectable style={WT.body}>
          {note}
        </TrText>
      )}
      <FactList>
        <Fact label={wt('rem.col_to')} value={dotted(...roleNames(item, list))}>
          <TrText style={WT.note}>{rcp_names.join(', ') || wt('rem.no_rcp_now')}</TrText>
          {legacy && <TrText style={WT.cap}>{wt('rem.legacy_hint')}</TrText>}
        </Fact>
        <Fact label={wt('rem.next_l')} value={(active && when(next, list.today)) || '—'} />
        {!!range && <Fact label={wt('rem.range')} value={range} />}
        <Fact label={wt('rem.by')} value={by} />
      </FactList>
      {can_edit && (
        <Row>
          <Button icon="edit" title={wt('common.edit')} onPress={onEdit} />
          <Button icon="send" title={wt('rem.send_now')} onPress={sendNow} />
          <Button icon={active ? 'pause' : 'play'} title={wt(active ? 'rem.pause' : 'rem.resume')} onPress={toggle} />
          <Button kind="ghost" icon="trash" title={wt('common.delete')} onPress={remove} />
        </Row>
      )}
      <TrText accessibilityRole="header" style={WT.h3}>
        {wt('rem.hist')}
      </TrText>
      <Gate q={history}>{({ occ }) => <Deliveries occ={occ} today={list.today} />}</Gate>
    </Sheet>
  );
}

function Deliveries({ occ, today }: { occ: ReminderHistory['occ']; today: string }) {
  if (!occ.length) return <TrText style={WT.note}>{wt('rem.hist_empty')}</TrText>;
  return occ.map(({ at, manual, people }, i) => {
    const done = people.filter(({ done_at }) => done_at).length;
    return (
      <View key={i} style={styles.delivery}>
        <TrText style={WT.bodyB}>{when(at, today)}</TrText>
        <TrText style={WT.cap}>
          {dotted(manual && wt('rem.manual'), wt('rem.done_of', { d: done, n: people.length }))}
        </TrText>
        <Row>
          {!people.length && <TrText style={WT.note}>{wt('rem.no_rcp')}</TrText>}
          {people.map(({ name, done_at, snooze_until }) => (
            <Tag
              key={name}
              tone={done_at ? 'done' : snooze_until ? 'soon' : 'mut'}
              text={done_at ? `${name} ${done_at.slice(11, 16)}` : dotted(name, snooze_until && wt('rem.snoozed'))}
            />
          ))}
        </Row>
      </View>
    );
  });
}

const styles = StyleSheet.create({
  delivery: { gap: 4, paddingVertical: 8, borderTopWidth: 1, borderTopColor: W.ln2 },
});
