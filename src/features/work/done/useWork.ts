import { useEffect, useMemo, useRef, useState } from 'react';
import { cacheSet } from '@/core/data/cache';
import { useData } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { leave, useLeaveGuard } from '@/core/leaving';
import { useLive } from '@/core/liveStore';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import type { SiteHref } from '@/shell/nav/records';
import { loadPieces } from '@/steel/pieces';
import { refusalNotes } from '@/steel/progress';
import { firstNames } from '../names';
import { barredIn, type StepSave, savedState, type WorkChange, workChanges, workRestoreBatch } from '../units/changes';
import { readWorkDone } from '../units/records';
import { inListOrder } from '../units/rows';
import { createWorkQueue, type WorkOutcome, withWaiting } from '../units/saveQueue';

/** The work of an area on a day, and the saving of what is ticked off. */
export function useWork(pid: number, area: string, date: string) {
  const query = useData(
    () =>
      loadPieces(
        pid,
        async () => inListOrder(readWorkDone(await api(`/api/work.php?a=get&pid=${pid}&area=${area}&date=${date}`))),
        ({ units, cols }, { key, step }) => {
          const unit = cols.some(column => column.key === step) && units.find(each => each.key === key);
          return unit ? { pct: unit.pct[step] ?? 0, units: unit.up[step] ?? [] } : undefined;
        },
      ),
    [pid, area, date],
    // Whichever day it was loaded for: the parts are the same.
    { focus: true, offline: `work|${pid}|${area}` },
  );
  // To ticks that wait the shell leads without an area: offline, to the one that was on screen.
  useEffect(() => {
    if (area && query.data) cacheSet(`work|${pid}|`, query.data, query.at);
  }, [query.data]);
  const [message, setMessage] = useState('');
  /** The shipping that the message is about. */
  const [next, setNext] = useState<SiteHref>();
  const [undoable, setUndoable] = useState<readonly StepSave[]>([]);
  /** Another number: whoever shows more of a part than its card reads it again. */
  const [version, setVersion] = useState(0);

  const latest = useRef({ query, date });
  latest.current = { query, date };
  const queue = useMemo(
    () =>
      createWorkQueue({
        pid,
        get: () => latest.current.query.data,
        day: () => latest.current.date,
        change: (request, take) => latest.current.query.change(request, take),
        reload: () => latest.current.query.reload(),
        onDone: report,
      }),
    [pid],
  );
  const waiting = useLive(queue.state);
  const { jobs, error } = waiting;
  const isSaving = jobs.length > 0 && !error;
  const shown = useMemo(() => query.data && withWaiting(query.data, waiting), [query.data, waiting]);
  const leaveScreen = useLeaveGuard(isSaving, { isSaved: queue.isSaved });

  function report({ job, refused, refusal, pending }: WorkOutcome) {
    const isWhole = !refusal && !refused.n;
    setVersion(count => count + 1);
    setUndoable(isWhole && !job.isUndo ? job.saves : []);
    setMessage(
      !isWhole ? '' : pending ? wt('hg.pending_sent', { n: pending }) : wt(job.isUndo ? 'hg.undone' : 'common.saved'),
    );
    if (refusal) say(t('İşlem tamamlanamadı'), refusal);
    else if (refused.n) say(wt('hg.skip_t', { n: refused.n }), refusalNotes(refused).join('\n\n'));
  }

  /** Meanwhile somebody has cancelled these parts, or put them on a truck. */
  function tellBarred(steps: readonly Pick<WorkChange, 'key'>[]) {
    const names = new Map(query.data?.units.map(({ key, no }) => [key, no]));
    say(wt('hg.skip_t', { n: steps.length }), firstNames([...new Set(steps.map(({ key }) => names.get(key) ?? key))]));
  }

  function begin() {
    setMessage('');
    setNext(undefined);
    setUndoable([]);
  }

  /** Loads all again, and what is open of a part. */
  function refresh() {
    setVersion(count => count + 1);
    return query.refresh();
  }

  return {
    pid,
    date,
    refresh,
    query: { ...query, data: shown },
    /** What has become of the last presses. */
    note: error
      ? `${t('Henüz kaydedilmedi: {n}.', { n: jobs.length })} ${error}`
      : isSaving
        ? wt('hg.wl_saving')
        : message,
    next,
    tell(text: string, href?: SiteHref) {
      setMessage(text);
      setNext(href);
    },
    version,
    isSaving,
    hasFailed: !!error,
    retry: queue.retry,
    /** Gives up what isn't saved, after a question. What was stored of it shows. */
    discard: () => leave([{ forget: queue.forget }], refresh),
    leave: leaveScreen,
    canUndo: undoable.length > 0 && !jobs.length,
    save(changes: readonly WorkChange[]) {
      begin();
      const seen = changes.flatMap(change => change.seen ?? []);
      const isNews = queue.enqueue(date, data => workChanges(data, changes, date), seen);
      const barred = query.data ? barredIn(query.data, changes) : [];
      if (barred.length) tellBarred(barred);
      // The others stand there already.
      if (!isNews && changes.length > barred.length) setMessage(wt('common.saved'));
    },
    undo() {
      begin();
      const before = undoable.map(({ undo }) => undo);
      // What waited overnight was entered for another day.
      const day = undoable[0]?.item.work_date ?? date;
      const isNews = queue.enqueue(day, data => workRestoreBatch(data, before, day), undoable.map(savedState), true);
      if (!isNews) tellBarred(before);
    },
  };
}

export type Work = ReturnType<typeof useWork>;
