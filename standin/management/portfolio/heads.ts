import type { Area } from '@/steel/records';
import { unitsOf } from '../../steel/figures';
import type { Steel } from '../../steel/records';
import { weeksOf } from '../../steel/weeks';

const WEEK_HOURS = 40;

const AREAS: Area[] = ['shop', 'site'];

/** Areas with work for which nobody has planned people. */
export const unplanned = (steel: Steel, work = weeksOf(steel, unitsOf(steel))) =>
  AREAS.filter(area => !steel.manpower.some(each => each.area === area) && work.some(({ plan }) => plan[area]));

/** How many people a project needs, by area and week. Where nobody has planned them, the hours of its stages say. */
export function plannedHeads(steel: Steel) {
  const work = weeksOf(steel, unitsOf(steel));
  const open = unplanned(steel, work);
  const heads = (area: Area) =>
    new Map(
      open.includes(area)
        ? work.map(({ k, plan }) => [k, Math.ceil(plan[area] / WEEK_HOURS)])
        : steel.manpower.flatMap(each => (each.area === area ? [[each.week, Number(each.planned)]] : [])),
    );
  const byArea = { shop: heads('shop'), site: heads('site') };
  return (area: Area, week: string) => byArea[area].get(week) ?? 0;
}
