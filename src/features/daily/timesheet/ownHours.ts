import { rounded } from '@/core/numbers';
import { offline } from '@/core/offline/queue';
import type { OfflineItem } from '@/core/offline/records';
import { ownWork } from '@/core/session/ownWork';
import { extraHours, type OwnHours } from '../day/ownDay';
import type { DayRecord } from '../day/records';
import { cellIn, cellItems } from './cellWrites';
import type { TimesheetMonth } from './records';
import { type CellValue, hoursOf, valueAt, withValue } from './timesheetModel';

// The day's record builds on what its user has entered in the timesheet: he sees it there at once, and is not asked about
// it as if a colleague had been there.

const kept = ownWork<readonly OwnHours[]>([], 'timesheet hours', all => all.filter(({ sentAt }) => sentAt));

type Place = { area: string; site?: string | null };

/** Those of a day that are on their way or have arrived. What waits for a connection is in the queue. */
export const ownHours = (pid: number, { area, site }: Place, day: string) =>
  kept([pid, area, site ?? '', day].join(' '));

type Store = ReturnType<typeof ownHours>;

const add = (store: Store, ...entered: OwnHours[]) => store.write([...store.read(), ...entered]);

/** Notes a cell that is on its way. The result wants to know whether it has arrived. */
export function noteHours(store: Store, worker: string, value: CellValue) {
  const entered: OwnHours = { worker, ...value, at: Date.now() };
  add(store, entered);
  return (hasArrived: boolean) => {
    const arrived = hasArrived ? [{ ...entered, sentAt: Date.now() }] : [];
    store.write(store.read().flatMap(each => (each === entered ? arrived : each)));
  };
}

/** Notes hours that had waited for a connection. */
export function noteSent({ pid, at, ops }: Pick<OfflineItem, 'pid' | 'at' | 'ops'>) {
  const { worker, day, value, ...place } = cellIn(ops);
  add(ownHours(pid ?? 0, place, day), { worker, ...value, at: Date.parse(at), sentAt: Date.now() });
}

type Change = { date: string; people?: object };

/** Notes what a change of the whole crew has made of a day, or of the kinds of work of some `people`. */
export function noteChanges(pid: number, before: TimesheetMonth, now: TimesheetMonth, { date, people = {} }: Change) {
  const at = Date.now();
  const all = now.team.map(({ worker_id: worker }) => ({
    worker,
    hours: hoursOf(now, worker, date),
    at,
    sentAt: at,
  }));
  const changed = all.filter(({ worker, hours }) => worker in people || hours !== hoursOf(before, worker, date));
  // Closing a day changes nobody's hours, and yet the day is saved anew.
  add(ownHours(pid, now, date), ...(changed.length ? changed : all.slice(0, 1)));
}

/** A month that was loaded at this time, with what its user has entered on these days since. */
export const withOwn = (month: TimesheetMonth, loadedAt: number, pid: number, days: readonly string[]) =>
  days.reduce((all, day) => {
    const later = ownHours(pid, month, day)
      .read()
      .filter(({ sentAt = 0 }) => sentAt > loadedAt)
      .sort((a, b) => a.at - b.at);
    return later.reduce(
      (now, { worker, hours, kind = valueAt(now, worker, day).kind }) => withValue(now, worker, day, { hours, kind }),
      all,
    );
  }, month);

/** All that belongs to this record. Hours in the timesheet hold those of extra work, which has records of its own. */
export function hoursIn(pid: number, record: DayRecord, sub: string): OwnHours[] {
  if (sub) return [];
  const waiting = cellItems(offline.read().pending, pid, record).flatMap(({ ops, at }): OwnHours[] => {
    const { worker, day, value } = cellIn(ops);
    return day === record.date ? [{ worker, hours: value.hours, at: Date.parse(at) }] : [];
  });
  const extra = extraHours(record, pid);
  return [...ownHours(pid, record, record.date).read(), ...waiting].map(entered => ({
    ...entered,
    hours: rounded(entered.hours - (extra[entered.worker] ?? 0), 2),
  }));
}
