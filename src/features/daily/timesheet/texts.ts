import { fmtD, fmtDM, isoWeekOf, weekday } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import type { Area } from '@/steel/records';
import { shortHours } from '../day/dayForm';
import type { OtherHours, TimesheetMonth, TimesheetWorker } from './records';
import { type CellValue, isMissing, type View } from './timesheetModel';

export const areaText = (area: Area) => wt(area === 'site' ? 'common.site' : 'common.shop');

/** "Freitag 03.05.2030" */
export const longDay = (day: string) => `${weekday(day)} ${fmtD(day)}`;

/** What is shown at a time. */
export function periodText(view: View, days: readonly string[]): string {
  const [first = '', last = first] = [days[0], days.at(-1)];
  if (view === 'day') return longDay(first);
  if (view === 'week') return wt('hg.pj_week_l', { w: isoWeekOf(first).kw, a: fmtDM(first), b: fmtDM(last) });
  return `${wt('hg.months').split(',')[Number(first.slice(5, 7)) - 1] ?? ''} ${first.slice(0, 4)}`;
}

/** How a day stands; empty when there is nothing to say. */
export function statusText(month: TimesheetMonth, day: string): string {
  const saved = month.days[day];
  if (day > month.today) return wt('hg.d1_future');
  if (saved?.status === 'approved') return wt('hg.pj_approved');
  if (saved) return `${wt('hg.pj_saved_day')} · ${wt('hg.d1_wait_who')}`;
  return isMissing(month, day, month.today) ? wt('hg.d1_miss') : '';
}

/** The letters for absences, and their words. */
export const ABSENCES = [
  ['hg.pj_i', 'hg.pj_leave'],
  ['hg.pj_r', 'hg.pj_sick'],
] as const;

/** "U = Urlaub" for each of them. */
export const absenceKey = () => ABSENCES.map(([letter, word]) => `${wt(letter)} = ${wt(word)}`);

/** What stands in a cell. */
export const cellText = ({ kind, hours }: CellValue) =>
  kind === 'leave' ? wt('hg.pj_i') : kind === 'sick' ? wt('hg.pj_r') : hours ? shortHours(hours) : '';

export const withHours = (hours: number) => `${shortHours(hours)} ${wt('hg.pj_hs')}`;

/** Where else someone worked on a day, and how long. */
export const elsewhereText = (entries: readonly OtherHours[] = []) =>
  entries.map(([p, hours]) => wt('hg.pj_xday', { p, h: shortHours(Number(hours)) })).join(' · ');

/** A unit as the server names it. */
export const unitName = (unit: string) => wt(`hg.u_${unit}`) || unit;

/** Kilograms are large figures, everything else needs a decimal. */
export const quantityText = (value: unknown, unit: string) => numberText(toNumber(value), unit === 'kg' ? 0 : 1);

/** What else is known of a member of the crew: his trade, and where else he works. */
export const aboutText = ({ xproj }: TimesheetMonth, { trade, inactive, person_id }: TimesheetWorker) => {
  const projects = xproj[person_id ?? ''] ?? [];
  return [
    dotted(trade, inactive && wt('hg.pj_inactive')),
    projects.length > 0 && wt('hg.pj_also', { l: projects.join(', ') }),
  ].filter(Boolean) as string[];
};
