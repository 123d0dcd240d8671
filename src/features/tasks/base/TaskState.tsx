import { StyleSheet, View } from 'react-native';
import { dayDate, fmtDM } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { days, isLate, reminderText } from './dates';
import type { MeetingTask } from './records';

type Props = { task: Pick<MeetingTask, 'status' | 'due' | 'post' | 'late_in' | 'reminder'> };

/** Done, late, under way or open. */
export function StatusTag({ task }: Props) {
  const { status, post, late_in } = task;
  if (status === 'done') return <Tag tone="done" text={wt('meet.st_done')} />;
  if (!isLate(task)) {
    return status === 'prog' ? <Tag tone="prog" text={wt('meet.st_prog')} /> : <Tag text={wt('meet.st_open')} />;
  }
  const postponed = toNumber(post) > 0 && wt('meet.st_post', { n: toNumber(post) });
  return (
    <Tag tone="late" text={dotted(wt('meet.st_late'), postponed, toNumber(late_in) > 0 && wt('meet.st_late_in'))} />
  );
}

/** When a task is due, and how long that is. */
export function DueText({ task }: Props) {
  const { status, due } = task;
  if (!due) return <TrText style={WT.note}>{wt('meet.no_due')}</TrText>;
  const day = `${dayDate(due).split(' ')[0]} ${fmtDM(due)}`;
  if (status === 'done') return <TrText style={WT.note}>{day}</TrText>;
  const left = days(due);
  const distance =
    left < 0 ? wt('meet.days_late', { n: -left }) : left ? wt('meet.days', { n: left }) : wt('meet.today');
  return (
    <TrText style={WT.note}>
      <TrText style={left < 0 ? styles.late : left ? styles.day : styles.today}>{day}</TrText> {distance}
    </TrText>
  );
}

/** When the next mail reminds of a task. */
export function ReminderLine({ task }: Props) {
  const line = reminderText(task);
  if (!line) return null;
  const color = line.isHot ? W.red : W.mut;
  return (
    <View style={styles.line}>
      <WIcon name="bell" size={14} color={color} />
      <TrText style={[WT.cap, styles.reminder, { color }]}>{line.text}</TrText>
    </View>
  );
}

const styles = StyleSheet.create({
  day: { color: W.ink },
  today: { fontFamily: F.b, color: W.ink },
  late: { fontFamily: F.sb, color: W.red },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  reminder: { flexShrink: 1 },
});
