import { useEffect, useMemo, useRef, useSyncExternalStore } from 'react';
import { cacheEntry, cacheSet, inTime } from '@/core/data/cache';
import { type DataQuery, useData } from '@/core/data/useData';
import { addMonths, today } from '@/core/dates';
import { offline, onSent } from '@/core/offline/queue';
import { api } from '@/core/server/client';
import { failureOf } from '@/core/server/failure';
import { keep, kept } from '../day/useKept';
import { withWrites } from './cellWrites';
import { withOwn } from './ownHours';
import { readTimesheet, type TimesheetMonth } from './records';
import { mergeMonths, shownDays } from './timesheetModel';

/** `of` tells what was asked for: until the next answer the data is still that of the dates shown before. */
export type Months = { of: string; month: TimesheetMonth };

export type MonthsQuery = DataQuery<Months>;

const nameOf = (of: string) => `hours|${of}`;

const read = (of: string, replies: unknown[]): Months => ({ of, month: mergeMonths(replies.map(readTimesheet)) });

async function keptMonths(of: string) {
  const copy = await kept(nameOf(of));
  return copy?.reply ? { data: read(of, copy.reply as unknown[]), at: copy.at } : null;
}

/** The months that these days touch as one, with the cells that still wait to be sent. */
export function useMonths(pid: number, area: string, days: readonly string[]) {
  const months = [...new Set(days.map(day => day.slice(0, 7)))];
  const place = `${pid}|${area}`;
  const of = [place, ...months].join('|');
  const ask = (ym: string) => api(`/api/daily.php?a=puantaj&pid=${pid}&ym=${ym}&area=${area}`);

  async function load(): Promise<Months> {
    const at = Date.now();
    try {
      const replies = await Promise.all(months.map(ask));
      keep(nameOf(of), { reply: replies, at });
      return read(of, replies);
    } catch (error) {
      const { kind, status } = failureOf(error);
      if (status === 403) await keep(nameOf(of), { reply: null, at });
      if (['net', 'server'].includes(kind)) await begin();
      throw error;
    }
  }

  /**
   * Where there is no line, `useData` shows what lies under its key. Since the app was closed that is what the phone has
   * kept. What its user has entered since is in neither. A month that has just begun has the crew of the last one, so that its
   * first day can be filled in.
   */
  async function begin() {
    const month = today().slice(0, 7);
    const last = `${place}|${addMonths(`${month}-01`, -1).slice(0, 7)}`;
    for (const each of of === `${place}|${month}` ? [of, last] : [of]) {
      const copy = cacheEntry<Months>(nameOf(each)) ?? (await inTime(keptMonths(each)));
      if (!copy) continue;
      const all = months.flatMap(ym => shownDays('month', `${ym}-01`));
      return cacheSet(nameOf(of), { of, month: withOwn(copy.data.month, copy.at, pid, all) }, copy.at);
    }
  }

  const query: MonthsQuery = useData(load, [of], { focus: true, offline: nameOf(of) });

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

  // A cell whose new value was refused may have been changed by a colleague.
  const refused = useSyncExternalStore(offline.watch, () => offline.read().failed.length);
  const refusedBefore = useRef(refused);
  useEffect(() => {
    if (refused > refusedBefore.current) query.reload();
    refusedBefore.current = refused;
  }, [refused]);

  // A month that has begun since then is still empty: on its first morning hours can be entered without a line.
  const [heldPid, heldArea, ...known] = query.data?.of.split('|') ?? [];
  const isSheet = heldPid === String(pid) && heldArea === area;
  const isCurrent = isSheet && months.every(each => known.includes(each) || each > query.day.slice(0, 7));
  return { query, load, month, waiting, isCurrent };
}
