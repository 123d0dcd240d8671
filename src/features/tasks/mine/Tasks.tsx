import { useCallback, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useData } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Counters } from '@/kit/Counters';
import { EmptyList } from '@/kit/EmptyList';
import { FirstRows } from '@/kit/FirstRows';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { RowLink } from '@/shared/rich/RowLink';
import { DataPage } from '@/shell/frame/DataPage';
import { InboxTabs } from '@/shell/frame/InboxTabs';
import { PageHead } from '@/shell/frame/PageHead';
import { openHref } from '@/shell/links/openHref';
import { loadInbox } from '@/shell/nav/inbox';
import type { SideData } from '@/shell/nav/records';
import { useRoute } from '@/shell/nav/route';
import { useSideData } from '@/shell/nav/side';
import { useLinkRef } from '@/shell/nav/useLinkRef';
import { TrText } from '@/ui/TrText';
import { isLate } from '../base/dates';
import type { MeetingRef, MeetingTask } from '../base/records';
import { TaskRow } from '../base/TaskRow';
import { TaskDrawer } from '../drawer/TaskDrawer';
import {
  byProject,
  FILTERS,
  hasMeetings,
  lastDone,
  type MyTask,
  type MyTasksReply,
  readMyTasks,
  type TaskFilter,
  tasksIn,
} from './mine';

const openMeeting = (pid: number, { id }: MeetingRef) => openHref(`/meetings.php?pid=${pid}#/toplantilar/${id}`);
const openActions = (pid: number, id = '') =>
  openHref(`/meetings.php?pid=${pid}#/aksiyonlar${id && `/${encodeURIComponent(id)}`}`);

/** What the user has to do in all his projects. */
export default function Tasks() {
  const { f, task: linked } = useRoute().params;
  const [filter, setFilter] = useState<TaskFilter>(FILTERS.find(each => each === f) ?? 'open');
  const dict = useWebDict('meet.', 'nav.', 'ibx.', 'common.');
  const query = useData(() => api('/api/meetings.php?a=mine').then(readMyTasks), [], { focus: true, offline: 'tasks' });
  const [task, openSheet, close] = usePageSheet<Pick<MyTask, 'pid' | 'id' | 'no'>>('tasks');
  const side = useSideData(0);
  const isLinkDue = useLinkRef(!!linked);

  // The same functions each time: a press then draws one row again, not all.
  const open = useCallback(({ pid, id, no }: MyTask) => openSheet({ pid, id, no }), []);
  const openTask = useCallback((pressed: MeetingTask) => open(pressed as MyTask), []);

  // What a link asks for opens once.
  useEffect(() => {
    const found = isLinkDue.current && query.data?.tasks.find(({ id }) => id === linked);
    if (!found) return;
    isLinkDue.current = false;
    if (!task) open(found);
  }, [query.data]);

  const showMeeting = useCallback(
    (meeting: MeetingRef, pressed: MeetingTask) => openMeeting((pressed as MyTask).pid, meeting),
    [],
  );

  return (
    <>
      <DataPage q={query} dict={dict} head={<PageHead crumbs={false} title={wt('nav.my_tasks') || ' '} />}>
        {reply => (
          <>
            <Counters
              value={filter}
              items={FILTERS.map(each => [each, tasksIn(reply, each).length, wt(`meet.cnt_${each}`), each === 'late'])}
              onChange={key => setFilter(key === filter ? 'open' : key)}
            />
            <TrText style={WT.note}>{wt('ibx.tasks_lead') || wt('meet.mine_lead')}</TrText>
            <InboxTabs value="tasks" />
            <TaskList
              reply={reply}
              side={side}
              filter={filter}
              openId={task?.id}
              onPress={openTask}
              onMeeting={showMeeting}
            />
            {filter !== 'done' && <DoneList reply={reply} onPress={open} />}
          </>
        )}
      </DataPage>
      {task && (
        <TaskDrawer
          key={task.id}
          pid={task.pid}
          id={task.id}
          no={task.no}
          onChange={() => {
            query.reload();
            loadInbox(true);
          }}
          onMeeting={meeting => {
            close();
            openMeeting(task.pid, meeting);
          }}
          onProject={
            hasMeetings(side, task.pid)
              ? () => {
                  close();
                  openActions(task.pid, task.id);
                }
              : undefined
          }
          onClose={close}
        />
      )}
    </>
  );
}

type ListProps = {
  reply: MyTasksReply;
  side: SideData | null;
  filter: TaskFilter;
  openId?: string;
  onPress: (task: MeetingTask) => void;
  onMeeting: (meeting: MeetingRef, task: MeetingTask) => void;
};

function TaskList({ reply, side, filter, openId, onPress, onMeeting }: ListProps) {
  const groups = byProject(reply, filter);
  if (!groups.length) {
    return (
      <Panel>
        <EmptyList
          none={wt('meet.no_tasks_mine')}
          noMatch={wt('common.empty_filter')}
          done={wt('meet.no_open_mine')}
          hasAny={reply.tasks.length > 0}
          isFiltered={filter !== 'open'}
        />
      </Panel>
    );
  }
  return groups.map(({ project, tasks }) => {
    const late = tasks.filter(isLate).length;
    return (
      <Panel
        key={project.id}
        flush
        title={dotted(project.number, project.name)}
        lead={dotted(wt('meet.n_tasks', { n: tasks.length }), late > 0 && wt('meet.n_late', { n: late }))}
        extra={
          hasMeetings(side, project.id) && (
            <Button
              sm
              kind="ghost"
              iconRight
              icon="next"
              title={wt('meet.project_actions')}
              onPress={() => openActions(project.id)}
            />
          )
        }
      >
        {tasks.map((task, i) => (
          <TaskRow
            key={task.id}
            task={task}
            isFirst={i === 0}
            isOpen={task.id === openId}
            meeting={reply.meetings[String(task.meeting_id)] ?? null}
            onPress={onPress}
            onMeeting={onMeeting}
          />
        ))}
      </Panel>
    );
  });
}

function DoneList({ reply, onPress }: { reply: MyTasksReply; onPress: (task: MyTask) => void }) {
  const { projects, meetings } = reply;
  const n = tasksIn(reply, 'done').length;
  if (!n) return null;
  return (
    <Panel title={wt('meet.done_list')} lead={wt('meet.done_list_d', { n })} bodyStyle={styles.done}>
      <FirstRows
        rows={lastDone(reply)}
        first={10}
        draw={(task, i) => {
          const project = projects.find(({ id }) => id === task.pid);
          return (
            <RowLink
              key={task.id}
              isFirst={i === 0}
              title={`${task.no}  ${task.title}`}
              sub={dotted(
                project?.number || project?.name,
                `${wt('meet.due')} ${fmtD(task.due) || '—'}`,
                `${wt('meet.done_on')} ${fmtD(task.done_at?.slice(0, 10)) || '—'}`,
                meetings[String(task.meeting_id)]?.no,
              )}
              onPress={() => onPress(task)}
            />
          );
        }}
      />
    </Panel>
  );
}

const styles = StyleSheet.create({ done: { paddingVertical: 4 } });
