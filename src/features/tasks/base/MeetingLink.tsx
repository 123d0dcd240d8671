import { Pressable, StyleSheet, View } from 'react-native';
import { fmtDM } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { MeetingRef, MeetingTopic } from './records';

export const kindOf = ({ kind }: Pick<MeetingRef, 'kind'>) => wt(`meet.kind.${kind}`) || kind;

type BadgeProps = { no: string; onPress?: () => void };

/** A meeting's number, which opens it. */
export const MeetingBadge = ({ no, onPress }: BadgeProps) => (
  <Pressable
    role="link"
    aria-label={`${wt('meet.open_meeting')} ${no}`}
    disabled={!onPress}
    hitSlop={12}
    onPress={onPress}
    style={({ pressed }) => [styles.badge, pressed && styles.pressed]}
  >
    <TrText style={styles.no}>{no}</TrText>
  </Pressable>
);

type LineProps = { meeting?: MeetingRef | null; onPress?: (meeting: MeetingRef) => void };

/** Where a task comes from. */
export function MeetingLine({ meeting, onPress }: LineProps) {
  if (!meeting) return <TrText style={WT.cap}>{wt('meet.no_meeting')}</TrText>;
  return (
    <View style={styles.line}>
      <MeetingBadge no={meeting.no} onPress={onPress && (() => onPress(meeting))} />
      <TrText numberOfLines={1} style={[WT.cap, styles.text]}>
        {dotted(kindOf(meeting), fmtDM(meeting.date))}
      </TrText>
    </View>
  );
}

const UNKNOWN = '#5E6B7A';

/** What a task is about: a topic of the project's meetings, a risk, or a code that nobody knows any more. */
export const topicOf = (code: string | null | undefined, topics: readonly MeetingTopic[]) =>
  topics.find(topic => topic.code === code) ??
  (code === 'risk'
    ? { code, name: wt('meet.topic_risk'), color: W.red }
    : { code: '', name: code || '—', color: UNKNOWN });

export const TopicMark = ({ topic: { name, color } }: { topic: MeetingTopic }) => (
  <View style={styles.line}>
    <View style={[styles.dot, { backgroundColor: color }]} />
    <TrText style={WT.note}>{name}</TrText>
  </View>
);

const styles = StyleSheet.create({
  badge: { paddingHorizontal: 7, paddingVertical: 1, borderWidth: 2, borderColor: W.indT, borderRadius: W.r.pill },
  pressed: { backgroundColor: W.press },
  no: { fontFamily: F.csb, fontSize: 13, lineHeight: 17, color: W.indT },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { flexShrink: 1 },
  dot: { width: 10, height: 10, borderRadius: 5 },
});
