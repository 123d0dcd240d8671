import { useFocusEffect } from 'expo-router';
import { startTransition, useCallback, useEffect, useMemo, useRef, useSyncExternalStore } from 'react';
import { AppState } from 'react-native';
import { isSame } from '@/core/isSame';
import { useLeaveGuard } from '@/core/leaving';
import { flush, offline, QUEUED_MSG, removeItem, write } from '@/core/offline/queue';
import type { OfflineItem } from '@/core/offline/records';
import { api } from '@/core/server/client';
import { failureOf } from '@/core/server/failure';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { type Cells, type CellsHost, cellId, openCells } from './cells';
import { type CellChange, cellsIn, cellWrite, changePath, seenIn, withWrites } from './cellWrites';
import { noteChanges, noteHours, ownHours } from './ownHours';
import type { TimesheetChanges, TimesheetMonth, TimesheetReply } from './records';
import { cellText, elsewhereText } from './texts';
import { type View, valueAt, withValue } from './timesheetModel';
import type { Months, MonthsQuery } from './useMonths';
import { useReason } from './useReason';

/** What the user has chosen to see. An empty area leaves it to the server. */
export type Shown = { view: View; day: string; area: string };

/** An open timesheet, for its parts: a new one only when there is something else to see. */
export type Sheet = {
  pid: number;
  month: TimesheetMonth;
  view: View;
  /** The one that the panel below is about. */
  day: string;
  days: readonly string[];
  /** Cells that wait on the phone for a connection. */
  waiting: ReadonlySet<string>;
  /** Shows other days or another area; false when something typed has to stay. */
  show: (change: Partial<Shown>) => boolean;
  select: (day: string) => void;
  cells: Cells;
  canWrite: boolean;
  isWritable: (day: string) => boolean;
  /**
   * The newest month with everything typed, for papers and for changes that are worked out from it: a colleague may have
   * changed it. Fails with what the server doesn't take on these days.
   */
  settled: (days: readonly string[]) => Promise<TimesheetMonth>;
  /** The same, but it also fails when a colleague has changed hours that are shown: nobody approves what he hasn't seen. */
  asShown: (days: readonly string[]) => Promise<TimesheetMonth>;
  /** Sends a change after what was typed for its days, and shows what has become of them. */
  act: <Name extends Exclude<keyof TimesheetChanges, 'cell' | 'absence_day'>>(
    name: Name,
    body: TimesheetChanges[Name],
  ) => Promise<TimesheetReply>;
};

export type TimesheetOptions = {
  pid: number;
  query: MonthsQuery;
  load: () => Promise<Months>;
  /** With what the phone has still to send. */
  month: TimesheetMonth;
  days: readonly string[];
  /** What the phone has still to send. */
  waiting: readonly OfflineItem[];
  shown: Shown;
  onShow: (change: Partial<Shown>) => void;
};

/** After the last cell, before the month is loaded again: it is large, and there is mostly another cell. */
const PAUSE_MS = 1500;

/** So old, the month may lack what a colleague has entered. */
const OLD_MS = 60_000;

const same = <T>(data: T) => data;

