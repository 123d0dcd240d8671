import { addDays } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import type { Area } from '@/steel/records';
import type { DailyWeek } from './records';

/** A line of the week: an area, or one of the companies that share the workshop. */
export type WeekRow = { area: Area; site: string };

export const rowsOf = ({ sites }: Pick<DailyWeek, 'sites'>): WeekRow[] => [
  ...(sites.length > 1 ? sites : ['']).map(site => ({ area: 'shop' as const, site })),
  { area: 'site', site: '' },
];

export const datesOf = ({ mon }: Pick<DailyWeek, 'mon'>) => Array.from({ length: 7 }, (_, day) => addDays(mon, day));

/** What was booked on a day. Only whole areas know how much of it isn't split over items. */
export function cellOf({ days, by_site, summary }: DailyWeek, { area, site }: WeekRow, date: string) {
  const record = days.find(day => day.work_date === date && day.area === area && (!site || day.fab_site === site));
  const isApproved = record?.status === 'approved';
  if (site) {
    const own = by_site[date]?.[site];
    return { hours: toNumber(own?.h), people: toNumber(own?.n), unsplit: 0, isApproved };
  }
  const day = summary.by_day[date];
  const hours = toNumber(day?.[area]);
  return {
    hours,
    people: toNumber(day?.[`heads_${area}`]),
    unsplit: hours - toNumber(day?.[`split_${area}`]),
    isApproved,
  };
}

export const sumOf = (week: DailyWeek, row: WeekRow) =>
  row.site ? sum(datesOf(week), date => cellOf(week, row, date).hours) : toNumber(week.summary.daily?.[row.area]);

/** The days of a line that can be approved, or whose approval can be taken back. */
export type ApprovalRow = WeekRow & { dates: string[]; hours: number };

/** Lines with nothing left to approve are listed too, so that nobody looks for them. */
export const approvalRows = (week: DailyWeek, isUndo: boolean): ApprovalRow[] =>
  rowsOf(week).flatMap(row => {
    const { area, site } = row;
    const approved = week.days
      .filter(day => day.area === area && (day.fab_site || '') === site && day.status === 'approved')
      .map(day => day.work_date);
    const worked = datesOf(week).filter(date => cellOf(week, row, date).hours > 0);
    const dates = datesOf(week).filter(date =>
      isUndo ? approved.includes(date) : worked.includes(date) && !approved.includes(date),
    );
    const hours = sum(worked, date => cellOf(week, row, date).hours);
    return dates.length || (!isUndo && worked.length) ? { ...row, dates, hours } : [];
  });

/** Hours entered by hand for the week. */
export const erpOf = ({ summary: { erp } }: DailyWeek) => sum(Object.values(erp ?? {}), toNumber);
