import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import type { OfflineItem, WriteRequest } from '@/core/offline/records';
import { wt } from '@/core/server/webDict';
import { ownWork } from '@/core/session/ownWork';
import { bodyIn, type DayMemo } from '../day/ownDay';
import type { SeenCell, TimesheetChanges, TimesheetMonth } from './records';
import { cellText } from './texts';
import { type CellValue, valueAt, withValue } from './timesheetModel';

export const changePath = (pid: number, name: keyof TimesheetChanges) => `/api/daily.php?a=${name}&pid=${pid}`;

type Place = { area: string; site?: string | null };

const sheetKey = (pid: number, { area, site }: Place) => `puantaj:${pid}:${area}:${site ?? ''}:`;

export type CellChange = SeenCell & { worker: string; day: string; value: CellValue; before: CellValue };

const seenCells = ownWork<NonNullable<SeenCell['seen']>>([], 'cell seen');

/** Notes what a cell holds for its user, and gives all of it so far: where answers got lost, the server may have any of it. */
export function seenIn(key: string, ...values: CellValue[]) {
  const store = seenCells(key);
  // An absence is removed before its cell gets hours: in between it holds those that stood below.
  store.write([...new Set([...store.read(), ...values.flatMap(({ kind, hours }) => (kind ? [kind, hours] : hours))])]);
  return store.read();
}

/** A cell's new value for the offline queue. A later one of the same cell takes its place while it waits. */
export function cellWrite(pid: number, month: TimesheetMonth, change: CellChange, reason?: string): WriteRequest {
  const { worker, day, value, before, seen } = change;
  const body = { area: month.area, site: month.site, date: day, worker_id: worker, reason, seen };
  const setAbsence = { path: changePath(pid, 'absence_day'), body: { ...body, kind: value.kind } };
  const setHours = { path: changePath(pid, 'cell'), body: { ...body, hours: value.hours } };
  const name = month.team.find(({ worker_id }) => worker_id === worker)?.name;
  return {
    kind: 'daily',
    label: `${wt('hg.pj_tab')} · ${name}, ${fmtD(day)}: ${cellText(value) || '—'}`,
    pid,
    key: `${sheetKey(pid, month)}${worker}:${day}`,
    href: `/puantaj.php?pid=${pid}&gun=1&date=${day}&area=${month.area}`,
    ops: value.kind
      ? [setAbsence, ...(before.hours ? [setHours] : [])]
      : [...(before.kind ? [setAbsence] : []), setHours],
  };
}

type Body = { worker_id: string; date: string; area: string; site?: string | null } & Partial<CellValue>;

/** The cell that these requests change, and whose timesheet it stands in. */
export function cellIn(ops: OfflineItem['ops']) {
  const bodies = ops.map(({ body }) => body as Body);
  const [{ worker_id: worker, date: day, area, site }] = bodies as [Body];
  const kind = bodies.find(body => body.kind)?.kind ?? '';
  return { worker, day, area, site, value: { kind, hours: bodies.at(-1)?.hours ?? 0 } };
}

export const cellItems = (items: readonly OfflineItem[], pid: number, place: Place) =>
  items.filter(({ key }) => key.startsWith(sheetKey(pid, place)));

/** The cells of the month that a write changes: its own one, or those of a day's record. */
function cellsOf(item: OfflineItem, pid: number, month: TimesheetMonth) {
  if (cellItems([item], pid, month).length) return [cellIn(item.ops)];
  const body = bodyIn({ ops: item.ops.slice(item.done) });
  if (!body || item.pid !== pid || body.area !== month.area || body.site !== (month.site ?? '')) return [];
  const { extra = {} } = (item.memo ?? {}) as Partial<DayMemo>;
  return month.team.flatMap(({ worker_id: worker }) => {
    const before = valueAt(month, worker, body.date);
    const hours = toNumber(body.work[worker]) + toNumber(extra[worker]);
    return hours || before.hours ? [{ worker, day: body.date, value: { ...before, hours } }] : [];
  });
}

export const cellsIn = (items: readonly OfflineItem[], pid: number, month: TimesheetMonth) =>
  items.flatMap(item => cellsOf(item, pid, month));

/** The month as it will be once these writes have gone out. */
export const withWrites = (items: readonly OfflineItem[], pid: number, month: TimesheetMonth): TimesheetMonth =>
  items.reduce(
    (all, item) =>
      cellsOf(item, pid, all).reduce((now, { worker, day, value }) => withValue(now, worker, day, value), all),
    month,
  );
