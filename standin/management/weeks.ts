import { workWeeks } from '../daily/days';
import { addDays, mondayOf, today, weekOf } from '../days';
import { ncrs } from '../ncr/ncrs';
import type { State } from '../state';
import { overviewOf } from '../steel/overview';
import { sum } from '../sum';

// hoursByWeek(state, ids, count)   hours of these projects in the last weeks up to this one, worked and planned
// ncrsByWeek(state, ids, count)    how many reports were opened and closed in them

export const weeksFrom = (monday: string, count: number) =>
  Array.from({ length: count }, (_, i) => addDays(monday, i * 7)).map(mon => ({ mon, ...weekOf(mon) }));

export const lastWeeks = (count: number) => weeksFrom(addDays(mondayOf(today()), (1 - count) * 7), count);

const named = (weeks: ReturnType<typeof lastWeeks>) => ({
  labels: weeks.map(({ kw }) => String(kw)),
  years: weeks.map(({ yr }) => String(yr)),
});

export function hoursByWeek(state: State, ids: number[], count: number) {
  const weeks = lastWeeks(count);
  const worked = ids.flatMap(id => workWeeks(state, id));
  const curves = ids.map(id => overviewOf(state, id).curves);
  const hoursIn = (area: string) =>
    weeks.map(({ mon }) => sum(worked, week => week.area === area && week.monday === mon && week.hours));
  return {
    ...named(weeks),
    shop: hoursIn('shop'),
    site: hoursIn('site'),
    // What the plan's curves rise by.
    plan: weeks.map(({ k }) =>
      sum(curves, ({ weeks, hours }) => {
        const i = weeks.findIndex(week => week.k === k);
        return i >= 0 && (hours.plan[i] ?? 0) - (hours.plan[i - 1] ?? 0);
      }),
    ),
  };
}

export function ncrsByWeek(state: State, ids: number[], count: number) {
  const weeks = lastWeeks(count);
  const all = ids.flatMap(id => ncrs(state, id));
  const reports = (field: 'created_at' | 'closed_at') =>
    weeks.map(({ mon }) => all.filter(ncr => ncr[field] && mondayOf(ncr[field].slice(0, 10)) === mon).length);
  return { ...named(weeks), new: reports('created_at'), done: reports('closed_at') };
}
