import { useEffect, useMemo, useSyncExternalStore } from 'react';
import { type DataQuery, useData } from '@/core/data/useData';
import { offline, onSent } from '@/core/offline/queue';
import { api } from '@/core/server/client';
import { withWaiting } from './cellWrites';
import { readTimesheet, type TimesheetMonth } from './records';
import { mergeMonths } from './timesheetModel';

/** `of` tells what was asked for: until the next answer the data is still that of the dates shown before. */
type Months = { of: string; month: TimesheetMonth };

export type MonthsQuery = DataQuery<Months>;

/** The months that these days touch as one, with the cells that still wait to be sent. */
export function useMonths(pid: number, area: string, days: readonly string[]) {
  const months = [...new Set(days.map(day => day.slice(0, 7)))];
  const of = [pid, area, ...months].join('|');
  const load = (ym: string) => api(`/api/daily.php?a=puantaj&pid=${pid}&ym=${ym}&area=${area}`).then(readTimesheet);
  const query: MonthsQuery = useData(
    async () => ({ of, month: mergeMonths(await Promise.all(months.map(load))) }),
    [of],
    { focus: true },
  );

  const waiting = useSyncExternalStore(offline.watch, () =>
    waitingFor(pid)
      .map(({ id }) => id)
      .join(),
  );
  const held = query.data?.month;
  const month = useMemo(() => held && withWaiting(pid, held, waitingFor(pid)), [held, waiting]);

  // What was entered without a connection has arrived.
  useEffect(
    () =>
      onSent(item => {
        query.setData(data => (data && { ...data, month: withWaiting(pid, data.month, [item]) }) as Months);
        if (!waitingFor(pid).length) query.reload();
      }),
    [pid],
  );

  return { query, month, isCurrent: query.data?.of === of };
}

const waitingFor = (project: number) => offline.read().pending.filter(({ pid }) => pid === project);
