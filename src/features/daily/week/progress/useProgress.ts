import { useEffect, useMemo, useState } from 'react';
import { useData } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { say } from '@/core/dialogs';
import { leave, useLeaveGuard } from '@/core/leaving';
import { useLive } from '@/core/liveStore';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { ownWork } from '@/core/session/ownWork';
import { refusalNotes, sendProgress } from '@/steel/progress';
import type { Area } from '@/steel/records';
import { partsByKey } from '../../day/dayForm';
import { readParts } from '../../day/records';
import type { DailyWeek } from '../records';
import { useIsTyped } from '../typed';
import { unheardGuard } from '../useUnheard';
import { changesOf, type Edits, notYetSaved, workDate } from './rules';

const MOST_SENT = 200;

const editsOf = ownWork<Edits>({}, 'progress');
/** For which it was typed: also when it is sent the next morning. */
const dayOf = ownWork('', 'progress day');
/** In which table, by week: it has to be in view again when its user comes back to it. */
const areaOf = ownWork<Area | ''>('', 'progress area');

/** Percentages that are typed into one week, for the parts of an area. `tell` says that they were saved. */
export function useProgress(pid: number, week: DailyWeek | null, tell: (text: string) => void) {
  const { shop, site } = week?.can_bulk ?? {};
  const [chosen, choose] = useState<Area>();
  const mon = week?.mon ?? '';
  const areaOfTyped = areaOf(`${pid} ${mon}`);
  const area = useLive(areaOfTyped) || chosen || (site && !shop ? 'site' : 'shop');
  const [picked, setPicked] = useState({ mon, date: '' });

  const of = week ? `${pid} ${area}` : '';
  const query = useData(
    async () => ({ of, list: of ? readParts(await api(`/api/daily.php?a=parts&pid=${pid}&area=${area}`)) : null }),
    [of],
    { key: `week parts ${of}` },
  );
  const list = query.data?.of === of ? query.data.list : null;
  const parts = useMemo(() => partsByKey(list), [list]);
  // Whoever loads the week anew wants this too.
  useEffect(() => {
    if (query.err) query.reload();
  }, [week]);

  const edits = editsOf(`progress ${mon} ${of}`);
  useEffect(() => {
    if (list) edits.write(notYetSaved(parts, edits.read()));
  }, [list]);
  const isTyped = useIsTyped(edits);

  const day = dayOf(`${mon} ${of}`);
  const typedFor = useLive(day);
  const date = (picked.mon === mon && picked.date) || typedFor || (week ? workDate(week) : '');
  useEffect(() => day.write(isTyped ? date : ''), [day, isTyped, date]);
  useEffect(() => {
    if (isTyped) return areaOfTyped.write(area);
    // All weeks show what he was last at.
    if (areaOfTyped.read()) choose(area);
    areaOfTyped.write('');
  }, [isTyped, areaOfTyped]);

  const drop = () => edits.write({});
  const question = { title: wt('day.leave_t'), msg: wt('day.wp_leave'), yes: wt('day.leave_ok') };
  useLeaveGuard(isTyped, { question, ...unheardGuard(pid, mon, drop) });

  /** How many values would go back: that takes a reason. */
  const [lowered, setLowered] = useState(0);

  /** What is refused stays, over the values that the server has by then. */
  async function send(reason?: string) {
    const sent = edits.read();
    const { items } = changesOf(parts, sent, date, reason);
    const sending = query.change(() => sendProgress(pid, items, 'week', MOST_SENT));
    // Some of it may have got through.
    const left = await sending.catch(error => query.reload().then(() => Promise.reject(error)));
    if (!left) return;
    setLowered(0);
    const known = Object.entries(edits.read()).map(([id, { old, ...edit }]) => [
      id,
      id in sent ? edit : { ...edit, old },
    ]);
    edits.write(Object.fromEntries(known));
    const saved = items.length - left.n;
    if (saved > 0) tell(wt('day.wp_saved', { n: saved, d: fmtD(date) }));
    if (left.n) say(wt('day.wp_skipped_t', { n: left.n }), [wt('day.wp_skipped_q'), ...refusalNotes(left)].join('\n'));
  }

  function save() {
    const back = changesOf(parts, edits.read(), date).lowered;
    return back ? setLowered(back) : send();
  }

  return {
    area,
    /** One table holds something at a time. */
    setArea: (next: Area) =>
      next !== area &&
      leave(isTyped ? [{ question, forget: drop }] : [], () => {
        areaOfTyped.write('');
        choose(next);
      }),
    date,
    setDate: (next: string) => setPicked({ mon, date: next }),
    query: { ...query, data: list },
    edits,
    isTyped,
    drop,
    canEdit: list?.can_progress === true && date !== '',
    save,
    send,
    lowered,
    keep: () => setLowered(0),
  };
}

export type Progress = ReturnType<typeof useProgress>;
