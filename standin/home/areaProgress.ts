import type { AreaProgress, SummaryCurves } from '@/features/home/dashboard/summaryRecords';
import type { State } from '../state';
import { addDays, daysBetween, mondayOf, today, workday } from '../steel/days';
import { type Area, doneIn, sum, type Unit, unitsOf } from '../steel/figures';
import type { Steel } from '../steel/records';
import { weeksOf } from '../steel/weeks';
import { progressOf } from './progress';

const AREAS: Area[] = ['shop', 'site'];

/** Weeks that the pace is taken from. */
const RECENT = 4;

const round = (value: number) => Math.round(value * 100) / 100;

/** The work of one area as if it were the whole project: what it counts is its weight. */
function only(area: Area, units: Unit[]): Unit[] {
  const own = units
    .map(unit => ({ ...unit, leaves: unit.leaves.filter(leaf => leaf.area === area) }))
    .filter(({ leaves }) => leaves.length);
  const kg = sum(own, unit => unit.kg);
  return own.map(unit => {
    const all = sum(unit.leaves, leaf => leaf.weight);
    const leaves = unit.leaves.map(leaf => ({ ...leaf, weight: leaf.weight / all }));
    return { ...unit, leaves, points: (100 * unit.kg) / kg };
  });
}

/** Sums in % by Monday. */
function sumsOf(steel: Steel, units: Unit[]) {
  let [plan, real] = [0, 0];
  return weeksOf(steel, units).map(({ monday, plan: planned, earned }) => {
    plan += planned.points;
    real += earned.points;
    return { monday, plan: round(plan), real: round(real) };
  });
}

type Sums = ReturnType<typeof sumsOf>;

const last = <T>(list: T[]) => list.at(-1) as T;

/** The latest sums up to a week. */
const upTo = (sums: Sums, monday: string) => sums.filter(week => week.monday <= monday).at(-1);

/** How workshop and site stand, week by week and today. Projects without a plan have nothing to show. */
export function areasOf(state: State, pid: number) {
  const steel = state.steel(pid);
  const units = unitsOf(steel);
  const project = progressOf(state, pid);
  const weeks = weeksOf(steel, units);
  const all = sumsOf(steel, units);
  const sums = { shop: sumsOf(steel, only('shop', units)), site: sumsOf(steel, only('site', units)) };
  const now = mondayOf(today());
  const todayIndex = weeks.findIndex(({ monday }) => monday === now);

  const curves: SummaryCurves = {
    weeks: weeks.map(({ kw, monday }, i) => {
      const planOf = (area: Area) => sums[area].find(week => week.monday === monday)?.plan ?? null;
      const realOf = (area: Area) => upTo(sums[area], monday)?.real ?? 0;
      return {
        w: kw,
        mon: monday,
        plan: { all: all[i]?.plan ?? null, shop: planOf('shop'), site: planOf('site') },
        real: monday > now ? null : { all: all[i]?.real ?? 0, shop: realOf('shop'), site: realOf('site') },
      };
    }),
    today_idx: todayIndex < 0 ? null : todayIndex,
    now: { all: project.pct, shop: round(project.shop), site: round(project.site) },
    share: { shop: shareOf('shop', units), site: shareOf('site', units) },
  };

  const own = AREAS.filter(area => sums[area].length);
  const dates = Object.fromEntries(own.map(area => [area, spanOf(sums[area], project.end)])) as Spans;
  const booked = (area: Area) =>
    steel.weekly_hours.filter(week => week.monday === now && (week.area === 'imalat') === (area === 'shop'));

  const rk = Object.fromEntries(
    own.map((area): [Area, AreaProgress] => {
      const [start, end] = dates[area] ?? ['', ''];
      const pct = round(project[area]);
      const plan = upTo(sums[area], now)?.plan ?? 0;
      const before = upTo(sums[area], addDays(now, -7 * RECENT))?.real ?? 0;
      const weeksLeft = daysBetween(today(), end) / 7;
      const slip = Math.round(((plan - pct) / 100) * daysBetween(start, end));
      // The project is finished when its last area is.
      const forecast = end === project.end ? project.forecast : addDays(end, slip);
      return [
        area,
        {
          pct,
          plan,
          fc: pct >= 100 ? 'done' : pct ? forecast : '',
          end,
          kg_done: sum(units, unit => unit.kg * (doneIn(steel, unit, area) ?? 0)),
          kg_total: sum(units, unit => doneIn(steel, unit, area) !== null && unit.kg),
          pace: pct && pct < 100 ? round((pct - before) / RECENT) : null,
          need: weeksLeft > 0 ? round((100 - pct) / weeksLeft) : null,
          hours_week: sum(booked(area), ({ hours }) => hours),
          plan_week: Math.round(weeks.find(({ monday }) => monday === now)?.plan[area] ?? 0),
          ship: shippingOf(steel, units),
        },
      ];
    }),
  );
  return { curves, dates, rk };
}

type Spans = Partial<Record<Area, [start: string, end: string]>>;

const shareOf = (area: Area, units: Unit[]) =>
  round(sum(units, ({ points, leaves }) => sum(leaves, leaf => leaf.area === area && points * leaf.weight)));

function spanOf(sums: Sums, projectEnd: string): [start: string, end: string] {
  const friday = addDays(last(sums).monday, 4);
  return [sums[0]?.monday ?? '', mondayOf(projectEnd) <= last(sums).monday ? projectEnd : friday];
}

/** What stands ready in the yard, and the lorry that is on its way. */
function shippingOf(steel: Steel, units: Unit[]): AreaProgress['ship'] {
  const isReady = ({ kind, record, leaves }: Unit) => {
    const pctOf = (key: string) => steel.marks[kind][record.id]?.[key]?.pct ?? 0;
    const made = leaves.filter(({ key, area }) => area === 'shop' && key !== 'sah');
    return made.length > 0 && made.every(({ key }) => pctOf(key) === 100) && pctOf('sah') < 100;
  };
  const away = steel.packlists.filter(({ kind, status }) => kind === 'sevkiyat' && status === 'sevk');
  const next = away[0];
  const parts = new Map(steel.positions.map(part => [part.id, part]));
  const pieces = (next ? (steel.packlist_items[next.id] ?? []) : []).map(({ position_id, qty }) => {
    const kg = Number(parts.get(position_id)?.weight_unit_kg) || 0;
    return { kg, all: kg * (Number(qty) || 0) };
  });
  return {
    pk: units.filter(isReady).length,
    plan: 0,
    way: away.length,
    no: next?.no,
    way_kg: sum(pieces, ({ all }) => all),
    eta: next?.ship_date && workday(next.ship_date, 1),
    heavy: Math.max(0, ...pieces.map(({ kg }) => kg)),
  };
}
