import { useMemo } from 'react';
import { wt } from '@/core/server/webDict';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import type { Open } from '../host';
import { NothingFound } from '../NothingFound';
import type { HseIncident } from '../records';
import type { SafetySet } from '../requests';
import { companyOf, type Filters, filterIncidents, isOpen, searchableIncidents } from '../rules';
import { YearSummary } from '../YearSummary';
import { IncidentRow } from './IncidentRow';
import { OpenElsewhere } from './OpenElsewhere';

type Props = {
  set: SafetySet;
  filters: Filters;
  onOpen: (sheet: Open) => void;
  onClear: (filters: Partial<Filters>) => void;
  onYear: (year: number) => void;
};

export function IncidentList({ set, filters, onOpen, onClear, onYear }: Props) {
  const { incidents, view } = set;
  const items = useMemo(() => searchableIncidents(incidents), [incidents]);
  const company = companyOf(filters, set);
  const rows = filterIncidents(items, filters, company);
  const group = (name: 'open' | 'closed', own: HseIncident[]) => (
    <Panel flush title={`${wt(`hse.list_${name}`)} · ${own.length}`}>
      {own.length ? (
        <LongRows
          rows={own}
          draw={(incident, place) => (
            <IncidentRow key={incident.id} isFirst={!place} incident={incident} isCompany={!view.pid} onOpen={onOpen} />
          )}
        />
      ) : (
        <EmptyList none={wt(`hse.none_${name}`)} noMatch={null} done={null} />
      )}
    </Panel>
  );
  return (
    <>
      {filters.status !== 'closed' && <OpenElsewhere set={set} onYear={onYear} />}
      {rows.length ? (
        <>
          {filters.status !== 'closed' && group('open', rows.filter(isOpen))}
          {(!filters.status || filters.status === 'closed') &&
            group(
              'closed',
              rows.filter(row => !isOpen(row)),
            )}
        </>
      ) : (
        <NothingFound isEmpty={!incidents.length} none={wt('hse.empty_inc')} onClear={onClear} />
      )}
      <YearSummary set={set} isOfOne={!!company} />
    </>
  );
}
