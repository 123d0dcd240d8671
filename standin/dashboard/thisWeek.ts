import type { Area } from '@/steel/records';
import type { ThisWeek, WeekItem } from '../../src/features/dashboard/records';
import { workNow } from '../daily/days';
import { addDays, mondayOf, today, weekOf } from '../days';
import type { State } from '../state';
import { doneIn, type Unit, unitsOf } from '../steel/figures';
import { weeksOf } from '../steel/weeks';
import { sum } from '../sum';

const WEEK_HOURS = 40;

/** What the plan has for this week, and who is there. */
export function weekOfProject(state: State, pid: number): ThisWeek {
  const steel = state.steel(pid);
  const mon = mondayOf(today());
  const sun = addDays(mon, 6);
  const units = unitsOf(steel);
  const { kw } = weekOf(mon);
  const isNow = (day?: string | null) => !!day && day >= mon && day <= sun;
  const done = (unit: Unit) => doneIn(steel, unit) ?? 0;

  const stage = (date: string | null | undefined, { code, name }: (typeof steel.stages)[number]): WeekItem[] => {
    const own = units.filter(({ record }) => String(record.stage) === String(code));
    const kg = sum(own, unit => unit.kg);
    const pct = kg ? (100 * sum(own, unit => unit.kg * done(unit))) / kg : 0;
    const href = `/asamalar.php?pid=${pid}`;
    return isNow(date) ? [{ kind: 'stage', label: name, n: own.length, kg, date, pct, done: pct >= 100, href }] : [];
  };
  const part = (date: string | null | undefined, unit: Unit, area: Area): WeekItem[] => {
    const pct = 100 * (doneIn(steel, unit, area) ?? 0);
    const { id, code, name, zone } = unit.record;
    const href = `/part.php?pid=${pid}&kind=${unit.kind}&id=${id}`;
    const texts = { label: `${code} ${name}`, descr: zone };
    return isNow(date) ? [{ kind: 'part', ...texts, kg: unit.kg, date, pct, done: pct >= 100, href }] : [];
  };
  const byDate = (items: WeekItem[]) => items.sort((a, b) => ((a.date ?? '') < (b.date ?? '') ? -1 : 1));

  const plan = weeksOf(steel, units).find(({ monday }) => monday === mon)?.plan;
  const crew = (area: Area) => {
    const { heads, hours } = workNow(state, pid, area);
    return {
      plan_src: 'stages',
      plan: Math.ceil((plan?.[area] ?? 0) / WEEK_HOURS),
      actual: heads,
      hours,
    };
  };
  return {
    kw,
    mon,
    sun,
    starts: byDate([
      ...steel.stages.flatMap(each => stage(each.start_date, each)),
      ...units.flatMap(unit => [
        ...part(unit.record.fab_start, unit, 'shop'),
        ...part(unit.record.mont_start, unit, 'site'),
      ]),
    ]),
    finishes: byDate([
      ...steel.stages.flatMap(each => stage(each.end_date, each)),
      ...units.flatMap(unit => [
        ...part(unit.record.fab_end, unit, 'shop'),
        ...part(unit.record.mont_end, unit, 'site'),
      ]),
    ]),
    lookahead_href: `/lookahead.php?pid=${pid}`,
    crew: { shop: crew('shop'), site: crew('site') },
    late_start: units.filter(unit => (unit.record.plan_start ?? mon) < mon && !done(unit)).length,
    late_finish: units.filter(unit => (unit.record.plan_end ?? mon) < mon && done(unit) < 1).length,
  };
}
