// A day is an ISO date as text. The sample's story is told in working days from today, so that it never grows old.

const DAY_MS = 86_400_000;

const two = (n: number) => String(n).padStart(2, '0');

export function today(now = new Date()) {
  return `${now.getFullYear()}-${two(now.getMonth() + 1)}-${two(now.getDate())}`;
}

/** "2030-05-03 14:07" */
export const stamp = (now = new Date()) => `${today(now)} ${two(now.getHours())}:${two(now.getMinutes())}`;

export const addDays = (day: string, days: number) =>
  new Date(Date.parse(day) + days * DAY_MS).toISOString().slice(0, 10);

export const daysBetween = (from: string, to: string) => (Date.parse(to) - Date.parse(from)) / DAY_MS;

/** 0 for Monday to 6 for Sunday. */
const weekday = (day: string) => (new Date(day).getUTCDay() + 6) % 7;

export const mondayOf = (day: string) => addDays(day, -weekday(day));

/** That many working days after a day; a weekend counts as its Friday. */
export function workday(day: string, days: number) {
  const sinceMonday = Math.min(weekday(day), 4) + days;
  const week = Math.floor(sinceMonday / 5);
  return addDays(mondayOf(day), week * 7 + sinceMonday - week * 5);
}

/** The working day before another day. */
export const lastWorkday = (day = today()) => workday(addDays(day, -1), 0);

/** Between two working days. */
export const workdaysBetween = (from: string, to: string) =>
  (daysBetween(mondayOf(from), mondayOf(to)) / 7) * 5 + weekday(to) - weekday(from);

/** The ISO week of a Monday: it belongs to the year of its Thursday. */
export function weekOf(monday: string) {
  const thursday = addDays(monday, 3);
  const yr = Number(thursday.slice(0, 4));
  const kw = Math.floor(daysBetween(`${yr}-01-01`, thursday) / 7) + 1;
  return { yr, kw, k: `${yr}-${two(kw)}`, yw: `${yr}${two(kw)}` };
}
