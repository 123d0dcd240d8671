import type { ClosedMonth, Periods } from '@/features/serial/base/records';
import { addDays, mondayOf, today, weekOf } from '../days';
import { sum } from '../sum';
import type { Product, Series } from './records';
import { rateOf } from './series';

const IN_SHOP = ['yeni', 'plan'];

/** Of what is neither packed nor cancelled. */
export const demandFor = ({ requests }: Series, { id }: Product) =>
  sum(
    requests.filter(({ st }) => IN_SHOP.includes(st)),
    ({ lines }) => sum(lines, line => (line.product_id === id ? line.qty : 0)),
  );

export const madeOf = ({ made }: Series, { id }: Product) => sum(Object.values(made), day => day[id] ?? 0);

function weekKey(day: string) {
  const { yr, kw } = weekOf(mondayOf(day));
  return `${yr}-W${String(kw).padStart(2, '0')}`;
}

/** What was made of each product by week and by month, and the hours of it. */
export function historyOf({ made, hours }: Series): { w: Periods; m: Periods } {
  const history: { w: Periods; m: Periods } = { w: {}, m: {} };
  function add(day: string, product: string | number, n: number, h: number) {
    for (const [periods, key] of [
      [history.w, weekKey(day)],
      [history.m, day.slice(0, 7)],
    ] as const) {
      const period = periods[key] ?? {};
      periods[key] = period;
      const cell = period[product];
      period[product] = { n: Number(cell?.n ?? 0) + n, h: Number(cell?.h ?? 0) + h };
    }
  }
  for (const [day, products] of Object.entries(made)) {
    for (const [product, n] of Object.entries(products)) add(day, product, n, 0);
  }
  for (const { date, product_id, hours: h } of hours) add(date, product_id, 0, h);
  return history;
}

/** A month that is over keeps its hourly rate and its prices, whatever becomes of them. */
export function closeMonths(series: Series) {
  const { closed, made, hours, products } = series;
  const days = [...Object.keys(made), ...hours.map(({ date }) => date)];
  for (const month of new Set(days.map(day => day.slice(0, 7)))) {
    if (month >= today().slice(0, 7)) continue;
    const { rate, prices } = closed[month] ?? { rate: rateOf(series), prices: {} };
    // Output of a product that is newer than the month can still be entered for it.
    for (const { id, mat_cost, coat_cost } of products) prices[id] ??= { mat_cost, coat_cost };
    closed[month] = { rate, prices };
  }
}

/** Quantities and hours follow the days: some are entered after the month. */
export function monthsOf(series: Series): ClosedMonth[] {
  const { m } = historyOf(series);
  return Object.entries(series.closed).flatMap(([ym, { rate, prices }]) =>
    Object.entries(prices).map(([id, price]) => {
      const { n = 0, h = 0 } = m[ym]?.[id] ?? {};
      return { ym, product_id: Number(id), made: n, hours: h, rate, ...price };
    }),
  );
}

/** How long a day without hours is asked for. */
const ASKED_DAYS = 14;

/** Days whose hours are still to come. */
export function daysWithoutHours({ made, hours, days }: Series, shown: string): string[] {
  const booked = new Set(hours.filter(row => row.hours > 0).map(({ date }) => date));
  const worked = Object.keys(made).filter(day => Object.values(made[day] ?? {}).some(n => n > 0));
  const since = addDays(today(), -ASKED_DAYS);
  const isOpen = (day: string) => days[day] === 'later' || (day >= since && day < today() && !booked.has(day));
  return [...new Set([...Object.keys(days), ...worked])]
    .filter(day => days[day] !== 'done' && day !== shown && isOpen(day))
    .sort();
}
