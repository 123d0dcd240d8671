import type { AreaProgress, SummaryCurves } from '@/features/dashboard/summaryRecords';
import type { Area } from '@/steel/records';
import { workNow } from '../daily/days';
import { addDays, daysBetween, mondayOf, today, weekOf } from '../days';
import { isOver } from '../projects/over';
import { notPast, paceBeside, paceOf, paceUntil, progressOf } from '../projects/progress';
import { shippingNow } from '../shipping/delivery';
import type { State } from '../state';
import { doneIn, type Unit, unitsOf } from '../steel/figures';
import { lastDay } from '../steel/overview';
import type { Steel } from '../steel/records';
import { weeksOf } from '../steel/weeks';
import { sum } from '../sum';

const AREAS: Area[] = ['shop', 'site'];

const round = (value: number) => Math.round(value * 100) / 100;

/** The work of one area as if it were the whole project: what it counts is its weight. */
function only(area: Area, units: Unit[]): Unit[] {
  const own = units
    .map(unit => ({ ...unit, leaves: unit.leaves.filter(leaf => leaf.area === area) }))
    .filter(({ leaves }) => leaves.length);
  const kg = sum(own, unit => unit.kg);
  return own.map(unit => {
    const all = sum(unit.leaves, leaf => leaf.weight);
    const leaves = unit.leaves.map(leaf => ({ ...leaf, weight: leaf.weight / (all || 1) }));
    return { ...unit, leaves, points: (100 * unit.kg) / (kg || 1) };
  });
}

/** Sums in % by Monday. */
function sumsOf(steel: Steel, units: Unit[], until?: string, end?: string) {
  let [plan, real] = [0, 0];
  return weeksOf(steel, units, until, end).map(({ monday, plan: planned, earned }) => {
    plan += planned.points;
    real += earned.points;
    return { monday, plan: round(plan), real: round(real) };
  });
}

type Sums = ReturnType<typeof sumsOf>;

/** The latest sums up to a week. */
const upTo = (sums: Sums, monday: string) => sums.filter(week => week.monday <= monday).at(-1);

/** How workshop and site stand, week by week and today. A project without a plan has nothing to show. */
export function areasOf(state: State, pid: number) {
  const steel = state.steel(pid);
  const units = unitsOf(steel);
  const project = progressOf(state, pid);
  const ship = shippingNow(state, pid);
  const until = lastDay(state, pid);
  const all = sumsOf(steel, units, until);
  const end = all.length ? spanOf(all, project.end)[1] : '';
  const [shop, site] = AREAS.map(area => sumsOf(steel, only(area, units), until, end)) as [Sums, Sums];
  const sums = { shop, site };
  const planned = AREAS.filter(area => sums[area].length);
  const spans = planned.map(area => [area, agreed(steel, area) ?? spanOf(sums[area], project.end)] as const);
  return {
    curves: curvesOf(all, units, sums, project),
    dates: Object.fromEntries(spans),
    rk: Object.fromEntries(
      spans.map(([area, span]) => {
        const { hours } = workNow(state, pid, area);
        const own = standing(steel, units, { area, span, project, sums: sums[area], hours, ship });
        return [area, isOver(state, pid) ? { ...own, fc: 'done' } : own];
      }),
    ),
  };
}

type Project = ReturnType<typeof progressOf>;

function curvesOf(all: Sums, units: Unit[], sums: Record<Area, Sums>, project: Project): SummaryCurves {
  const now = mondayOf(today());
  const todayIndex = all.findIndex(({ monday }) => monday === now);
  const planOf = (area: Area, monday: string) => sums[area].find(week => week.monday === monday)?.plan ?? null;
  const realOf = (area: Area, monday: string) => upTo(sums[area], monday)?.real ?? 0;
  return {
    weeks: all.map(({ monday, plan, real }) => ({
      w: weekOf(monday).kw,
      mon: monday,
      plan: { all: plan, shop: planOf('shop', monday), site: planOf('site', monday) },
      real: monday > now ? null : { all: real, shop: realOf('shop', monday), site: realOf('site', monday) },
    })),
    today_idx: todayIndex < 0 ? null : todayIndex,
    now: { all: project.pct, shop: round(project.shop), site: round(project.site) },
    share: { shop: shareOf('shop', units), site: shareOf('site', units) },
  };
}

type Span = [start: string, end: string];

type Standing = { area: Area; span: Span; project: Project; sums: Sums; hours: number; ship: AreaProgress['ship'] };

function standing(
  steel: Steel,
  units: Unit[],
  { area, span: [, end], project, sums, hours, ship }: Standing,
): AreaProgress {
  const now = mondayOf(today());
  const pct = round(project[area]);
  const plan = upTo(sums, now)?.plan ?? 0;
  // Follows from the plan of the parts: beside a day that was agreed it shows how late they are.
  const [start, last] = spanOf(sums, project.end);
  const slip = Math.round(((plan - pct) / 100) * daysBetween(start, last));
  // The project is finished when its last area is.
  const forecast = last === project.end ? project.forecast : notPast(addDays(notPast(last), slip));
  const need = paceUntil(end, pct);
  const week = weeksOf(steel, units).find(({ monday }) => monday === now);
  return {
    pct,
    plan,
    fc: pct >= 100 ? 'done' : pct ? forecast : '',
    end,
    kg_done: sum(units, unit => unit.kg * (doneIn(steel, unit, area) ?? 0)),
    kg_total: sum(units, unit => doneIn(steel, unit, area) !== null && unit.kg),
    pace: pct && pct < 100 ? paceBeside(forecast > end, paceOf(steel, only(area, units)), need) : null,
    need,
    hours_week: hours,
    plan_week: Math.round(week?.plan[area] ?? 0),
    ship,
  };
}

const shareOf = (area: Area, units: Unit[]) =>
  round(sum(units, ({ points, leaves }) => sum(leaves, leaf => leaf.area === area && points * leaf.weight)));

/** As the setup has it. */
const agreed = ({ dates }: Steel, area: Area) => (dates[area]?.every(Boolean) ? dates[area] : undefined);

/** As the parts are planned. */
function spanOf(sums: Sums, projectEnd: string): Span {
  const lastWeek = sums.find(({ plan }) => plan === sums.at(-1)?.plan)?.monday ?? '';
  return [sums[0]?.monday ?? '', projectEnd && mondayOf(projectEnd) === lastWeek ? projectEnd : addDays(lastWeek, 4)];
}
