import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { useToday } from '@/core/useToday';
import { PressRow } from '@/kit/PressRow';
import { WT } from '@/kit/tables';
import { letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { MeetingLine } from './MeetingLink';
import type { MeetingRef, MeetingTask } from './records';
import { DueText, ReminderLine, StatusTag } from './TaskState';

type Props = {
  task: MeetingTask;
  /** Says who answers for it. */
  hasWho?: boolean;
  /** Says where it comes from: null when that is unknown. */
  meeting?: MeetingRef | null;
  isOpen?: boolean;
  isFirst?: boolean;
  /** The same functions each time: a change then draws one row again, not all. */
  onPress: (task: MeetingTask) => void;
  onMeeting?: (meeting: MeetingRef, task: MeetingTask) => void;
};

/** A task in a list. */
export const TaskRow = memo(function TaskRow(props: Props) {
  const { task, hasWho, meeting, isOpen, isFirst, onPress, onMeeting } = props;
  const { no, title, subs, who } = task;
  // What is due today is late tomorrow.
  useToday();
  const done = subs.filter(([, isDone]) => toNumber(isDone)).length;
  return (
    <PressRow isFirst={isFirst} isOn={isOpen} onPress={() => onPress(task)}>
      <View style={styles.head}>
        <TrText style={[WT.id, styles.no]}>{no}</TrText>
        <StatusTag task={task} />
      </View>
      <TrText style={WT.bodyB}>{title}</TrText>
      {subs.length > 0 && <TrText style={WT.cap}>{`${wt('meet.subtasks')}: ${done}/${subs.length}`}</TrText>}
      <DueText task={task} />
      <ReminderLine task={task} />
      {hasWho && <TrText style={WT.note}>{who || '—'}</TrText>}
      {meeting !== undefined && <MeetingLine meeting={meeting} onPress={onMeeting && (ref => onMeeting(ref, task))} />}
    </PressRow>
  );
});

const styles = StyleSheet.create({
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: 6 },
  no: { minWidth: 44 * letterScale() },
});
