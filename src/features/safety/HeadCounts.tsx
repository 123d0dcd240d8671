import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { type Counter, Counters } from '@/kit/Counters';
import type { Tab } from './host';
import type { SafetySet } from './requests';
import { ALL_RECORDS, companyOf, type Filters } from './rules';

type Props = {
  set: SafetySet;
  tab: Tab;
  filters: Filters;
  onChange: (filters: Partial<Filters>, tab: Tab) => void;
};

/** The figures that matter most; a press shows what is behind them. */
export function HeadCounts({ set, tab, filters, onChange }: Props) {
  const { stats, year } = set;
  const { headline, open_incidents, late_actions, incidents_year, trainings_month, missing_count } = stats;
  const { status, kind, noProject } = filters;
  const items: Counter[] = [
    ['days', numberText(headline?.days), wt('hse.c_days')],
    ['open', open_incidents ?? 0, wt('hse.c_open')],
    ...(late_actions ? [['late', late_actions, wt('hse.c_late'), true] as const] : []),
    ['year', incidents_year ?? 0, wt('hse.c_year', { y: year })],
    ['train', trainings_month?.count ?? 0, wt('hse.c_train')],
    ['untr', missing_count ?? 0, wt('hse.c_untrained'), true],
  ];

  // They count all companies, whatever the list shows.
  const isPart = !!companyOf(filters, set) || noProject || !!kind;
  const selected = { inc: isPart ? '' : status || 'year', tr: 'train', stat: 'untr' }[tab];

  function press(key: string) {
    if (key === 'open' || key === 'late') {
      onChange({ ...ALL_RECORDS, status: selected === key ? '' : key }, 'inc');
    } else if (key === 'year') onChange(ALL_RECORDS, 'inc');
    else if (key === 'train') onChange({}, 'tr');
    else if (key === 'untr') onChange({}, 'stat');
  }

  return <Counters items={items} value={selected} onChange={press} />;
}
