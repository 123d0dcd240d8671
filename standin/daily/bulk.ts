import type { Context } from 'hono';
import type { DayEntry } from '@/features/daily/day/records';
import type { DailyWeek, WeekBulkBody, WeekBulkReply } from '@/features/daily/week/records';
import { addDays, today } from '../days';
import { personWith } from '../people/people';
import { type Env, refuse } from '../protocol';
import type { State } from '../state';
import { speech } from '../words';
import { siteOf } from './crews';
import { changeDay, findDay } from './days';
import { coverIn } from './manual';
import type { Day } from './records';
import { visit } from './rights';
import { giveStage, lacksStage, setHours } from './split';

/** A day that was booked piece by piece isn't changed with its week, nor is an approved one. */
const isLocked = (day?: Day) => !!day && (!day.bulk || day.status === 'approved');

export function bulkOf(
  state: State,
  sites: string[],
  ofWeek: Day[],
): Pick<DailyWeek, 'bulk' | 'bulk_locked' | 'bulk_locked_site'> {
  const bulk: DailyWeek['bulk'] = {};
  const bulk_locked: DailyWeek['bulk_locked'] = {};
  const bulk_locked_site: DailyWeek['bulk_locked_site'] = {};
  for (const day of ofWeek.filter(({ sub }) => !sub)) {
    const { area, site, work_date, worker_hours } = day;
    if (isLocked(day)) {
      const [all, key] = site ? [bulk_locked_site, site] : [bulk_locked, area];
      all[key] = [...(all[key] ?? []), work_date];
    }
    for (const [worker, hours] of Object.entries(worker_hours)) {
      // Someone lent to the other company: the table of his own would send these hours as its own.
      const person = personWith(state, worker);
      if (person && siteOf(sites, area, person) !== site) continue;
      bulk[area] ??= {};
      bulk[area][worker] = { ...bulk[area][worker], [work_date]: hours };
    }
  }
  return { bulk, bulk_locked, bulk_locked_site };
}

/** `a=week_bulk`: whoever has the same hours as before keeps his work, and gets a stage where he has none. */
export async function saveBulk(c: Context<Env>): Promise<WeekBulkReply> {
  const { state, user, pid, writes, siteIn } = visit(c);
  const { area, site: asked, mon, hours, stage } = await c.req.json<WeekBulkBody>();
  const site = siteIn(area, asked);
  if (!writes(area, site)) refuse('Bu işlem için yetkiniz yok.', 403);
  const { say, date: dateText } = speech(user.lang);
  const label = say('Haftalık saatler', 'Wochenstunden', 'Weekly hours');
  const skipped: string[] = [];
  let rows = 0;
  /** After a lost answer all of it stands there already. */
  let stored = 0;
  for (let date = mon; date < addDays(mon, 7) && date <= today(); date = addDays(date, 1)) {
    const key = { work_date: date, area, site, sub: '' };
    const known = findDay(state, pid, key);
    const changed = Object.entries(hours).flatMap(([worker, own]) => {
      const value = own[date];
      if (value === undefined) return [];
      const isNew = value !== (known?.worker_hours[worker] ?? 0);
      const isThere = (entry: DayEntry) => entry.worker_id === worker && entry.stage_key === stage;
      if (!isNew && value && (!stage || known?.entries.some(isThere))) stored++;
      return isNew || (stage && known && lacksStage(known, worker)) ? [[worker, value] as const] : [];
    });
    if (!changed.length) continue;
    if (isLocked(known)) {
      skipped.push(dateText(date));
      continue;
    }
    rows += changed.length;
    changeDay(state, pid, user, key, day => {
      day.bulk = true;
      for (const [worker, value] of changed) {
        setHours(day, worker, value);
        if (stage) giveStage(day, worker, stage, label);
      }
    });
  }
  const list = skipped.join(', ');
  if (list)
    return { rows, warning: say(`Değişmeyen günler: ${list}`, `Nicht geändert: ${list}`, `Not changed: ${list}`) };
  const hasStages = say(
    'Bu saatlerin aşaması zaten var. Gün kaydında değiştirilebilir.',
    'Diese Stunden haben schon einen Abschnitt. Ändern lässt er sich im Tag.',
    'These hours already have a stage. It can be changed in the day.',
  );
  const isIdle = stage && !rows && !stored;
  return {
    rows: rows || stored,
    warning: isIdle ? hasStages : coverIn(state, pid, area, user.lang, mon, addDays(mon, 6))?.msg,
  };
}
