import { addDays, daysBetween, today } from '../days';
import type { State } from '../state';
import { overviewOf } from '../steel/overview';
import type { Steel } from '../steel/records';
import type { Words } from '../words';

/** What a project goes through, in this order. The codes are those of the sample's projects. */
export const PHASES: [code: string, name: Words][] = [
  ['hazirlik', ['Hazırlık', 'Vorbereitung', 'Preparation']],
  ['imalat', ['İmalat', 'Fertigung', 'Fabrication']],
  ['kaplama', ['Kaplama', 'Beschichtung', 'Coating']],
  ['montaj', ['Montaj', 'Montage', 'Erection']],
  ['tamamlandi', ['Tamamlandı', 'Abgeschlossen', 'Completed']],
];

/** The first and the last day that a project is planned for, else its stages; empty without a plan. */
export function spanOf({ stages, dates }: Steel) {
  const days = stages.flatMap(({ start_date, end_date }) => [start_date ?? '', end_date ?? '']).filter(Boolean);
  const [start, end] = dates.plan ?? [days.sort()[0] ?? '', days.at(-1) ?? ''];
  return { start, end };
}

/** How much of the time has passed, in %: the plan of a project whose work has no dates of its own. */
const passed = (start: string, end: string) =>
  end ? Math.min(Math.max((100 * daysBetween(start, today())) / (daysBetween(start, end) || 1), 0), 100) : 100;

/** How a project stands today: the figures that home, list, dashboard and reports have in common. */
export function progressOf(state: State, pid: number) {
  const steel = state.steel(pid);
  const { kpi, curves } = overviewOf(state, pid);
  const share = (area: 'shop' | 'site') => (100 * kpi.area_kg_done[area]) / (kpi.area_kg_total[area] || 1);
  const { start, end } = spanOf(steel);
  const plan = curves.today_idx === null ? passed(start, end) : (curves.progress.plan[curves.today_idx] ?? 0);
  // What is missing takes its part of the time that the whole project has.
  const slip = end ? Math.round(((plan - kpi.pct) / 100) * daysBetween(start, end)) : 0;
  return {
    pct: kpi.pct,
    plan,
    shop: share('shop'),
    site: share('site'),
    end,
    slip,
    forecast: end && addDays(end, slip),
  };
}

/** What has to be done each week, in %, to be finished on a day; null when it has passed. */
export const paceUntil = (day: string, pct: number) =>
  day > today() ? ((100 - pct) * 7) / daysBetween(today(), day) : null;
