import { addDays, fmtD, fmtDM, isoWeekOf, mondayOf } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import { foldTr } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted, lang } from '@/core/texts';
import { numberText, shortNumber } from '@/core/written';
import type {
  DiaryDay,
  DiaryPart,
  DiaryReport,
  DiaryWeather,
  DiaryWeatherSlot,
  DiaryWeek,
  DiaryWeekEntry,
} from './records';

/** Nobody's own weather is replaced by that of the service. */
export const withWeather = (days: readonly DiaryDay[], wx: Record<string, DiaryWeather>): DiaryDay[] =>
  days.map(day => {
    const known = wx[day.date];
    return known && !day.wx?.manual ? { ...day, wx: { ...known, manual: false } } : day;
  });

const hasData = ({ n, work, notes, expl, photos, hind }: DiaryDay) =>
  toNumber(n) !== 0 || [work, notes, expl, photos].some(list => list.length > 0) || hind.some(({ cont }) => !cont);

/** The day on which a week opens: the wanted one, today, or the last with something in it. */
export function openingDay({ days, today }: Pick<DiaryWeek, 'days' | 'today'>, wanted = ''): string {
  const day =
    days.find(({ date }) => date === wanted) ??
    days.find(({ date }) => date === today) ??
    days.findLast(hasData) ??
    days[0];
  return day?.date ?? '';
}

/** The week that has begun since the last one was loaded: nobody has entered anything, but what hinders goes on. */
export function newWeek<Week extends DiaryWeek>(last: Week): Week {
  const { today, hind, weeks } = last;
  const mon = mondayOf(today);
  const goesOn = Object.keys(hind).flatMap(id => (hind[id]?.to ? [] : { id: Number(id), cont: true }));
  const days = last.days.map((_, dow): DiaryDay => {
    const date = addDays(mon, dow);
    const lists = { people: [], extra: [], work: [], kg: [], notes: [], expl: [], photos: [], hse: [] };
    return { date, dow, n: 0, n_ts: 0, n_ex: 0, mount: 0, ...lists, hind: date > today ? [] : goesOn };
  });
  const week = { ...isoWeekOf(today), mon };
  const before = weeks.filter(each => each.mon < mon).map(each => ({ ...each, cur: false }));
  return { ...last, ...week, days, weeks: [{ ...week, sat: addDays(mon, 5), cur: true }, ...before] };
}

const SUNDAY = 6;

/** Sundays stand there only when there is something to see. */
export const listedDays = ({ days, today }: Pick<DiaryWeek, 'days' | 'today'>, shown: string) =>
  days.filter(day => day.dow < SUNDAY || hasData(day) || [today, shown].includes(day.date));

export const kgText = (kg: unknown) => `${numberText(toNumber(kg))} kg`;

/** "Fr 03.05." */
export const shortDay = ({ dow, date }: DiaryDay) => `${wt(`dy.dows.${dow}`)} ${fmtDM(date)}`;

export const longDay = ({ dow, date }: DiaryDay) => `${wt(`dy.dow.${dow}`)} ${fmtD(date)}`;

export const weekLabel = ({ kw, mon, sat, cur }: Omit<DiaryWeekEntry, 'yr'>) =>
  `${wt('dy.week_lbl', { n: kw, a: fmtDM(mon), b: fmtD(sat) })}${cur ? ` ${wt('dy.this_week')}` : ''}`;

/** The weather at noon stands for the day. */
export const noonOf = ({ wx }: DiaryDay): DiaryWeatherSlot | undefined => wx?.slots[1];

const BAD_WEATHER = ['rain', 'heavy', 'snow', 'frost', 'storm'];
export const CONDITIONS = ['sunny', 'partly', 'cloudy', 'fog', ...BAD_WEATHER];

export const isBadWeather = ({ s }: DiaryWeatherSlot) => BAD_WEATHER.includes(s);

export const degreesText = (c: unknown) => (c === null || c === undefined ? '' : `${shortNumber(c, 1)} °C`);

export const slotText = ({ c, w, p }: DiaryWeatherSlot) =>
  dotted(degreesText(c), w != null && wt('dy.wind', { n: w }), toNumber(p) !== 0 && `${shortNumber(p, 1)} mm`);

/** "Sonnig · Regen · 6 °C": how the day went, and how warm it was at noon. */
export const weatherText = (slots: readonly DiaryWeatherSlot[]) =>
  dotted(...new Set(slots.map(({ s }) => wt(`dy.wx.${s}`))), degreesText(slots[1]?.c));

/** Why a day has no weather. */
export function weatherHint({ today, project, can_write }: DiaryWeek, date: string, isAnswered: boolean): string {
  if (date > today) return wt(can_write ? 'dy.wx_future_ed' : 'dy.wx_future');
  if (!project.address) return wt('dy.wx_noaddr_hint');
  if (!isAnswered && !project.completed) return wt('dy.wx_wait');
  return wt(project.geo ? 'dy.wx_none' : 'dy.wx_nogeo');
}

/** The client's language, where it isn't the user's own: else undefined. */
export function foreignLang({ client }: Pick<DiaryWeek, 'client'>) {
  const code = client?.lang || 'de';
  return code === lang() ? undefined : code;
}

const normal = (text: string) => foldTr(text.trim());

type KnownPart = DiaryPart & { p: string; folded: string };

/** The parts that have a number, each number once: there may be 20,000 of them, so their texts are folded here alone. */
export const knownParts = (parts: readonly DiaryPart[]): KnownPart[] =>
  [...new Map(parts.map(part => [part.p, part])).values()].flatMap(({ p, d }) =>
    p ? { p, d, folded: normal(p) } : [],
  );

/** The number of a part as the list writes it; empty for none, undefined for one that isn't there. */
export function partOk(parts: readonly KnownPart[], typed: string): string | undefined {
  const wanted = normal(typed);
  if (!wanted) return '';
  return (parts.find(({ p }) => p === typed.trim()) ?? parts.find(({ folded }) => folded === wanted))?.p;
}

const MOST = 6;

/** Parts that hold what was typed; none once there is one that is called so. */
export function suggested(parts: readonly KnownPart[], typed: string): KnownPart[] {
  const wanted = normal(typed);
  const found: KnownPart[] = [];
  if (!wanted || partOk(parts, typed)) return found;
  for (const part of parts) {
    if (part.folded.includes(wanted)) found.push(part);
    if (found.length === MOST) break;
  }
  return found;
}

/** What a week's row shows: the report that was sent, else any; and one from before the diary. */
export function reportsOf(reports: readonly DiaryReport[], { yr, kw }: DiaryWeekEntry) {
  const own = reports.filter(report => report.yr === yr && report.kw === kw);
  const now = own.filter(({ legacy }) => !legacy);
  return { report: now.find(({ status }) => status === 'sent') ?? now[0], legacy: own.find(({ legacy }) => legacy) };
}

const FINISHED = 2;

export const finishedKg = ({ kg }: DiaryDay) => toNumber(kg[FINISHED]);

/** All days that are listed; what hinders on several counts once. */
export const weekSums = (days: readonly DiaryDay[]) => ({
  kg: sum(days, finishedKg),
  hind: new Set(days.flatMap(({ hind }) => hind.map(({ id }) => id))).size,
  photos: sum(days, ({ photos }) => photos.length),
});
