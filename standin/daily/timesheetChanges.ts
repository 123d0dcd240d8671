import type { Context } from 'hono';
import type { TimesheetChanges, TimesheetReply } from '@/features/daily/timesheet/records';
import { addDays, workday } from '../days';
import { absencesOf, setAbsence } from '../people/absences';
import { memberIn, people } from '../people/people';
import { type Env, refuse } from '../protocol';
import { sum } from '../sum';
import { teamOf } from './crews';
import { keyOf } from './day';
import { changeDay, days, findDay } from './days';
import type { Day } from './records';
import { checkChange, visit } from './rights';
import { workTypes } from './timesheet';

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
  const team = teamOf(state, pid, key.area, key.site, known && [known]);
  /** Those who are there and have no hours yet. */
  const free = () =>
    team.filter(
      person =>
        !known?.worker_hours[person.worker_id] &&
        !absencesOf(state, person.person_id, key.work_date).length &&
        memberIn(person, pid),
    );
  return { ...visitor, body, key, change, free };
}

/** Less time than was split over his work shortens all of it. */
function setHours(day: Day, worker_id: string, hours: number) {
  const before = sum(
    day.entries.filter(entry => entry.worker_id === worker_id),
    entry => entry.hours,
  );
  const part = before > hours ? hours / before : 1;
  day.entries = day.entries
    .map(entry => (entry.worker_id === worker_id ? { ...entry, hours: entry.hours * part } : entry))
    .filter(entry => entry.hours > 0);
  if (hours) day.worker_hours[worker_id] = hours;
  else delete day.worker_hours[worker_id];
}

/** Gives kinds of work their hours. What he did of a kind stays, and takes as long as the kind. */
function assign(day: Day, worker_id: string, types: Record<string, number>, nameOf: (type: string) => string) {
  const own = day.entries.filter(entry => entry.worker_id === worker_id);
  const hoursOf = (type: string) => sum(own, entry => (entry.type_key || '') === type && entry.hours);
  const rest = (day.worker_hours[worker_id] ?? 0) - sum(Object.values(types), hours => hours);
  const wanted: Record<string, number> = { '': Math.max(0, Math.min(rest, hoursOf(''))), ...types };
  const kept = own.map(entry => {
    const type = entry.type_key || '';
    return { ...entry, hours: (entry.hours * (wanted[type] ?? 0)) / hoursOf(type) };
  });
  const added = Object.entries(types)
    .filter(([type]) => !hoursOf(type))
    .map(([type, hours]) => {
      const job = { item_kind: 'type', item_id: type, item_label: nameOf(type), type_key: type } as const;
      return { worker_id, hours, ...job, step_key: '', stage_key: '' };
    });
  const others = day.entries.filter(entry => entry.worker_id !== worker_id);
  day.entries = [...others, ...[...kept, ...added].filter(({ hours }) => hours > 0)];
}

export const timesheetChanges: Record<Change, (c: Context<Env>) => Promise<TimesheetReply>> = {
  async cell(c) {
    const { state, pid, body, key, change } = await changing<'cell'>(c);
    const { worker_id, hours } = body;
    if (!(hours >= 0 && hours <= LONGEST_DAY)) refuse('Saat ya da tarih eksik.');
    const { work_date, area, site } = key;
    const extra = days(state, pid).filter(
      day => day.work_date === work_date && day.area === area && day.site === site && day.sub,
    );
    const rest = hours - sum(extra, day => day.worker_hours[worker_id]);
    if (rest < 0) refuse('Ek iş talebine bundan çok saat yazılmış.');
    change(day => setHours(day, worker_id, rest));
    return {};
  },
  async absence_day(c) {
    const { state, body, key } = await changing<'absence_day'>(c);
    const person = people(state).find(({ worker_id }) => worker_id === body.worker_id) ?? refuse('Bulunamadı.', 404);
    setAbsence(state, person.person_id, key.work_date, body.kind);
    return {};
  },
  async fill8(c) {
    const { change, free } = await changing<'fill8'>(c);
    const crew = free();
    change(day => {
      for (const { worker_id } of crew) day.worker_hours[worker_id] = USUAL_DAY;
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
    const { state, user, pid, body, key, change } = await changing<'assign'>(c);
    const types = workTypes(state.steel(pid), key.area, user.lang);
    const nameOf = (type: string) => types.find(each => each.key === type)?.name ?? type;
    change(day => {
      for (const [worker, hours] of Object.entries(body.people)) assign(day, worker, hours, nameOf);
    });
    return {};
  },
  /** A day on which nobody worked is done too. */
  async day_done(c) {
    const { change } = await changing<'day_done'>(c);
    change(() => {});
    return {};
  },
};
