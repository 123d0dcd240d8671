import type { Area } from '@/steel/records';
import { type WorkWeek, workWeeks } from '../daily/days';
import { mondayOf, today } from '../days';
import { isOver } from '../projects/over';
import type { State } from '../state';
import { sum } from '../sum';
import { doneIn, type Unit, unitsOf } from './figures';
import type { Steel } from './records';
import { type Week, weeksOf } from './weeks';

const round = (value: number) => Math.round(value * 100) / 100;

/** How far a project is, in key figures and week by week. */
export function overviewOf(state: State, pid: number) {
  const steel = state.steel(pid);
  const units = unitsOf(steel);
  const worked = workWeeks(state, pid);
  const weeks = weeksOf(steel, units, lastDay(state, pid, worked));
  return { kpi: keyFigures(steel, units), curves: curves(steel, weeks, worked) };
}

/** The weeks of a running project go on to the present one, those of a completed one to its last work. */
export const lastDay = (state: State, pid: number, worked = workWeeks(state, pid)) =>
  isOver(state, pid)
    ? worked
        .map(({ monday }) => monday)
        .sort()
        .at(-1)
    : today();

function keyFigures(steel: Steel, units: Unit[]) {
  const byArea = (value: (area: Area) => number) => ({ shop: round(value('shop')), site: round(value('site')) });
  const done = (area?: Area) => sum(units, unit => unit.kg * (doneIn(steel, unit, area) ?? 0));
  const area_kg_done = byArea(done);
  const area_kg_total = byArea(area => sum(units, unit => doneIn(steel, unit, area) !== null && unit.kg));
  const phases = new Map<string, { points: number; done: number }>();
  for (const { kind, record, leaves, points } of units) {
    for (const { key, phase, weight } of leaves) {
      const sums = phases.get(phase) ?? { points: 0, done: 0 };
      sums.points += points * weight;
      sums.done += points * weight * (steel.marks[kind][record.id]?.[key]?.pct ?? 0);
      phases.set(phase, sums);
    }
  }
  return {
    pct: round(sum([...phases.values()], phase => phase.done) / 100),
    components: [...phases].map(([key, sums]) => ({ key, pct: round(sums.done / (sums.points || 1)) })),
    kg_total: round(sum(units, unit => unit.kg)),
    kg_done: round(done()),
    area_kg_done,
    area_kg_total,
    units_total: units.length,
    // Gratings are only the site's: its weights alone say nothing.
    site_ahead:
      area_kg_total.shop > 0 && area_kg_done.site / (area_kg_total.site || 1) > area_kg_done.shop / area_kg_total.shop,
  };
}

function curves(steel: Steel, weeks: Week[], worked: WorkWeek[]) {
  const now = mondayOf(today());
  const todayIndex = weeks.findIndex(({ monday }) => monday === now);
  /** Sums from the first week on; what was done ends with the current week. */
  const series = (value: (week: Week) => number, isActual = false) => {
    let all = 0;
    return weeks.map(week => {
      all += value(week);
      return isActual && week.monday > now ? null : round(all);
    });
  };
  // What was booked before the plan begins counts in its first week.
  const first = weeks[0]?.monday ?? '';
  const booked = (monday: string) =>
    sum(worked, week => (week.monday === monday || (monday === first && week.monday < first)) && week.hours);
  return {
    weeks: weeks.map(({ kw, yr, k }) => ({ kw, yr, k })),
    today_idx: todayIndex < 0 ? null : todayIndex,
    marks: steel.stages.flatMap(({ name, end_date }) => {
      const i = weeks.findIndex(({ monday }) => end_date && monday === mondayOf(end_date));
      return i < 0 ? [] : [{ i, label: name }];
    }),
    progress: { plan: series(({ plan }) => plan.points), actual: series(({ earned }) => earned.points, true) },
    hours: {
      plan: series(({ plan }) => plan.shop + plan.site),
      actual: series(({ monday }) => booked(monday), true),
    },
  };
}
