import type { ThisWeek, WeekItem } from '@/features/dashboard/records';
import type { Area } from '@/steel/records';
import { workNow } from '../daily/days';
import { addDays, mondayOf, today, weekOf } from '../days';
import { plannedHeads } from '../management/portfolio/heads';
import { itemsOf } from '../planning/lookahead/items';
import { codeOf } from '../planning/stages';
import type { State } from '../state';
import { unitsOf } from '../steel/figures';

/** What the plan has for this week, and who is there. */
export function weekOfProject(state: State, pid: number): ThisWeek {
  const steel = state.steel(pid);
  const mon = mondayOf(today());
  const sun = addDays(mon, 6);
  const units = unitsOf(steel);
  const { kw, k } = weekOf(mon);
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

  const heads = plannedHeads(steel);
  const crew = (area: Area) => {
    const { heads: actual, hours } = workNow(state, pid, area);
    const isStaged = steel.stages.some(stage => stage.start_date && stage.end_date);
    const plan_src = !isStaged || steel.manpower.some(each => each.area === area) ? 'setup' : 'stages';
    return { plan_src, plan: heads(area, k), actual, hours };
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
