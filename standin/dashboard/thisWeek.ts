import type { Area } from '@/steel/records';
import type { ThisWeek, WeekItem } from '../../src/features/dashboard/records';
import { workNow } from '../daily/days';
import { addDays, mondayOf, today, weekOf } from '../days';
import { itemsOf } from '../planning/lookahead/items';
import { codeOf } from '../planning/stages';
import type { State } from '../state';
import { unitsOf } from '../steel/figures';
import { weeksOf } from '../steel/weeks';

const WEEK_HOURS = 40;

/** What the plan has for this week, and who is there. */
export function weekOfProject(state: State, pid: number): ThisWeek {
  const steel = state.steel(pid);
  const mon = mondayOf(today());
  const sun = addDays(mon, 6);
  const units = unitsOf(steel);
  const { kw } = weekOf(mon);
  const items = itemsOf(state, pid);

  const rows = (day: 'sd' | 'ed'): WeekItem[] =>
    items
      .filter(item => (item[day] ?? '') >= mon && (item[day] ?? '') <= sun)
      .sort((x, y) => ((x[day] ?? '') < (y[day] ?? '') ? -1 : 1))
      .map(item => {
        const { src, kind, id, label, descr, kg, stage, pct } = item;
        const isStage = item.date_src === 'stage';
        const href = src === 'part' ? `/part.php?pid=${pid}&kind=${kind}&id=${id}` : `/schedule.php?pid=${pid}`;
        return {
          kind: isStage ? 'stage' : src,
          ms: !!item.ms,
          label,
          descr,
          n: isStage ? units.filter(({ record }) => codeOf(record.stage) === codeOf(stage)).length : null,
          kg,
          date: item[day],
          pct,
          done: Number(pct) >= 100,
          href: isStage ? `/asamalar.php?pid=${pid}` : href,
        };
      });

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
    starts: rows('sd'),
    finishes: rows('ed'),
    lookahead_href: `/lookahead.php?pid=${pid}`,
    crew: { shop: crew('shop'), site: crew('site') },
    late_start: items.filter(item => item.late_start).length,
    late_finish: items.filter(item => item.late_finish).length,
  };
}
