import type { Context } from 'hono';
import type { DailyWeek, WeekBulkBody, WeekBulkReply } from '@/features/daily/week/records';
import { addDays, today } from '../days';
import { type Env, refuse } from '../protocol';
import { speech } from '../words';
import { changeDay, findDay } from './days';
import { coverIn } from './manual';
import type { Day } from './records';
import { visit } from './rights';

/** A day that was booked piece by piece isn't changed with its week, nor is an approved one. */
const isLocked = (day?: Day) => !!day && (!day.bulk || day.status === 'approved');

export function bulkOf(ofWeek: Day[]): Pick<DailyWeek, 'bulk' | 'bulk_locked' | 'bulk_locked_site'> {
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
      bulk[area] ??= {};
      bulk[area][worker] = { ...bulk[area][worker], [work_date]: hours };
    }
  }
  return { bulk, bulk_locked, bulk_locked_site };
}

/** `a=week_bulk` */
export async function saveBulk(c: Context<Env>): Promise<WeekBulkReply> {
  const { state, user, pid, writes } = visit(c);
  const { area, site, mon, hours, stage } = await c.req.json<WeekBulkBody>();
  if (!writes(area, site)) refuse('Bu işlem için yetkiniz yok.', 403);
  const { say, date: dateText } = speech(user.lang);
  const item_label = say('Haftalık saatler', 'Wochenstunden', 'Weekly hours');
  const job = { item_kind: 'other', item_id: '', item_label, type_key: '', step_key: '', stage_key: stage } as const;
  const skipped: string[] = [];
  let rows = 0;
  for (let date = mon; date < addDays(mon, 7) && date <= today(); date = addDays(date, 1)) {
    const key = { work_date: date, area, site, sub: '' };
    const known = findDay(state, pid, key);
    const sent = Object.entries(hours).flatMap(([worker, own]) =>
      date in own ? [[worker, own[date] ?? 0] as const] : [],
    );
    if (!sent.some(([worker, value]) => value !== (known?.worker_hours[worker] ?? 0))) continue;
    if (isLocked(known)) {
      skipped.push(dateText(date));
      continue;
    }
    changeDay(state, pid, user, key, day => {
      day.bulk = true;
      const isSent = (worker: string) => sent.some(([each]) => each === worker);
      day.entries = day.entries.filter(({ worker_id }) => !isSent(worker_id));
      for (const [worker_id, value] of sent) {
        delete day.worker_hours[worker_id];
        if (!value) continue;
        rows++;
        day.worker_hours[worker_id] = value;
        if (stage) day.entries.push({ worker_id, hours: value, ...job });
      }
    });
  }
  const list = skipped.join(', ');
  const kept = say(`Değişmeyen günler: ${list}`, `Nicht geändert: ${list}`, `Not changed: ${list}`);
  return { rows, warning: list ? kept : coverIn(state, pid, area, user.lang, mon, addDays(mon, 6))?.msg };
}
