import type { Context } from 'hono';
import type { ApproveBody, DaySaveBody, DaySaveReply } from '@/features/daily/day/records';
import { people } from '../people/people';
import { type Env, refuse } from '../protocol';
import { isNamed } from '../users/names';
import { absentIn } from './crews';
import { changeDay, days, findDay, hoursOf, unsplitOf } from './days';
import { coverIn } from './manual';
import type { Day } from './records';
import { chiefOf } from './responsible';
import { checkChange, visit } from './rights';

/** `a=save`: the whole record. What someone else has saved since it was loaded isn't overwritten. */
export async function saveDay(c: Context<Env>): Promise<DaySaveReply> {
  const visitor = visit(c);
  const { state, user, pid } = visitor;
  const body = await c.req.json<DaySaveBody>();
  const key = { work_date: body.date, area: body.area, site: visitor.siteIn(body.area, body.site), sub: body.sub };
  const known = findDay(state, pid, key);
  // The answer was lost, and the phone sends it again.
  if (known && body.client_key && known.client_key === body.client_key) return replyFor(c, pid, known);
  checkChange(visitor, key, known);
  if ((known?.saved_at ?? '') !== body.base_saved_at) refuse('Bu arada başkası kaydetti', 409);
  if (known && hoursOf(known) && !Object.keys(body.work).length && !body.clear) refuse('Kişi seçin.');
  // The hours that it takes back were never sent.
  if (!known && body.clear) return { hours: 0, people: 0, unsplit: 0, warns: [] };

  const chief = chiefOf(state, pid, key);
  const day = changeDay(state, pid, user, key, record => {
    record.worker_hours = body.work;
    record.entries = body.alloc.flatMap(({ worker_id, item, hours }) => {
      const job = body.items[item];
      if (!job || !(worker_id in body.work) || !(hours > 0)) return [];
      const { kind, id, label, type_key, steps, stage } = job;
      const names = { item_kind: kind, item_id: id, item_label: label, type_key, stage_key: stage };
      return { worker_id, hours, ...names, step_key: steps.join() };
    });
    record.note = body.note;
    record.saved_for = chief && !isNamed(user, chief) ? chief : undefined;
    record.client_key = body.client_key;
    record.bulk = false;
  });
  return replyFor(c, pid, day);
}

function replyFor(c: Context<Env>, pid: number, day: Day): DaySaveReply {
  const { state, user } = c.var;
  const crew = people(state).filter(({ worker_id }) => worker_id in day.worker_hours);
  const absent = absentIn(state, crew, day.work_date);
  return {
    hours: hoursOf(day),
    people: crew.length,
    unsplit: unsplitOf(day),
    warning: coverIn(state, pid, day.area, user.lang, day.work_date)?.msg,
    warns: crew.filter(({ worker_id }) => worker_id in absent).map(({ name }) => ({ name })),
  };
}

/** `a=approve`: with their extra work. */
export async function approve(c: Context<Env>) {
  const { state, user, pid, approves } = visit(c);
  if (!approves) refuse('Bu işlem için yetkiniz yok.', 403);
  const body = await c.req.json<ApproveBody>();
  const rows = 'rows' in body ? body.rows : [body];
  for (const day of days(state, pid)) {
    const isMeant = rows.some(({ area, site }) => area === day.area && site === day.site);
    if (!isMeant || !body.dates.includes(day.work_date)) continue;
    day.status = body.undo ? 'saved' : 'approved';
    day.approved_by = body.undo ? undefined : user.name;
  }
  return { ok: true };
}
