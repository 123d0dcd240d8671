import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { usePageHost } from '@/core/data/host';
import { type DataQuery, useData } from '@/core/data/useData';
import { toNumber } from '@/core/figures';
import { wantedSheet } from '@/core/frontPage';
import { useLive } from '@/core/liveStore';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { Counters } from '@/kit/Counters';
import { Tabs } from '@/kit/Tabs';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { loadInbox } from '@/shell/nav/inbox';
import { loadMenu } from '@/shell/nav/menus';
import { useHere } from '@/shell/nav/route';
import { useBackKey } from '@/shell/nav/useBackKey';
import { useLinkRef } from '@/shell/nav/useLinkRef';
import { TaskDrawer } from '../tasks/drawer/TaskDrawer';
import { Actions } from './actions/Actions';
import { useGrouping } from './actions/useGrouping';
import { HostCtx, type Opened } from './host';
import { MeetingList } from './minutes/MeetingList';
import { Minutes } from './minutes/Minutes';
import { Pinned } from './Pinned';
import { type Place, placeIn, START } from './place';
import { type MeetingsBoot, readBoot } from './records';
import { COUNTED, indexOf, NO_FILTER, type TaskFilter } from './rules';
import { AddSheet } from './sheets/AddSheet';
import { MeetingSheet } from './sheets/MeetingSheet';
import { NoteSheet } from './sheets/NoteSheet';
import { TopicsSheet } from './sheets/TopicsSheet';

/** The meetings of a project: what they have given people to do, their minutes, and what stays valid. */
export default function Meetings() {
  const { pid, params } = useHere();
  const dict = useWebDict('meet.', 'role.', 'deputy.', 'risk.', 'common.');
  const path = `/api/meetings.php?a=boot&pid=${pid}`;
  const query = useData(() => api(path).then(readBoot), [pid], { focus: true, key: `meet|${pid}` });
  const link = params.task ? `aksiyonlar/${encodeURIComponent(params.task)}` : (params.hash ?? '');
  return (
    <DataPage q={query} dict={dict} head={<PageHead title={wt('meet.title') || ' '} />}>
      {boot => <Project pid={pid} link={link} boot={boot} query={query} />}
    </DataPage>
  );
}

type Props = { pid: number; link: string; boot: MeetingsBoot; query: DataQuery<MeetingsBoot> };

function Project({ pid, link, boot, query }: Props) {
  const [place, setPlace] = useState<Place>(() => ({ ...START, ...placeIn(link) }));
  const [filter, setFilter] = useState<TaskFilter>({ ...NO_FILTER, state: 'open' });
  const [grouping, setGrouping] = useGrouping();
  /** The sheet that the shell opens again for what was typed there. */
  const wanted = useLive(wantedSheet)?.name;
  const [opened, open, closeSheet] = usePageSheet<Opened>(`meetings ${pid}`);
  const [drawer, openTask, closeTask] = usePageSheet<{ id: string }>(`task ${pid}`);
  const index = useMemo(() => indexOf(boot), [boot]);

  // The same functions each time: a change then draws one row again, not all.
  const go = useCallback((next: Partial<Place>) => setPlace(now => ({ ...now, ...next })), []);
  /** A link led straight to the minutes: the way back is where the link stands. */
  const isLinked = useRef(false);
  const openMeeting = useCallback(({ id }: { id: number }) => {
    isLinked.current = false;
    go({ view: 'toplantilar', meeting: id, hasMinutes: true });
  }, []);
  const closeMeeting = () => go({ hasMinutes: false, isSought: true });

  /** The link whose sheet was open already. */
  const followed = useLinkRef('');
  useEffect(() => {
    const { isTopics, task, ...next } = placeIn(link);
    isLinked.current = !!next.hasMinutes;
    go(next);
    const isOver = followed.current === link;
    followed.current = link;
    // What the shell opens again comes before it.
    if (isOver || wanted === `meetings ${pid}` || wanted === `task ${pid}`) return;
    if (task) openTask({ id: task });
    else closeTask();
    if (isTopics) open({ sheet: 'topics' });
  }, [link]);

  const page = usePageHost(query, {
    async post(action, body) {
      const reply = await api<Partial<MeetingsBoot>>(`/api/meetings.php?a=${action}&pid=${pid}`, body);
      // They count the open meetings, and what the user has to do.
      if (action.startsWith('meeting_')) loadMenu(pid, true);
      if (action.startsWith('item_')) loadInbox(true);
      return reply;
    },
    take: (now, reply) => (reply.meetings ? readBoot(reply) : now),
  });

  const { view } = place;
  const task = drawer && String(drawer.id);
  const mayRun = toNumber(boot.can_run ?? boot.manager) > 0;
  // The same one while somebody types in the search: only the list is drawn again.
  const host = useMemo(() => page && { ...page, pid, index, mayRun, openTask, openMeeting, open }, [page]);
  const meeting = view === 'toplantilar' && place.hasMinutes && index.meetings.get(place.meeting);
  useBackKey(meeting && !isLinked.current ? closeMeeting : undefined);
  return (
    <HostCtx value={host}>
      {view === 'aksiyonlar' && (
        <Counters
          value={filter.state}
          items={COUNTED.map(state => [state, index.counts[state], wt(`meet.cnt_${state}`), state === 'late'])}
          onChange={state => setFilter({ ...filter, state: state === filter.state && state !== 'open' ? '' : state })}
        />
      )}
      <Tabs
        value={view}
        options={[
          ['aksiyonlar', wt('meet.v_actions'), index.counts.open],
          ['toplantilar', wt('meet.v_meetings'), boot.meetings.length],
          ['sabit', wt('meet.tab_pinned'), index.pins.length || null],
        ]}
        onChange={view => go({ view, isSought: false })}
      />
      {view === 'aksiyonlar' && (
        <Actions filter={filter} onFilter={setFilter} grouping={grouping} onGrouping={setGrouping} />
      )}
      {view === 'toplantilar' &&
        (meeting ? (
          <Minutes key={meeting.id} meeting={meeting} onBack={closeMeeting} />
        ) : (
          <MeetingList last={place.meeting} isSought={place.isSought} />
        ))}
      {view === 'sabit' && <Pinned />}
      {task && (
        <TaskDrawer
          key={task}
          pid={pid}
          id={task}
          no={index.tasks.get(task)?.no ?? ''}
          onChange={() => {
            query.reload();
            loadMenu(pid, true);
            loadInbox(true);
          }}
          onMeeting={meeting => {
            closeTask();
            openMeeting(meeting);
          }}
          onClose={closeTask}
        />
      )}
      {opened?.sheet === 'meeting' && (
        <MeetingSheet
          {...opened}
          onCreated={id => go({ view: 'toplantilar', meeting: id, hasMinutes: false, isSought: true })}
          onClose={closeSheet}
        />
      )}
      {opened?.sheet === 'add' && <AddSheet {...opened} onClose={closeSheet} />}
      {opened?.sheet === 'note' && <NoteSheet {...opened} onClose={closeSheet} />}
      {opened?.sheet === 'topics' && <TopicsSheet onClose={closeSheet} />}
    </HostCtx>
  );
}
