import type { Area } from '@/steel/records';
import { addDays, daysBetween, mondayOf, weekOf } from '../days';
import { sum } from '../sum';
import { AREAS, planner, type Unit } from './figures';
import type { Steel } from './records';

/** `points` are per cent of the project; the hours are those that the plan has for the work. */
type Sums = { points: number; shop: number; site: number };

/** What a week should have brought and what it brought. */
export type Week = ReturnType<typeof weekOf> & { monday: string; plan: Sums; earned: Sums };

const nothing = (): Sums => ({ points: 0, shop: 0, site: 0 });

/**
 * When an area should work on a unit: as the part or its stage has it, else as the project. Where only one span is given,
 * the site gets its last quarter.
 */
export function planned({ stages, dates }: Steel, { record }: Unit, area: Area): [start: string, end: string] | null {
  const stage = stages.find(({ code }) => String(code) === String(record.stage));
  const own = [record.plan_start || stage?.start_date, record.plan_end || stage?.end_date];
  const hasOwn = own.every(Boolean);
  const ofArea = dates[area];
  if (!hasOwn && ofArea?.every(Boolean)) return ofArea;
  const [start, end] = hasOwn ? own : (dates.plan ?? []);
  if (!start || !end) return null;
  const turn = addDays(start, Math.floor(daysBetween(start, end) * 0.75));
  return area === 'shop' ? [record.fab_start || start, record.fab_end || turn] : [record.mont_start || turn, end];
}

/**
 * From the first planned day to the last, and on to `until`; empty without a plan. What was done outside counts in the
 * nearest week. `end` is that of the whole plan, for some of its work.
 */
export function weeksOf(steel: Steel, units: Unit[], until = '', end = ''): Week[] {
  const hoursOf = planner(steel);
  const jobs = units.flatMap(unit =>
    AREAS.map(area => {
      const leaves = unit.leaves.filter(leaf => leaf.area === area);
      return { unit, area, leaves, span: leaves.length ? planned(steel, unit, area) : null };
    }),
  );
  const days = jobs.flatMap(({ span }) => span ?? []).sort();
  if (!days.length) return [];
  const first = mondayOf(days[0] ?? '');
  // What nobody has planned is due with the last of the rest.
  const due = end || (days.at(-1) ?? '');
  const isWhole = jobs.every(({ leaves, span }) => span || !leaves.length);
  const last = [days.at(-1) ?? '', until, isWhole ? '' : due].sort().at(-1) ?? '';
  const numberOf = (day: string) => daysBetween(first, day);
  const weeks = Array.from({ length: Math.floor(numberOf(last) / 7) + 1 }, (_, i) => {
    const monday = addDays(first, i * 7);
    return { monday, ...weekOf(monday), plan: nothing(), earned: nothing() };
  });

  for (const { unit, area, leaves, span } of jobs) {
    const hours = hoursOf(unit, area);
    const points = unit.points * sum(leaves, leaf => leaf.weight);
    const add = (day: number, sums: 'plan' | 'earned', newPoints: number, newHours: number) => {
      const week = weeks[Math.min(Math.max(Math.floor(day / 7), 0), weeks.length - 1)]?.[sums] ?? nothing();
      week.points += newPoints;
      week[area] += newHours;
    };
    if (span) {
      const [start, end] = span.map(numberOf) as [number, number];
      const days = end - start + 1;
      for (let day = start; day <= end; day++) add(day, 'plan', points / days, hours / days);
    } else {
      add(numberOf(due), 'plan', points, 0);
    }
    // Buying takes no hours of the workshop.
    const work = sum(leaves, ({ phase, weight }) => phase !== 'satinalma' && weight);
    const marks = steel.marks[unit.kind][unit.record.id];
    for (const { key, phase, weight } of leaves) {
      let before = 0;
      for (const [day, pct] of marks?.[key]?.hist ?? []) {
        const done = ((Number(pct) - before) / 100) * weight;
        add(numberOf(day ?? ''), 'earned', unit.points * done, phase === 'satinalma' ? 0 : (hours * done) / work);
        before = Number(pct);
      }
    }
  }
  return weeks;
}