export function useTimesheet({ pid, query, load, month, waiting, days, shown, onShow }: TimesheetOptions) {
  const { area, site, today, screen, can_write, can_approve } = month;
  const { question, withReason } = useReason();
  const sending = useRef(0);
  const reloading = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(reloading.current), []);
  const seenAt = useRef(0);
  useEffect(() => {
    seenAt.current = Date.now();
  }, [query.data]);
  const canWrite = !!screen?.write && !!can_write;
  const isApproved = (day: string) => month.days[day]?.status === 'approved';

  /** Whoever goes from cell to cell doesn't wait for what else shows the day. */
  function select(day: string) {
    if (day !== shown.day) startTransition(() => onShow({ day }));
  }

  /** Without a connection the one on the phone has to do. */
  async function loadNewest() {
    let held = query.data;
    const newest = await query.change(
      () => load().catch(() => null),
      (data, loaded) => (held = loaded ?? data),
    );
    return newest ?? held;
  }

  /** While a cell is typed there is time to see whether someone else has filled it in. */
  function refresh() {
    if (Date.now() - seenAt.current < OLD_MS) return;
    seenAt.current = Date.now();
    loadNewest();
  }

  function lockOf(day: string): string {
    if (day > today) return wt('hg.d1_future');
    return !canWrite || (isApproved(day) && !can_approve) ? wt('hg.k17_locked') : '';
  }

  async function send(change: CellChange): Promise<string> {
    const { worker, day, value, before } = change;
    // It may take the place of a write that still waits, and then has to replace what the server holds.
    const stored = query.data ? valueAt(query.data.month, worker, day) : before;
    const replaced = { hours: before.hours || stored.hours, kind: before.kind || stored.kind };
    const { key = '' } = cellWrite(pid, month, change);
    const seen = seenIn(key, stored, before, value);
    const writeWith = (reason?: string) => write(cellWrite(pid, month, { ...change, before: replaced, seen }, reason));
    const refused = offline.read().failed.filter(item => item.key === key);
    // At once, though the cells before it may still be on their way: where the connection is slow, it is kept on the phone.
    const first = isApproved(day) ? null : writeWith();
    first?.catch(() => {});
    clearTimeout(reloading.current);
    sending.current++;
    const settle = noteHours(ownHours(pid, month, day), worker, value);
    let hasArrived = false;
    try {
      const written = await query.change(
        () => withReason(!first, async reason => (reason || !first ? writeWith(reason) : first)),
        (data, sent) => (sent?.queued ? data : { ...data, month: withValue(data.month, worker, day, value) }),
      );
      for (const { id } of refused) await removeItem(id);
      if (written?.queued) return String(QUEUED_MSG);
      hasArrived = true;
    } catch (error) {
      // A colleague may have been faster: his hours show before they are replaced.
      if (failureOf(error).status === 400) query.reload();
      throw error;
    } finally {
      settle(hasArrived);
      sending.current--;
    }
    // The day itself may be new, and its kinds of work have other hours.
    if (!sending.current) reloading.current = setTimeout(query.reload, PAUSE_MS);
    const person = month.team.find(({ worker_id }) => worker_id === worker);
    const elsewhere = value.hours ? elsewhereText(month.xhours[person?.person_id ?? '']?.[day]) : '';
    return dotted(wt('common.saved'), elsewhere && `${person?.name}: ${elsewhere}`);
  }

  const workers = month.team.map(({ worker_id }) => worker_id);
  const host = useRef({} as CellsHost).current;
  Object.assign(host, { month, workers, days, select, refresh, lockOf, send } satisfies CellsHost);
  const cells = useMemo(() => openCells(`timesheet ${pid} ${area} ${site}`, host), [pid, area, site]);

  const isStuck = useSyncExternalStore(cells.typed.watch, cells.isStuck);
  useLeaveGuard(isStuck, { forget: cells.forget });
  useFocusEffect(
    useCallback(() => {
      cells.here.isOpen = true;
      // The system may end an app that isn't in front.
      const subscription = AppState.addEventListener('change', cells.saveAll);
      return () => {
        subscription.remove();
        cells.saveAll();
        cells.here.isOpen = false;
      };
    }, [cells]),
  );

  async function sendTyped(touched: readonly string[]) {
    cells.saveAll();
    await query.change(async () => {}, same);
    const wrong = cells.wrong(touched);
    if (wrong) throw new Error(`${cells.titleOf(wrong)}: ${cells.typed.read()[wrong]?.error}`);
  }

  async function settled(touched: readonly string[]) {
    await sendTyped(touched);
    return withWrites(offline.read().pending, pid, (await loadNewest())?.month ?? month);
  }

  const sheet = useMemo((): Sheet => {
    const { view, day } = shown;
    return {
      pid,
      month,
      view,
      day,
      days,
      select: cells.select,
      cells,
      canWrite,
      settled,
      waiting: new Set(cellsIn(waiting, pid, month).map(cell => cellId(cell.worker, cell.day))),
      isWritable: each => !lockOf(each),
      show(change) {
        if (!cells.saveAll()) return false;
        cells.hand.write('');
        onShow(change);
        return true;
      },
      async asShown(touched) {
        const typed = cells.typed.read();
        const valuesIn = (each: TimesheetMonth) =>
          each.team.flatMap(({ worker_id }) =>
            touched.map(date => !(cellId(worker_id, date) in typed) && cellText(valueAt(each, worker_id, date))),
          );
        const newest = await settled(touched);
        if (!isSame(valuesIn(newest), valuesIn(month))) throw new Error(t('Bu arada başkası kaydetti'));
        return newest;
      },
      async act(name, body) {
        await sendTyped('dates' in body ? body.dates : [body.date]);
        if (offline.read().pending.some(item => item.pid === pid)) await flush();
        const done = await query.change(
          async () => {
            const reply = await withReason(false, reason =>
              api<TimesheetReply>(changePath(pid, name), { area, site, ...body, reason }),
            );
            return { reply, loaded: await load().catch(() => null) };
          },
          (data, { loaded }) => loaded ?? data,
        );
        if (!done?.loaded) await query.reload();
        else if ('date' in body) noteChanges(pid, month, done.loaded.month, body);
        return done?.reply ?? {};
      },
    };
  }, [pid, month, shown, days, waiting, cells]);

  return { sheet, question };
}
