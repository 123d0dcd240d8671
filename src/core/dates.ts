import { dsep, monthName, t, wdLong, wdShort } from './texts';

// A day is an ISO date as text ("2030-05-06"), compared as text. Sums run in UTC, where every day has 24 hours.

/** A day as records hold it: with a time of day behind it, or missing. */
type Given = string | null | undefined;

const DAY_MS = 86_400_000;

const two = (n: number) => String(n).padStart(2, '0');

/** The phone's own calendar day. */
export const today = (now = new Date()) => `${now.getFullYear()}-${two(now.getMonth() + 1)}-${two(now.getDate())}`;

/** Milliseconds at the start of the day in UTC; NaN when the text doesn't begin with a date that exists. */
function utc(day: string): number {
  const date = /^\d{4}-\d{2}-\d{2}/.exec(day)?.[0];
  const time = date ? Date.parse(date) : Number.NaN;
  return date && !Number.isNaN(time) && toIso(time) === date ? time : Number.NaN;
}

const toIso = (time: number) => new Date(time).toISOString().slice(0, 10);

export const isDay = (text: unknown) => typeof text === 'string' && text.length === 10 && !Number.isNaN(utc(text));

/** That many calendar days later; the text itself when it is no date. */
export function addDays(day: string, days: number): string {
  const time = utc(day);
  return Number.isNaN(time) ? day : toIso(time + days * DAY_MS);
}

/** The same day of a later month. What goes past that month's end runs on: 31 January and one month is 3 March. */
export function addMonths(day: string, months: number): string {
  const date = new Date(utc(day));
  return Number.isNaN(date.getTime()) ? day : toIso(date.setUTCMonth(date.getUTCMonth() + months));
}

export const daysBetween = (from: string, to: string) => Math.round((utc(to) - utc(from)) / DAY_MS);

/** 0 for Sunday to 6 for Saturday; NaN when the text is no date. */
export const dayOfWeek = (day: string) => new Date(utc(day)).getUTCDay();

export const weekday = (day: Given) => wdLong(dayOfWeek(day ?? ''));

/** Day, month and year as the language writes them: "03.05.2030", in English "03/05/2030". Empty for what is no day. */
export const fmtD = (day: Given) => parts(day).join(dsep());

/** "03.05.", in English "03/05". */
export function fmtDM(day: Given): string {
  const text = parts(day).slice(0, 2).join(dsep());
  return text && dsep() === '.' ? `${text}.` : text;
}

/** `fmtD` with the time of day, where there is one. */
export const fmtDT = (time: Given) => `${fmtD(time)} ${(time ?? '').slice(11, 16)}`.trim();

/** Day, month and year; none of them when one is missing. */
function parts(day: Given): string[] {
  const all = String(day || '')
    .slice(0, 10)
    .split('-');
  return all.length === 3 && all.every(Boolean) ? all.reverse() : [];
}

/** "Fr 03.05.2030" */
export const dayDate = (day: Given) => (day ? `${wdShort(dayOfWeek(day))} ${fmtD(day)}` : '');

/** "KW 7", in English "W7" */
export const weekText = (week: number | string) => t('{n}. hafta', { n: Number(week) });

/** "Feb 30", of a month or a day: where there is little room. */
export const monthShort = (day: string) => `${monthName(Number(day.slice(5, 7)) - 1).slice(0, 3)} ${day.slice(2, 4)}`;

/** The phone's clock: "14:07". */
export const nowHM = (now = new Date()) => `${two(now.getHours())}:${two(now.getMinutes())}`;

/** The moment of saving for an entry that isn't dated back: "2030-05-03 14:07". */
export const stamp = (when: Given, now = new Date()) => when || `${today(now)} ${nowHM(now)}`;

/** Says so when an entry was made on another day than the one it is for. */
export function lateText(day: Given, enteredAt: Given): string {
  const [a, b] = [fmtD(day), fmtD(enteredAt)];
  return a && b && a !== b ? t('{a} için {b} tarihinde girildi', { a, b }) : '';
}

export const mondayOf = (day: string) => addDays(day, 1 - (dayOfWeek(day) || 7));

/** The ISO week of a day and the year it belongs to, which is that of its Thursday. */
export function isoWeekOf(day: string): { yr: number; kw: number } {
  const thursday = addDays(mondayOf(day), 3);
  const year = thursday.slice(0, 4);
  return { yr: Number(year), kw: Math.floor(daysBetween(`${year}-01-01`, thursday) / 7) + 1 };
}

/** "2030-07", as records name a week. */
export function weekKey(day: string): string {
  const { yr, kw } = isoWeekOf(day);
  return `${yr}-${two(kw)}`;
}
