import { useFocusEffect } from 'expo-router';
import { useCallback, useMemo, useRef, useState, useSyncExternalStore } from 'react';
import { useLeaveGuard } from '@/core/leaving';
import { flush, offline, QUEUED_MSG, removeItem, write } from '@/core/offline/queue';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { type Cells, type CellsHost, openCells } from './cells';
import { type CellChange, cellWrite, changePath } from './cellWrites';
import type { TimesheetChanges, TimesheetMonth, TimesheetReply } from './records';
import { elsewhereText } from './texts';
import { type View, withValue } from './timesheetModel';
import type { MonthsQuery } from './useMonths';

/** What the user has chosen to see. An empty area leaves it to the server. */
export type Shown = { view: View; day: string; area: string };

/** An open timesheet, for its parts. */
export type Sheet = {
  pid: number;
  month: TimesheetMonth;
  view: View;
  /** The one that the panel below is about. */
  day: string;
  days: readonly string[];
  /** Shows other days or another area, unless something typed has to stay. */
  show: (change: Partial<Shown>) => void;
  select: (day: string) => void;
  cells: Cells;
  canWrite: boolean;
  isWritable: (day: string) => boolean;
  /** The month once everything typed has gone out; fails with what the server doesn't take. */
  settled: (days: readonly string[]) => Promise<TimesheetMonth>;
  /** Sends a change of these days after what was typed, and shows what has become of them. */
  act: <Name extends Exclude<keyof TimesheetChanges, 'cell' | 'absence_day'>>(
    name: Name,
    body: TimesheetChanges[Name],
  ) => Promise<TimesheetReply>;
};

export type TimesheetOptions = {
  pid: number;
  query: MonthsQuery;
  month: TimesheetMonth;
  days: readonly string[];
  shown: Shown;
  onShow: (change: Partial<Shown>) => void;
};

/** A question why an approved day is changed. */
type Question = { answer: (reason: string) => void };

const same = <T>(data: T) => data;

export function useTimesheet({ pid, query, month, days, shown, onShow }: TimesheetOptions) {
  const { area, site, today, screen, can_write, can_approve } = month;
  const [question, setQuestion] = useState<Question | null>(null);
  const sending = useRef(0);
  const canWrite = !!screen?.write && !!can_write;
  const isApproved = (day: string) => month.days[day]?.status === 'approved';
  const select = (day: string) => onShow({ day });

  function lockOf(day: string): string {
    if (day > today) return wt('hg.d1_future');
    return !canWrite || (isApproved(day) && !can_approve) ? wt('hg.k17_locked') : '';
  }

  const askReason = () =>
    new Promise<string>(resolve => {
      function answer(reason: string) {
        setQuestion(null);
        resolve(reason);
      }
      setQuestion({ answer });
    });

  /** The server takes a change of an approved day only with a reason, and says so if the app doesn't know yet. */
  async function withReason<R>(isNeeded: boolean, send: (reason?: string) => Promise<R>): Promise<R> {
    if (!isNeeded) {
      try {
        return await send();
      } catch (error) {
        if ((error as { status?: number }).status !== 409) throw error;
      }
    }
    const reason = await askReason();
    if (!reason) throw new Error(wt('common.cancel'));
    return send(reason);
  }

  async function sendCell(change: CellChange): Promise<string> {
    const { worker, day, value } = change;
    const writing = cellWrite(pid, month, change);
    const refused = offline.read().failed.filter(({ key }) => key === writing.key);
    sending.current++;
    try {
      const written = await query.change(
        () => withReason(isApproved(day), reason => write(cellWrite(pid, month, change, reason))),
        data => ({ ...data, month: withValue(data.month, worker, day, value) }),
      );
      for (const { id } of refused) await removeItem(id);
      if (written?.queued) return String(QUEUED_MSG);
    } finally {
      sending.current--;
    }
    // The day itself may be new, and its kinds of work have other hours.
    if (!sending.current) query.reload();
    const person = month.team.find(({ worker_id }) => worker_id === worker);
    const elsewhere = value.hours ? elsewhereText(month.xhours[person?.person_id ?? '']?.[day]) : '';
    return [wt('common.saved'), elsewhere && `${person?.name}: ${elsewhere}`].filter(Boolean).join(' · ');
  }

  const workers = month.team.map(({ worker_id }) => worker_id);
  const host = useRef({} as CellsHost).current;
  Object.assign(host, { month, workers, days, select, lockOf, send: sendCell } satisfies CellsHost);
  const cells = useMemo(() => openCells(`timesheet ${pid} ${area} ${site}`, host), [pid, area, site]);
  const { typed, here } = cells;

  const isStuck = useSyncExternalStore(typed.watch, cells.isStuck);
  useLeaveGuard(isStuck, { forget: cells.forget });
  useFocusEffect(
    useCallback(() => {
      here.isOpen = true;
      return () => {
        cells.saveAll();
        here.isOpen = false;
      };
    }, [cells]),
  );

  async function settled(touched: readonly string[]) {
    cells.saveAll();
    await query.change(async () => {}, same);
    const wrong = cells.wrong(touched);
    if (wrong) throw new Error(`${cells.titleOf(wrong)}: ${typed.read()[wrong]?.error}`);
    return host.month;
  }

  const sheet: Sheet = {
    ...{ pid, month, view: shown.view, day: shown.day, days, select, cells, canWrite, settled },
    isWritable: day => !lockOf(day),
    show(change) {
      if (!cells.saveAll()) return;
      cells.hand.write('');
      onShow(change);
    },
    async act(name, body) {
      await settled('dates' in body ? body.dates : [body.date]);
      if (offline.read().pending.some(item => item.pid === pid)) await flush();
      const reply = await query.change(() =>
        withReason(false, reason => api<TimesheetReply>(changePath(pid, name), { area, site, ...body, reason })),
      );
      return reply ?? {};
    },
  };
  return { sheet, question };
}
