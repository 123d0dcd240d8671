import { wt } from '@/core/server/webDict';
import type { Option } from '@/kit/choices';
import { FilterBar } from '@/kit/FilterBar';
import type { SelectProps } from '@/kit/Select';
import type { Tab } from './host';
import { HSE_KINDS, HSE_TOPICS } from './records';
import type { SafetySet, View } from './requests';
import { COMPANY_OPTIONS, companyOf, type Filters as SafetyFilters } from './rules';

type Props = {
  set: SafetySet;
  tab: Tab;
  view: View;
  filters: SafetyFilters;
  /** Loads other records. */
  onView: (view: View) => void;
  onChange: (filters: Partial<SafetyFilters>) => void;
};

const NONE = -1;

export function Filters({ set, tab, view, filters, onView, onChange }: Props) {
  const { pid, scope, year } = view;
  const { noProject, kind, status, topic, search } = filters;

  function chooseProject(id: number) {
    onChange({ noProject: id === NONE });
    onView({ ...view, scope: id === NONE ? 0 : id });
  }

  const project: SelectProps<number> = {
    placeholder: wt('hse.project'),
    value: noProject ? NONE : scope,
    options: [
      [0, wt('hse.f_proj_all')],
      ...(set.sees_general ? [[NONE, wt('hse.f_proj_none')] as const] : []),
      ...set.projects.map(({ id, label }): Option<number> => [id, label]),
    ],
    onChange: chooseProject,
  };
  const company: SelectProps<string> = {
    placeholder: wt('hse.co'),
    value: companyOf(filters, set),
    options: [['', wt('hse.co_all')], ...COMPANY_OPTIONS],
    onChange: next => onChange({ company: next }),
  };
  const years: SelectProps<number> & { usual?: number } = {
    placeholder: wt('hse.f_year', { y: '' }),
    value: year || set.year,
    // The list is always of one year; trainings may be planned for the next.
    usual: set.years.find(each => String(each) === set.today.slice(0, 4)),
    options: set.years.map(each => [each, wt('hse.f_year', { y: each })]),
    onChange: next => onView({ ...view, year: next }),
  };
  /** One of a table, or all of it. */
  const oneOf = (name: 'kind' | 'topic', keys: readonly string[], value: string): SelectProps<string> => ({
    placeholder: wt(`hse.${name}`),
    value,
    options: [['', wt(`hse.f_${name}_all`)], ...keys.map((key): Option => [key, wt(`hse.${name}.${key}`)])],
    onChange: next => onChange({ [name]: next }),
  });
  const states: SelectProps<string> = {
    placeholder: wt('hse.h_status'),
    value: status,
    options: [
      ['', wt('hse.f_st_all')],
      ...['open', 'closed', 'late'].map((key): Option => [key, wt(`hse.f_st_${key}`)]),
    ],
    onChange: next => onChange({ status: next }),
  };
  return (
    <FilterBar
      style={{ marginBottom: 0 }}
      selects={[
        ...(pid ? [] : [project]),
        // Trainings and figures are those of all companies.
        ...(!pid && tab === 'inc' ? [company] : []),
        years,
        ...(tab === 'inc' ? [oneOf('kind', HSE_KINDS, kind), states] : []),
        ...(tab === 'tr' ? [oneOf('topic', HSE_TOPICS, topic)] : []),
      ]}
      search={search}
      onSearch={tab === 'stat' ? undefined : next => onChange({ search: next })}
      placeholder={wt('hse.search')}
    />
  );
}
