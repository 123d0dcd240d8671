import { sum, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { KpiGrid, type KpiTile } from '@/kit/KpiGrid';
import { shortHours } from '../day/dayForm';
import type { DailyWeek } from './records';
import { erpOf } from './weekRows';

const tile = (value: unknown, label: string, more: Partial<KpiTile> = {}): KpiTile => ({
  label,
  main: [[shortHours(toNumber(value))]],
  ...more,
});

export function WeekTiles({ week }: { week: DailyWeek }) {
  const { summary, project_total } = week;
  const { total, src } = project_total ?? {};
  const unsplit = sum(Object.values(summary.unsplit ?? {}), toNumber);
  const source =
    toNumber(src?.erp) > 0.01 &&
    wt('day.src', { s: shortHours(toNumber(src?.sys)), e: shortHours(toNumber(src?.erp)) });
  return (
    <KpiGrid
      style={{ marginBottom: 0 }}
      items={[
        tile(summary.total, `${wt('day.h')} ${wt('day.c_week')}`),
        tile(summary.area?.shop, wt('common.shop')),
        tile(summary.area?.site, wt('common.site')),
        tile(summary.heads, wt('day.t_people')),
        unsplit > 0.01 && tile(unsplit, wt('day.unsplit'), { bad: true }),
        erpOf(week) > 0.01 && tile(erpOf(week), 'ERP'),
        tile(total, wt('day.c_project'), { subs: source ? [{ t: source }] : null }),
      ]}
    />
  );
}
