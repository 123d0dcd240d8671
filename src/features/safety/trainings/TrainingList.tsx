import { useMemo } from 'react';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import type { Open } from '../host';
import { NothingFound } from '../NothingFound';
import type { HseTraining } from '../records';
import type { SafetySet } from '../requests';
import { type Filters, filterTrainings, searchableTrainings } from '../rules';
import { YearSummary } from '../YearSummary';
import { TrainingRow } from './TrainingRow';

type Props = {
  set: SafetySet;
  filters: Filters;
  onOpen: (sheet: Open) => void;
  onClear: (filters: Partial<Filters>) => void;
};

export function TrainingList({ set, filters, onOpen, onClear }: Props) {
  const { trainings, can_write } = set;
  const items = useMemo(() => searchableTrainings(trainings), [trainings]);
  const rows = filterTrainings(items, filters);
  const planned = rows
    .filter(({ status }) => status === 'planned')
    .sort((a, b) => (a.held_on < b.held_on ? -1 : Number(a.held_on > b.held_on)));

  // The page's head plans one.
  const add = can_write && (
    <Button
      sm
      icon="plus"
      title={wt('hse.btn_given')}
      onPress={() => onOpen({ sheet: 'editTraining', isPlan: false })}
    />
  );

  const section = (name: 'plan' | 'given', title: string, own: HseTraining[]) => (
    <Panel flush title={`${wt(title)} · ${own.length}`} extra={name === 'given' && add}>
      {own.length ? (
        <LongRows
          rows={own}
          draw={training => <TrainingRow key={training.id} training={training} view={set.view} onOpen={onOpen} />}
        />
      ) : (
        <EmptyList none={wt(`hse.tr_none_${name}`)} noMatch={null} done={null} />
      )}
    </Panel>
  );
  return (
    <>
      {rows.length || can_write ? (
        <>
          {section('plan', 'hse.tr_planned_h', planned)}
          {section(
            'given',
            'hse.tr_given_h',
            rows.filter(({ status }) => status !== 'planned'),
          )}
        </>
      ) : (
        <NothingFound isEmpty={!trainings.length} none={wt('hse.empty_tr')} onClear={onClear} />
      )}
      <YearSummary set={set} />
    </>
  );
}
