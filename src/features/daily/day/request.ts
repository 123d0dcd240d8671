import { api } from '@/core/server/client';
import type { Area } from '@/steel/records';
import { readDay } from './records';

/** Which record is asked for; what is empty is the server's choice. */
export type DayKey = { date: string; area: Area | ''; site: string; sub: string };

export async function askDay(pid: number, { date, area, site, sub }: DayKey): Promise<unknown> {
  const rest = `site=${encodeURIComponent(site)}&sub=${encodeURIComponent(sub)}`;
  const ask = (of: string) => api(`/api/daily.php?a=day&pid=${pid}&date=${date}&area=${of}&${rest}`);
  const reply = await ask(area);
  const { areas, area: given } = readDay(reply);
  const [first] = areas;
  return !area && first && !areas.includes(given) ? ask(first) : reply;
}

export const askParts = (pid: number, area: string) => api(`/api/daily.php?a=parts&pid=${pid}&area=${area}`);

// What they are called among the copies on the phone.

export const dayName = (pid: number, { date, area, site, sub }: DayKey) =>
  ['day', pid, date, area, site, sub].join('-');

export const partsName = (pid: number, area?: string) => `parts-${pid}-${area}`;
