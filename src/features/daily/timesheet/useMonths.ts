import { useEffect, useMemo, useSyncExternalStore } from 'react';
import { cacheEntry, cacheSet } from '@/core/data/cache';
import { type DataQuery, useData } from '@/core/data/useData';
import { addMonths, today } from '@/core/dates';
import { offline, onSent } from '@/core/offline/queue';
import { api } from '@/core/server/client';
import { withWrites } from './cellWrites';
import { readTimesheet, type TimesheetMonth } from './records';
import { mergeMonths } from './timesheetModel';

/** `of` tells what was asked for: until the next answer the data is still that of the dates shown before. */
export type Months = { of: string; month: TimesheetMonth };

export type MonthsQuery = DataQuery<Months>;

/** The months that these days touch as one, with the cells that still wait to be sent. */
export function useMonths(pid: number, area: string, days: readonly string[]) {
  const months = [...new Set(days.map(day => day.slice(0, 7)))];
  const place = `${pid}|${area}`;
  const of = [place, ...months].join('|');
  const loadMonth = (ym: string) =>
    api(`/api/daily.php?a=puantaj&pid=${pid}&ym=${ym}&area=${area}`).then(readTimesheet);
  const load = async (): Promise<Months> => ({ of, month: mergeMonths(await Promise.all(months.map(loadMonth))) });
  const name = `hours|${of}`;

  /** A month that the phone has never had begins with the crew of the last one, so that its first day can be filled in. */
  function begin(error: unknown): never {
    const [first = ''] = months;
    const last = cacheEntry<Months>(`hours|${place}|${addMonths(`${first}-01`, -1).slice(0, 7)}`);
    if (last && !cacheEntry(name) && of === `${place}|${today().slice(0, 7)}`) cacheSet(name, last.data, last.at);
    throw error;
  }
  const query: MonthsQuery = useData(() => load().catch(begin), [of], { focus: true, offline: name });

  // The list is made anew with every request of the queue.
  const ids = useSyncExternalStore(offline.watch, () =>
    offline
      .read()
      .pending.map(({ id }) => id)
      .join(),
  );
  const waiting = useMemo(() => offline.read().pending, [ids]);
  const held = query.data?.month;
  const month = useMemo(() => held && withWrites(waiting, pid, held), [held, waiting]);

  // What was entered without a connection has arrived.
  useEffect(
    () =>
      onSent(item => {
        if (item.pid !== pid) return;
        query.setData(data => (data && { ...data, month: withWrites([item], pid, data.month) }) as Months);
        if (!offline.read().pending.some(each => each.pid === pid)) query.reload();
      }),
    [pid],
  );

  // A month that has begun since then is still empty: on its first morning hours can be entered without a line.
  const [heldPid, heldArea, ...known] = query.data?.of.split('|') ?? [];
  const isSheet = heldPid === String(pid) && heldArea === area;
  const isCurrent = isSheet && months.every(each => known.includes(each) || each > query.day.slice(0, 7));
  return { query, load, month, waiting, isCurrent };
}
