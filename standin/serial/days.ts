import type { Context } from 'hono';
import type { HourRow } from '@/features/serial/base/records';
import { today } from '../days';
import { type Env, refuse } from '../protocol';
import { sum } from '../sum';
import { visitTo } from './visit';

const isDay = (date: unknown) => typeof date === 'string' && /^\d{4}-\d\d-\d\d$/.test(date) && date <= today();

/** `a=day_save`: what was made on a day. What is more than before goes on stock. */
export async function saveDay(c: Context<Env>) {
  const { series, text } = visitTo(c, 'work');
  const { date, qty } = await c.req.json<{ date: string; qty: Record<string, number> }>();
  if (!isDay(date) || Object.values(qty).some(n => typeof n !== 'number' || !(n >= 0))) refuse(text('p5.ser.err.day'));
  const day = series.made[date] ?? {};
  series.made[date] = day;
  for (const product of series.products) {
    const n = qty[product.id];
    if (n === undefined) continue;
    product.stock = Math.round((product.stock + n - (day[product.id] ?? 0)) * 100) / 100;
    day[product.id] = n;
  }
  return {};
}

/** `a=hours_save`: all hours of a day, and whether that was everything. */
export async function saveHours(c: Context<Env>) {
  const { series, text } = visitTo(c, 'puantaj');
  const { date, rows, done } = await c.req.json<{ date: string; rows: HourRow[]; done: boolean }>();
  const dayOf = (person: number) => sum(rows, row => row.person_id === person && Number(row.hours));
  if (!isDay(date) || rows.some(row => !(Number(row.hours) >= 0 && dayOf(row.person_id) <= 24))) {
    refuse(text('p5.ser.err.day'));
  }
  const others = series.hours.filter(row => row.date !== date);
  series.hours = [...others, ...rows.map(row => ({ ...row, hours: Number(row.hours), date }))];
  if (done) series.days[date] = 'done';
  else if (series.days[date] === 'later' && rows.some(({ hours }) => Number(hours) > 0)) delete series.days[date];
  return {};
}

/** `a=day_mark`: its hours come later. */
export async function markDay(c: Context<Env>) {
  const { series, text } = visitTo(c, 'puantaj');
  const { date } = await c.req.json<{ date: string }>();
  if (!isDay(date)) refuse(text('p5.ser.err.day'));
  series.days[date] = 'later';
  return {};
}
