import { fmtD } from '@/core/dates';
import type { OfflineItem, WriteRequest } from '@/core/offline/records';
import { wt } from '@/core/server/webDict';
import type { TimesheetChanges, TimesheetMonth } from './records';
import { cellText } from './texts';
import { type CellValue, withValue } from './timesheetModel';

export const changePath = (pid: number, name: keyof TimesheetChanges) => `/api/daily.php?a=${name}&pid=${pid}`;

const sheetKey = (pid: number, { area, site }: TimesheetMonth) => `puantaj:${pid}:${area}:${site ?? ''}:`;

export type CellChange = { worker: string; day: string; value: CellValue; before: CellValue };

/** A cell's new value for the offline queue. A later one of the same cell takes its place while it waits. */
export function cellWrite(pid: number, month: TimesheetMonth, change: CellChange, reason?: string): WriteRequest {
  const { worker, day, value, before } = change;
  const body = { area: month.area, site: month.site, date: day, worker_id: worker, reason };
  const setAbsence = { path: changePath(pid, 'absence_day'), body: { ...body, kind: value.kind } };
  const setHours = { path: changePath(pid, 'cell'), body: { ...body, hours: value.hours } };
  const name = month.team.find(({ worker_id }) => worker_id === worker)?.name;
  return {
    kind: 'daily',
    label: `${wt('hg.nav_puantaj')} · ${name}, ${fmtD(day)}: ${cellText(value) || '—'}`,
    pid,
    key: `${sheetKey(pid, month)}${worker}:${day}`,
    ops: value.kind
      ? [setAbsence, ...(before.hours ? [setHours] : [])]
      : [...(before.kind ? [setAbsence] : []), setHours],
  };
}

type Body = { worker_id: string; date: string } & Partial<CellValue>;

/** The cells of the month that these writes will change. */
export function cellsIn(items: readonly OfflineItem[], pid: number, month: TimesheetMonth) {
  const own = items.filter(({ key }) => key.startsWith(sheetKey(pid, month)));
  return own.map(({ ops }) => {
    const bodies = ops.map(({ body }) => body as Body);
    const [{ worker_id: worker, date: day }] = bodies as [Body];
    const kind = bodies.find(body => body.kind)?.kind ?? '';
    return { worker, day, value: { kind, hours: bodies.at(-1)?.hours ?? 0 } };
  });
}

/** The month as it will be once these writes have gone out. */
export const withWrites = (items: readonly OfflineItem[], pid: number, month: TimesheetMonth): TimesheetMonth =>
  cellsIn(items, pid, month).reduce((all, { worker, day, value }) => withValue(all, worker, day, value), month);
