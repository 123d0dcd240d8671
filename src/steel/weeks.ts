import { addDays, dayOfWeek, daysBetween, isoWeekOf, weekKey } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import type { SteelBase } from './model';
import { normHours, normShop, normSite, posQtyIn } from './types';
import type { TrackingUnit } from './units';

/** When work on a unit really began and ended; it has no end before it is done. */
export function actualWindow({ dates, started, done }: Pick<TrackingUnit, 'dates' | 'started' | 'done'>) {
  // Most begun units need no look at their dates, and there are thousands of units.
  const s = (started || edgeOf(dates, (day, first) => day < first)).slice(0, 10);
  return { s, e: s && done ? edgeOf(dates, (day, last) => day > last).slice(0, 10) : '' };
}

function edgeOf(dates: TrackingUnit['dates'], isFurther: (day: string, edge: string) => boolean): string {
  let edge = '';
  for (const day of Object.values(dates)) if (day && (!edge || isFurther(day, edge))) edge = day;
  return edge;
}

/** A calendar week from its Monday `s` to its Sunday `e`. */
export type Week = { s: string; e: string; yr: number; kw: number };

/** For each week: the units that were to end in it, ended, were worked on, and the planned hours. */
export type WeekSummary = {
  /** The units that have a date at all. */
  units: TrackingUnit[];
  wk: Week[];
  plan: TrackingUnit[][];
  done: TrackingUnit[][];
  act: TrackingUnit[][];
  hours: number[];
};

export function weekSummary(
  { types }: Pick<SteelBase, 'types'>,
  all: readonly TrackingUnit[],
  monday: string,
  n: number,
): WeekSummary {
  const wk = Array.from({ length: n }, (_, i): Week => {
    const s = addDays(monday, 7 * i);
    return { s, e: addDays(s, 6), ...isoWeekOf(s) };
  });
  const dated = all
    .map(unit => ({ unit, actual: actualWindow(unit) }))
    .filter(({ unit, actual }) => unit.pstart || unit.pend || actual.s);
  const units = dated.map(({ unit }) => unit);
  const spans = plannedSpans(units, types);
  // Of thousands of units, most were worked on at another time.
  const whole = { s: monday, e: addDays(monday, 7 * n - 1) };
  const active = units.filter(unit => isActiveIn(whole, unit));

  return {
    units,
    wk,
    plan: wk.map(week => units.filter(unit => isIn(week, unit.pend))),
    done: wk.map(week => dated.filter(({ actual }) => isIn(week, actual.e)).map(({ unit }) => unit)),
    act: wk.map(week => active.filter(unit => isActiveIn(week, unit))),
    hours: wk.map(week => Math.round(sum(spans, span => hoursIn(week, span)))),
  };
}

type Days = Pick<Week, 's' | 'e'>;

const isIn = ({ s, e }: Days, day: string | null | undefined) => !!day && day >= s && day.slice(0, 10) <= e;

/** Something was recorded for the unit. */
const isActiveIn = (days: Days, { dates, started, hist }: TrackingUnit) =>
  isIn(days, started) ||
  Object.values(dates).some(day => isIn(days, day)) ||
  Object.values(hist).some(entries => entries.some(entry => isIn(days, entry[0])));

type Span = { from: string; to: string; hours: number };

/** The planned hours by planned days: many units share theirs, and counting days is slow. */
function plannedSpans(units: readonly TrackingUnit[], types: SteelBase['types']): Span[] {
  const spans = new Map<string, Span>();
  for (const { qty, type_key, pstart: from, pend: to } of units) {
    const hours = Math.max(0, qty * normHours(types.get(type_key)));
    const span = spans.get(from + to);
    if (span) span.hours += hours;
    else if (from && to) spans.set(from + to, { from, to, hours });
  }
  return [...spans.values()];
}

/** Hours are spread evenly over their days. */
function hoursIn({ s, e }: Week, { from, to, hours }: Span): number {
  if (from > e || to < s) return 0;
  const here = daysIn(from > s ? from : s, to < e ? to : e);
  return here > 0 ? (hours * here) / daysIn(from, to) : 0;
}

/** Both ends included; 0 when one of them is missing. */
const daysIn = (from: string, to: string) => (from && to && daysBetween(from, to) + 1) || 0;

/** People by week key. */
export type Heads = Record<string, number>;

/** People needed in workshop and on site, from the dates of the stages and the planned hours of their parts. */
export function stagePlanHeads({ raw, stages, units, types }: SteelBase): { imalat: Heads; montaj: Heads } {
  const weekDays = toNumber(raw.work_days) || 5;
  const hours = { imalat: {} as Heads, montaj: {} as Heads };
  for (const { code, start_date, end_date } of stages) {
    const days = workDays(start_date ?? '', end_date ?? '', weekDays);
    const members = units.filter(unit => unit.stage === String(code)).flatMap(unit => unit.members);
    const hoursBy = (norm: typeof normShop) =>
      sum(members, member => {
        const type = types.get(member.type_key ?? '');
        return posQtyIn(member, type) * norm(type);
      });
    const [shop, site] = [hoursBy(normShop), hoursBy(normSite)];
    if (!(shop + site > 0)) continue;
    const shopDays = shopShare(days.length, shop, site);
    spread(hours.imalat, shop, days.slice(0, shopDays));
    spread(hours.montaj, site, days.slice(shopDays));
  }
  const hoursOfOne = (toNumber(raw.work_hours) || 8) * weekDays;
  const heads = (byWeek: Heads) =>
    Object.fromEntries(
      Object.entries(byWeek).map(([week, needed]) => [week, hoursOfOne > 0 ? Math.round(needed / hoursOfOne) : 0]),
    );
  return { imalat: heads(hours.imalat), montaj: heads(hours.montaj) };
}

/** From the first to the last day, as far as the week has working days. */
export function workDays(from: string, to: string, weekDays: number): string[] {
  const last = weekDays >= 7 ? 7 : weekDays === 6 ? 6 : 5;
  const first = from.slice(0, 10);
  return Array.from({ length: Math.max(0, daysIn(first, to.slice(0, 10))) }, (_, i) => addDays(first, i)).filter(
    day => (dayOfWeek(day) || 7) <= last,
  );
}

/** The workshop has the first days of a stage, the site the rest; each that has hours gets a day if there are two. */
export function shopShare(days: number, shop: number, site: number): number {
  if (!(site > 0)) return days;
  const share = Math.round((days * shop) / (shop + site));
  return Math.min(days - 1, shop > 0 ? Math.max(1, share) : share);
}

function spread(byWeek: Heads, hours: number, days: string[]) {
  for (const day of hours > 0 ? days : []) {
    const week = weekKey(day);
    byWeek[week] = (byWeek[week] ?? 0) + hours / days.length;
  }
}
