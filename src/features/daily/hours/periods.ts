import { sum, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import type { Area } from '@/steel/records';
import type { HoursSummaryData, HoursWeek } from './records';

/** An area, or both together. */
export type Group = Area | 'tot';

type Hours = Pick<HoursWeek, 'plan_shop' | 'real_shop' | 'plan_site' | 'real_site'>;

/** A week or a month of the project. */
export type HourPeriod = Hours & {
  key: string;
  year: number;
  label: string;
  /** For an axis. */
  short: string;
  /** The Monday with which it begins. */
  mon: string;
  /** Only weeks have a number. */
  w?: number;
};

export type Mode = 'w' | 'm';

/** A month has the weeks whose Thursday is in it. */
export function hourPeriods(rows: readonly HoursWeek[], mode: Mode): HourPeriod[] {
  if (mode === 'w') {
    return rows.map(row => ({
      ...row,
      key: row.mon,
      year: row.y,
      label: wt('hg.pj_kw', { w: row.w }),
      short: `${row.w}.`,
    }));
  }
  const names = wt('hg.months').split(',');
  const keys = [...new Set(rows.map(({ thu }) => thu.slice(0, 7)))].sort();
  return keys.map(key => {
    const weeks = rows.filter(({ thu }) => thu.startsWith(key));
    const [year = '', month = ''] = key.split('-');
    const name = names[Number(month) - 1] || month;
    const total = (field: keyof Hours) => sum(weeks, week => toNumber(week[field]));
    return {
      key,
      year: Number(year),
      label: `${name} ${year}`,
      short: name.slice(0, 3),
      mon: weeks[0]?.mon ?? '',
      plan_shop: total('plan_shop'),
      real_shop: total('real_shop'),
      plan_site: total('plan_site'),
      real_site: total('real_site'),
    };
  });
}

/** The label, which for a week leaves the year out. */
export const periodTitle = ({ label, year, w }: HourPeriod) => (w === undefined ? label : `${label} ${year}`);

export function hourValue(period: Hours, group: Group, kind: 'plan' | 'real'): number {
  const [shop, site] = [toNumber(period[`${kind}_shop`]), toNumber(period[`${kind}_site`])];
  return group === 'shop' ? shop : group === 'site' ? site : shop + site;
}

export const hourTotal = (periods: readonly Hours[], group: Group, kind: 'plan' | 'real') =>
  sum(periods, period => hourValue(period, group, kind));

const isArea = (area: unknown): area is Area => area === 'shop' || area === 'site';

/** The area that is shown, empty for both: the only one, else what was chosen, else the user's own. */
export function hourArea({ areas, own }: Pick<HoursSummaryData, 'areas' | 'own'>, choice?: string): Area | '' {
  const [only] = areas;
  if (only && areas.length === 1) return only;
  const area = choice ?? own;
  return isArea(area) ? area : '';
}

const FEW = 12;
const MANY = 16;

/** The last twelve up to the current one. What the plan holds ahead only counts while there are fewer. */
export function latestPeriods(periods: readonly HourPeriod[], monday: string): HourPeriod[] {
  const end = Math.max(FEW, periods.filter(({ mon }) => mon <= monday).length);
  return periods.slice(Math.max(0, end - FEW), end);
}

export const isLong = (periods: readonly HourPeriod[]) => periods.length > MANY;

/** The periods by year, the newest first; of many only the latest, unless all are asked for. */
export function visibleHourYears(periods: readonly HourPeriod[], showsAll: boolean, monday: string) {
  const shown = isLong(periods) && !showsAll ? latestPeriods(periods, monday) : periods;
  const years = [...new Set(shown.map(({ year }) => year))].sort((a, b) => b - a);
  return years.map(year => {
    const values = periods.filter(period => period.year === year).reverse();
    const visible = values.filter(period => shown.includes(period));
    return { year, values, visible, complete: visible.length === values.length };
  });
}
