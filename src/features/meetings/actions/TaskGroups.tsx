import { useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { isLate } from '../../tasks/base/dates';
import { topicOf } from '../../tasks/base/MeetingLink';
import type { MeetingTask } from '../../tasks/base/records';
import { TaskRow } from '../../tasks/base/TaskRow';
import { useHost } from '../host';
import type { Grouping, TaskGroup } from '../rules';
import { labelOf } from '../words';

type Props = { groups: TaskGroup[]; grouping: Grouping; hasMeeting: boolean };

/** The tasks under their headings. There may be thousands. */
export function TaskGroups({ groups, grouping, hasMeeting }: Props) {
  const { data: boot, index, openTask, openMeeting } = useHost();
  const rows = useMemo(
    () => groups.flatMap((group): (TaskGroup | MeetingTask)[] => [...(grouping ? [group] : []), ...group.tasks]),
    [groups],
  );
  const hasWho = toNumber(boot.sees_all) > 0 && grouping !== 'who';
  const showsMeeting = hasMeeting && grouping !== 'mt';

  const draw = useCallback(
    (row: TaskGroup | MeetingTask, i: number) =>
      'tasks' in row ? (
        <GroupHead key={`group ${row.key}`} group={row} grouping={grouping} />
      ) : (
        <TaskRow
          key={row.id}
          task={row}
          isFirst={!i}
          hasWho={hasWho}
          meeting={showsMeeting ? (index.meetings.get(toNumber(row.meeting_id)) ?? null) : undefined}
          onPress={openTask}
          onMeeting={openMeeting}
        />
      ),
    [index, grouping, hasWho, showsMeeting],
  );
  return (
    <Panel flush>
      <LongRows rows={rows} draw={draw} />
    </Panel>
  );
}

function GroupHead({ group: { key, tasks }, grouping }: { group: TaskGroup; grouping: Grouping }) {
  const { data: boot, index } = useHost();
  const topic = grouping === 'topic' && topicOf(key, boot.topics);
  const title = topic ? topic.name : grouping === 'mt' ? labelOf(index.meetings.get(Number(key))) : key;
  const late = tasks.filter(isLate).length;
  return (
    <View style={styles.head}>
      <View style={[styles.mark, { backgroundColor: topic ? topic.color : W.indT }]} />
      <TrText accessibilityRole="header" style={[WT.bodyB, styles.title]}>
        {title}
      </TrText>
      <TrText style={WT.cap}>
        {wt('meet.n_tasks', { n: tasks.length })}
        {late > 0 && <TrText style={styles.late}>{` · ${wt('meet.n_late', { n: late })}`}</TrText>}
      </TrText>
    </View>
  );
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 10,
    backgroundColor: W.quiet,
  },
  mark: { width: 4, height: 18, borderRadius: 2 },
  title: { flexGrow: 1, flexShrink: 1 },
  late: { color: W.red },
});
