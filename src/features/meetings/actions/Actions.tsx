import { type Dispatch, type SetStateAction, useCallback, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { isSame } from '@/core/isSame';
import { sortNatural } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted, lang, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import type { Option } from '@/kit/choices';
import { EmptyList } from '@/kit/EmptyList';
import { FilterBar } from '@/kit/FilterBar';
import { FirstRows } from '@/kit/FirstRows';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { PdfButton } from '@/kit/PdfButton';
import { Row } from '@/kit/Row';
import { RowLink } from '@/shared/rich/RowLink';
import { openSite } from '@/shell/links/openHref';
import { HeadDeeds } from '@/ui/places';
import { useHost } from '../host';
import { findTasks, GROUPINGS, type Grouping, groupTasks, NO_FILTER, personOf, type TaskFilter } from '../rules';
import { labelOf } from '../words';
import { TaskGroups } from './TaskGroups';
import { Timeline } from './Timeline';

type Props = {
  filter: TaskFilter;
  onFilter: Dispatch<SetStateAction<TaskFilter>>;
  grouping: Grouping;
  onGrouping: (grouping: Grouping) => void;
};

const GROUPING_TEXTS: Record<Grouping, string> = {
  topic: 'meet.g_topic',
  who: 'meet.g_who',
  mt: 'meet.g_meeting',
  '': 'meet.g_none',
};

/** What the meetings of the project have given people to do. */
export function Actions({ filter, onFilter, grouping, onGrouping }: Props) {
  const { pid, data: boot, index, openMeeting, open } = useHost();
  const { tasks, topics } = boot;
  const seesAll = toNumber(boot.sees_all) > 0;
  const { listed, done } = useMemo(() => findTasks(boot, index, filter), [boot, filter]);
  const groups = useMemo(() => groupTasks(listed, grouping, boot), [listed, grouping]);
  const people = useMemo(() => new Map(tasks.map(task => [personOf(task), task.who ?? ''])), [tasks]);
  const chosen = index.meetings.get(filter.meeting);
  const change = (part: Partial<TaskFilter>) => onFilter(now => ({ ...now, ...part }));
  const chooseMeeting = useCallback(
    (id: number) => onFilter(now => ({ ...now, meeting: id === now.meeting ? 0 : id })),
    [],
  );

  function print() {
    const { who, topic, state, search, meeting } = filter;
    const isCounter = state === 'late' || state === 'week';
    const query = {
      pid,
      list: 'actions',
      st: isCounter ? '' : state,
      quick: isCounter ? state : '',
      who,
      topic,
      mt: meeting || '',
      q: search,
      group: grouping,
      lang: lang(),
    };
    const pairs = Object.entries(query).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
    return openSite(`/meetings_print.php?${pairs.join('&')}`);
  }

  const named = sortNatural(
    [...people].filter(([, name]) => name),
    ([, name]) => name,
  );
  return (
    <>
      <FilterBar
        style={{ marginBottom: 0 }}
        selects={[
          ...(seesAll
            ? [
                {
                  value: filter.who,
                  options: [['', wt('meet.f_who')], ...named] as Option[],
                  onChange: (who: string) => change({ who }),
                },
              ]
            : []),
          {
            value: filter.topic,
            options: [['', wt('meet.f_topic')], ...topics.map(({ code, name }): Option => [code, name])],
            onChange: (topic: string) => change({ topic }),
          },
          {
            value: filter.state,
            usual: 'open',
            placeholder: wt('meet.f_status'),
            options: [
              ['', wt('meet.f_status')],
              ['open', wt('meet.f_open')],
              ['done', wt('meet.f_done')],
            ],
            onChange: (state: TaskFilter['state']) => change({ state }),
          },
          {
            value: grouping,
            // It leaves nothing out.
            usual: grouping,
            options: GROUPINGS.map(each => [each, wt(GROUPING_TEXTS[each])]),
            onChange: onGrouping,
          },
        ]}
        search={filter.search}
        placeholder={wt('meet.search')}
        onSearch={search => change({ search })}
        others={filter.meeting ? 1 : 0}
      >
        <Timeline chosen={filter.meeting} onChoose={chooseMeeting} />
      </FilterBar>
      {chosen && (
        <Row>
          <Button
            icon="x"
            title={wt('meet.f_meeting', { m: labelOf(chosen) })}
            a11y={wt('common.clear_filters')}
            onPress={() => change({ meeting: 0 })}
          />
          <Button kind="ghost" title={wt('meet.open_meeting')} onPress={() => openMeeting(chosen)} />
        </Row>
      )}
      {!seesAll && <NoteBox>{wt('meet.scope_mine')}</NoteBox>}
      <HeadDeeds>
        <PdfButton a11y={wt('meet.pdf_actions_btn')} onPress={print} />
        {toNumber(boot.manager) > 0 && (
          <Button kind="pri" icon="plus" title={wt('meet.add_action')} onPress={() => open({ sheet: 'add' })} />
        )}
      </HeadDeeds>
      {listed.length ? (
        <TaskGroups groups={groups} grouping={grouping} hasMeeting={!filter.meeting} />
      ) : (
        <Panel>
          <EmptyList
            none={seesAll ? t('Henüz görev yok.') : wt('meet.no_tasks_mine')}
            noMatch={wt('meet.no_tasks')}
            done={t('Açık görev yok.')}
            hasAny={tasks.length > 0}
            isFiltered={!isSame(filter, { ...NO_FILTER, state: 'open' })}
            onClear={() => onFilter(NO_FILTER)}
          />
        </Panel>
      )}
      {filter.state !== '' && filter.state !== 'done' && <DoneList tasks={done} />}
    </>
  );
}

function DoneList({ tasks }: { tasks: ReturnType<typeof findTasks>['done'] }) {
  const { index, openTask } = useHost();
  return (
    <Panel flush title={`${wt('meet.done_h')} ${tasks.length}`}>
      {!tasks.length && <EmptyList none={wt('meet.done_none')} noMatch={null} done={null} />}
      <FirstRows
        rows={tasks}
        first={15}
        draw={(task, i) => (
          <RowLink
            key={task.id}
            isFirst={!i}
            title={`${task.no}  ${task.title}`}
            sub={dotted(
              task.who || '—',
              `${wt('meet.due')} ${fmtD(task.due) || '—'}`,
              `${wt('meet.done_on')} ${fmtD(task.done_at?.slice(0, 10)) || '—'}`,
              index.meetings.get(toNumber(task.meeting_id))?.no ?? wt('meet.no_meeting'),
            )}
            subLines={2}
            onPress={() => openTask(task)}
            style={styles.done}
          />
        )}
      />
    </Panel>
  );
}

const styles = StyleSheet.create({ done: { paddingHorizontal: 16 } });
