import type { Context } from 'hono';
import type { HoursSummaryData, HoursWeek } from '@/features/daily/hours/records';
import type { Area, Position } from '@/steel/records';
import { areasOf } from '../dashboard/areaProgress';
import { focusOf } from '../dashboard/focus';
import { addDays, mondayOf, today, weekOf } from '../days';
import { pagesOf } from '../menus';
import { ncrs } from '../ncr/ncrs';
import { progressOf } from '../projects/progress';
import { type Env, projectId, refuse } from '../protocol';
import { AREAS, hoursPerUnit, planner, quantity, unitsOf } from '../steel/figures';
import { planned as daysFor, weeksOf } from '../steel/weeks';
import { sum } from '../sum';
import { nameIn } from '../words';
import { days, hoursOf, workWeeks } from './days';
import type { Day } from './records';
import { byArea } from './sums';

const USUAL_DAY = 8;

const round = (hours: number) => Math.round(hours * 10) / 10;

const each = (value: (area: Area) => number) => ({ shop: round(value('shop')), site: round(value('site')) });

const isWeekend = (date: string) => date > addDays(mondayOf(date), 4);

/** What each worker has done beyond a usual day; on weekends that is all of it. */
function overtime(all: Day[]) {
  const worked = new Map<string, { area: Area; hours: number }>();
  for (const { work_date, area, worker_hours } of all) {
    for (const [worker, present] of Object.entries(worker_hours)) {
      const key = `${work_date} ${area} ${worker}`;
      const hours = worked.get(key)?.hours ?? (isWeekend(work_date) ? 0 : -USUAL_DAY);
      worked.set(key, { area, hours: hours + present });
    }
  }
  return each(area => sum([...worked.values()], day => day.area === area && Math.max(0, day.hours)));
}

/** `/api/hours.php?a=summary` */
export function hoursSummary(c: Context<Env>): HoursSummaryData {
  const { state, user } = c.var;
  const pid = projectId(c) || refuse('Proje bulunamadı', 404);
  const pages = pagesOf(user, pid);
  if (!pages.includes('hourssum')) refuse('Bu işlem için yetkiniz yok.', 403);
  const steel = state.steel(pid);
  const units = unitsOf(steel);
  const all = days(state, pid);
  const planned = weeksOf(steel, units);
  const worked = workWeeks(state, pid);
  const mondays = [...planned, ...worked].map(({ monday }) => monday).sort();

  const rows: HoursWeek[] = [];
  for (let mon = mondays[0] ?? '9'; mon <= (mondays.at(-1) ?? ''); mon = addDays(mon, 7)) {
    const { plan } = planned.find(({ monday }) => monday === mon) ?? { plan: { shop: 0, site: 0 } };
    const real = (area: Area) => worked.find(week => week.monday === mon && week.area === area)?.hours ?? 0;
    const { yr, kw } = weekOf(mon);
    const hours = { plan_shop: round(plan.shop), plan_site: round(plan.site) };
    rows.push({ mon, y: yr, w: kw, thu: addDays(mon, 3), ...hours, real_shop: real('shop'), real_site: real('site') });
  }
  const plan = each(area => sum(rows, row => row[`plan_${area}`]));
  const weeks_n = each(area => rows.filter(row => row[`plan_${area}`]).length);
  const { shop, site } = progressOf(state, pid);
  const { focus } = focusOf(user);
  // As the weeks count them: only planned work, and an assembly's hours are those of its parts, each by its own type.
  const hoursFor = planner(steel);
  const known = new Set(steel.types.map(type => type.type_key as unknown));
  const partsIn = (area: Area) =>
    units
      .filter(unit => unit.leaves.some(leaf => leaf.area === area) && daysFor(steel, unit, area))
      .flatMap(({ members }) => members);
  return {
    rows,
    this_mon: mondayOf(today()),
    today: today(),
    plan,
    real: byArea(all, hoursOf),
    done: { shop, site },
    ot: overtime(all),
    ot_we: overtime(all.filter(({ work_date }) => isWeekend(work_date))),
    rework: each(area => sum(ncrs(state, pid), ncr => ncr.area_sel === area && ncr.hours_manual)),
    dem: byArea(all, ({ entries }) => sum(entries, ({ type_key, hours }) => type_key === '_demontaj' && hours)),
    areas: AREAS.filter(area => steel.scope === area || !(AREAS as string[]).includes(steel.scope)),
    own: focus === 'shop' || focus === 'site' ? focus : '',
    dates: areasOf(state, pid).dates,
    norms: steel.types.flatMap(type => {
      const isOfType = ({ type_key }: Position) => (known.has(type_key) ? type_key : 'diger') === type.type_key;
      const qty = sum(steel.positions.filter(isOfType), part => quantity(part, type));
      const [perShop, perSite] = AREAS.map(area => hoursPerUnit(type, area)) as [number, number];
      const rates = { rate_shop: perShop && 1 / perShop, rate_site: perSite && 1 / perSite };
      const hours = each(area => hoursFor({ members: partsIn(area).filter(isOfType) }, area));
      const plans = { plan_shop: hours.shop, plan_site: hours.site };
      return qty
        ? [{ key: type.type_key, name: nameIn(type, user.lang), qty, unit: type.unit, ...rates, ...plans }]
        : [];
    }),
    weeks_n,
    per_week: each(area => plan[area] / (weeks_n[area] || 1)),
    puantaj: pages.includes('puantaj'),
  };
}
