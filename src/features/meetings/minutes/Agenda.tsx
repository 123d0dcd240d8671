import { StyleSheet, View } from 'react-native';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { topicOf } from '../../tasks/base/MeetingLink';
import { useHost } from '../host';
import type { Meeting, MeetingItem } from '../records';
import { topicsOf } from '../rules';
import { pin, removeItem } from './deeds';
import { Entry, ItemText, NotedTaskText, PinnedNote } from './Entry';

type Props = {
  meeting: Meeting;
  canEdit: boolean;
  /** Those of risks, which show them themselves; null when the minutes don't talk about risks. */
  riskTasks: Set<string> | null;
};

/** What was said, decided and given to somebody, by topic. */
export function Agenda({ meeting, canEdit, riskTasks }: Props) {
  const { data: boot, open } = useHost();
  const items = meeting.items.filter(({ task }) => !task || !riskTasks?.has(String(task.id)));
  return topicsOf(boot, meeting.items).map(code => {
    const own = items.filter(({ topic }) => (topic ?? '') === code);
    const isRisk = code === 'risk';
    if (!own.length && (!canEdit || isRisk)) return null;
    const { name, color } = topicOf(code, boot.topics);
    return (
      <View key={code} style={styles.topic}>
        {/* The risks above have this heading. */}
        {!(isRisk && riskTasks) && (
          <Heading name={name} color={color} n={own.length}>
            {canEdit && (
              <Button
                sm
                icon="plus"
                title={wt('meet.add')}
                a11y={`${wt('meet.add')}: ${name}`}
                onPress={() => open({ sheet: 'add', meeting, topic: code })}
              />
            )}
          </Heading>
        )}
        {own.map(item => (
          <Item key={item.id} item={item} canEdit={canEdit} />
        ))}
      </View>
    );
  });
}

type HeadingProps = { name: string; color: string; n: number; children?: React.ReactNode };

export const Heading = ({ name, color, n, children }: HeadingProps) => (
  <View style={styles.heading}>
    <View style={[styles.bar, { backgroundColor: color }, !n && styles.empty]} />
    <View style={styles.name}>
      <TrText accessibilityRole="header" style={[WT.bodyB, !n && styles.quiet]}>
        {name}
      </TrText>
      <TrText style={WT.cap}>{n ? wt('meet.n_items', { n }) : wt('meet.no_items')}</TrText>
    </View>
    {children}
  </View>
);

function Item({ item, canEdit }: { item: MeetingItem; canEdit: boolean }) {
  const host = useHost();
  const { kind, task, text } = item;
  const isPinned = toNumber(item.pin) > 0;

  async function remove() {
    if (await confirm(wt('meet.del_item_q'), task?.title ?? text, wt('common.delete'), true))
      await removeItem(host, item);
  }

  const tools = canEdit && (
    <Row>
      {kind !== 'task' && (
        <>
          {toNumber(host.data.risk_w) > 0 && item.topic !== 'risk' && (
            <Button
              sm
              kind="ghost"
              title={wt('meet.to_risk')}
              onPress={() => openHref(`/risks.php?pid=${host.pid}&from_item=${item.id}`)}
            />
          )}
          <Button
            sm
            icon="pin"
            kind={isPinned ? 'chosen' : 'ghost'}
            a11y={wt(isPinned ? 'meet.unpin' : 'meet.pin')}
            onPress={() => pin(host, item, !isPinned)}
          />
          <Button
            sm
            icon="edit"
            kind="ghost"
            a11y={wt('meet.edit_item')}
            onPress={() => host.open({ sheet: 'note', item })}
          />
        </>
      )}
      <Button sm icon="trash" kind="ghost" a11y={wt('common.delete')} onPress={remove} />
    </Row>
  );
  return (
    <Entry
      kind={kind}
      isPinned={isPinned}
      tools={tools}
      onPress={task && toNumber(task.seen) ? () => host.openTask(task) : undefined}
    >
      {task ? <NotedTaskText task={task} /> : <ItemText item={item} />}
      {isPinned && !task && <PinnedNote />}
    </Entry>
  );
}

const styles = StyleSheet.create({
  topic: { gap: 2 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 6 },
  bar: { width: 4, alignSelf: 'stretch', borderRadius: 2 },
  empty: { opacity: 0.35 },
  quiet: { color: W.mut },
  name: { flex: 1 },
});
