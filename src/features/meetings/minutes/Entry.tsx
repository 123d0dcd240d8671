import type { ReactNode } from 'react';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { dayDate } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { MeetingBadge } from '../../tasks/base/MeetingLink';
import { TableView } from '../../tasks/base/TableView';
import { TaskFiles } from '../../tasks/base/TaskFiles';
import { StatusTag } from '../../tasks/base/TaskState';
import { useHost } from '../host';
import type { CarriedTask, MeetingItem, NotedTask } from '../records';

type MarkProps = { kind: MeetingItem['kind']; isPinned?: boolean };

/** A task, a decision or a note. */
function Mark({ kind, isPinned }: MarkProps) {
  const [ground, color] =
    kind === 'task' ? [W.red, W.onTone] : [kind === 'dec' || isPinned ? W.ind : W.line.kur, W.onInd];
  return (
    <View aria-hidden style={[styles.mark, { backgroundColor: ground }]}>
      <TrText style={[styles.letter, { color }]}>{wt(`meet.mk_${kind}`)}</TrText>
    </View>
  );
}

type Props = MarkProps & {
  /** Opens the task. */
  onPress?: () => void;
  /** What can be done with it. */
  tools?: ReactNode;
  children: ReactNode;
};

/** A line of the minutes. */
export const Entry = ({ kind, isPinned, onPress, tools, children }: Props) => (
  <View style={styles.entry}>
    <Mark kind={kind} isPinned={isPinned} />
    <View style={styles.content}>
      {onPress ? (
        <Pressable
          role="link"
          accessibilityHint={wt('meet.open_task')}
          onPress={onPress}
          style={({ pressed }) => [styles.texts, pressed && styles.pressed]}
        >
          {children}
        </Pressable>
      ) : (
        <View style={styles.texts}>{children}</View>
      )}
      {tools}
    </View>
  </View>
);

/** A decision says that it is one. */
export function ItemText({ item }: { item: MeetingItem }) {
  const { pid } = useHost();
  return (
    <>
      <TrText selectable style={WT.body}>
        {item.kind === 'dec' && <TrText style={styles.decision}>{`${wt('meet.dec')}: `}</TrText>}
        {item.text}
      </TrText>
      <FoldedTable rows={item.table} />
      <TaskFiles pid={pid} files={item.files} />
    </>
  );
}

export function NotedTaskText({ task }: { task: NotedTask }) {
  const { pid } = useHost();
  return (
    <>
      <TrText style={WT.body}>{task.title}</TrText>
      <FoldedTable rows={task.table} />
      <TaskFiles pid={pid} files={task.files} />
      <TaskFacts task={task} />
    </>
  );
}

/** It comes from an earlier meeting, or from none. */
export function CarriedTaskText({ task }: { task: CarriedTask }) {
  const { openMeeting } = useHost();
  const { title, from, from_id } = task;
  return (
    <>
      <TrText style={WT.body}>{title}</TrText>
      <TaskFacts task={task} origin={from ? '' : wt('meet.no_meeting')}>
        {!!from && <MeetingBadge no={from} onPress={() => openMeeting({ id: toNumber(from_id) })} />}
      </TaskFacts>
    </>
  );
}

type FactsProps = { task: NotedTask | CarriedTask; origin?: string; children?: ReactNode };

/** The state is that of today, as far as the user may see it; else that of the minutes. */
function TaskFacts({ task, origin, children }: FactsProps) {
  const { id, no, who, due } = task;
  const { index } = useHost();
  return (
    <>
      <TrText style={WT.note}>
        <TrText style={styles.no}>{no}</TrText>{' '}
        {dotted(who, due ? `${wt('meet.due')} ${dayDate(due)}` : wt('meet.no_due'), origin)}
      </TrText>
      <View style={styles.state}>
        {children}
        <StatusTag task={index.tasks.get(String(id)) ?? task} />
      </View>
    </>
  );
}

const FEW = 6;

/** Minutes may hold many pasted tables of 60 rows. */
function FoldedTable({ rows }: { rows: string[][] }) {
  const [isOpen, setOpen] = useState(false);
  const n = rows.length - FEW;
  return (
    <>
      <TableView rows={isOpen ? rows : rows.slice(0, FEW)} />
      {n > 0 && !isOpen && (
        <Button sm kind="ghost" title={t('Daha fazla göster ({n})', { n })} onPress={() => setOpen(true)} />
      )}
    </>
  );
}

export const PinnedNote = () => (
  <View style={styles.state}>
    <WIcon name="pin" size={14} color={W.mut} />
    <TrText style={WT.cap}>{wt('meet.pinned')}</TrText>
  </View>
);

const styles = StyleSheet.create({
  entry: { flexDirection: 'row', gap: 10, paddingVertical: 8 },
  mark: { width: 26, height: 26, alignItems: 'center', justifyContent: 'center', borderRadius: 13 },
  letter: { fontFamily: F.b, fontSize: 13, lineHeight: 17 },
  content: { flex: 1, gap: 6 },
  texts: { gap: 4 },
  pressed: { backgroundColor: W.press },
  decision: { fontFamily: F.sb, color: W.indT },
  no: { fontFamily: F.sb, color: W.indT },
  state: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
});
