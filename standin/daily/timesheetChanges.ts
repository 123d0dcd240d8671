import type { Context } from 'hono';
import type { TimesheetChanges, TimesheetReply } from '@/features/daily/timesheet/records';
import type { Area } from '@/steel/records';
import { addDays, workday } from '../days';
import { absencesOf, setAbsence } from '../people/absences';
import { people } from '../people/people';
import { type Env, refuse } from '../protocol';
import type { State } from '../state';
import { sum } from '../sum';
import { teamOf } from './crews';
import { keyOf } from './day';
import { changeDay, days, findDay, workedIn } from './days';
import type { Day } from './records';
import { checkChange, visit } from './rights';
import { assign, setHours, shareOut } from './split';
import { workedOn, workTypes } from './timesheet';

type Change = Exclude<keyof TimesheetChanges, 'approve'>;
type Body<Name extends Change> = TimesheetChanges[Name] & { area: string; site: string; reason?: string };

const LONGEST_DAY = 16;
const USUAL_DAY = 8;

/** What a request changes. An approved day takes a reason. */
async function changing<Name extends Change>(c: Context<Env>) {
  const visitor = visit(c);
  const { state, user, pid } = visitor;
  const body = await c.req.json<Body<Name>>();
  const key = keyOf(visitor, { work_date: body.date, area: body.area, site: body.site });
  const known = findDay(state, pid, key);
  checkChange(visitor, key, known);
  if (known?.status === 'approved' && !body.reason) refuse('Bu gün onaylı. Neden değiştirdiğinizi yazın.', 409);
  const change = (write: (day: Day) => void) => changeDay(state, pid, user, key, write);
  const { work_date, area, site } = key;
  /** The main one and those of extra work: one cell of the timesheet shows them all. */
  const records = days(state, pid).filter(day => day.work_date === work_date && day.area === area && day.site === site);
  /** What a colleague has put into someone's cell since its user saw it stays. The user may have saved the day elsewhere. */
  function keepNewer({ worker_id, seen }: TimesheetChanges['cell' | 'absence_day'], next: number | string) {
    const person = people(state).find(each => each.worker_id === worker_id);
    const [absence] = person ? absencesOf(state, person.person_id, work_date) : [];
    const kind = absence?.kind ?? '';
    const hours = sum(records, day => day.worker_hours[worker_id]);
    const isHeld = (value: number | string) =>
      typeof value === 'number' ? !kind && Math.abs(value - hours) < 0.01 : value === kind;
    const isOwn = !kind && records.every(day => day.saved_by === user.name);
    if (seen && !isOwn && ![...seen, next].some(isHeld)) refuse('Bu arada başkası kaydetti');
  }
  /** Those who are there and have no hours yet. */
  const free = () =>
    teamOf(state, pid, area, site).filter(
      ({ worker_id, person_id }) =>
        !records.some(day => day.worker_hours[worker_id]) && !absencesOf(state, person_id, work_date).length,
    );
  return { ...visitor, body, key, change, free, records, keepNewer };
}

function typeNamer(state: State, pid: number, area: Area, lang?: string) {
  const types = workTypes(state.steel(pid), area, lang);
  return (type: string) => types.find(({ key }) => key === type)?.name ?? type;
}

export const timesheetChanges: Record<Change, (c: Context<Env>) => Promise<TimesheetReply>> = {
  async cell(c) {
    const { body, change, records, keepNewer } = await changing<'cell'>(c);
    const { worker_id, hours } = body;
    if (!(hours >= 0 && hours <= LONGEST_DAY)) refuse('Saat ya da tarih eksik.');
    keepNewer(body, hours);
    const rest = hours - sum(records, day => day.sub && day.worker_hours[worker_id]);
    if (rest < 0) refuse('Ek iş talebine bundan çok saat yazılmış.');
    change(day => setHours(day, worker_id, rest));
    return {};
  },
  async absence_day(c) {
    const { state, body, key, keepNewer } = await changing<'absence_day'>(c);
    const person = people(state).find(({ worker_id }) => worker_id === body.worker_id) ?? refuse('Bulunamadı.', 404);
    keepNewer(body, body.kind);
    setAbsence(state, person.person_id, key.work_date, body.kind);
    return {};
  },
  /**
   * A whole day, for whoever has no hours anywhere else, in other projects either. Where it has brought one kind of work
   * only, that is what they did.
   */
  async fill8(c) {
    const { state, user, pid, key, change, free } = await changing<'fill8'>(c);
    const all = state.projects.flatMap(({ id }) => days(state, id));
    const worked = workedIn(all.filter(({ work_date }) => work_date === key.work_date));
    const crew = free().filter(({ worker_id }) => !worked[worker_id]);
    if (!crew.length) return { n: 0 };
    const [type, ...others] = workedOn(state, pid, key);
    const nameOf = typeNamer(state, pid, key.area, user.lang);
    change(day => {
      for (const { worker_id } of crew) {
        day.worker_hours[worker_id] = USUAL_DAY;
        if (type && !others.length) assign(day, worker_id, { [type]: USUAL_DAY }, nameOf);
      }
    });
    return { n: crew.length };
  },
  async copy_prev(c) {
    const { state, pid, key, change, free } = await changing<'copy_prev'>(c);
    const before = findDay(state, pid, { ...key, work_date: workday(addDays(key.work_date, -1), 0) });
    const crew = free().filter(({ worker_id }) => before?.worker_hours[worker_id]);
    if (!before || !crew.length) return { n: 0 };
    const isCopied = (worker: string) => crew.some(({ worker_id }) => worker_id === worker);
    change(day => {
      for (const { worker_id } of crew) day.worker_hours[worker_id] = before.worker_hours[worker_id] ?? 0;
      day.entries.push(...before.entries.filter(({ worker_id }) => isCopied(worker_id)).map(entry => ({ ...entry })));
    });
    return { n: crew.length };
  },
  async assign(c) {
    const { state, user, pid, body, key, records } = await changing<'assign'>(c);
    const nameOf = typeNamer(state, pid, key.area, user.lang);
    const shares = Object.entries(body.people).map(
      ([worker, types]) => [worker, shareOut(records, worker, types)] as const,
    );
    for (const record of records) {
      const own = shares.flatMap(([worker, share]) => {
        const types = share.get(record);
        return types ? [[worker, types] as const] : [];
      });
      if (!own.length) continue;
      changeDay(state, pid, user, record, day => {
        for (const [worker, types] of own) assign(day, worker, types, nameOf);
      });
    }
    return {};
  },
  /** A day on which nobody worked is done too. */
  async day_done(c) {
    const { change } = await changing<'day_done'>(c);
    change(() => {});
    return {};
  },
};
