import { useEffect, useState } from 'react';
import type { DataQuery } from '@/core/data/useData';
import { ask, confirm, say } from '@/core/dialogs';
import { leave, useLeaveGuard } from '@/core/leaving';
import { useLive } from '@/core/liveStore';
import { numCheck } from '@/core/numbers';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { ownWork } from '@/core/session/ownWork';
import { t } from '@/core/texts';
import { shortHours } from '../../day/dayForm';
import type { DailyWeek, WeekBulkBody, WeekBulkReply } from '../records';
import { useIsTyped } from '../typed';
import { unheardGuard } from '../useUnheard';
import {
  asSeenIn,
  awayIn,
  cellNames,
  filled,
  gridOf,
  type Hours,
  leftAfter,
  overWeek,
  type Place,
  placeIn,
  sentIn,
  storedAt,
} from './rules';

const hoursOf = ownWork<Hours>({}, 'hours');

/** Chosen for these hours, or for those that are stored without one; null until then. */
const stageOf = ownWork<string | null>(null, 'stage');

/** Whose hours were typed into a week: they have to be in view again when their user comes back to it. */
const placeOf = ownWork<Partial<Place>>({}, 'hours place');

type Options = {
  pid: number;
  query: DataQuery<DailyWeek>;
  /** The newest week. */
  load: () => Promise<DailyWeek>;
  tell: (text: string) => void;
};

/** Hours of a crew that are typed into one week. */
export function useBulk({ pid, query, load, tell }: Options) {
  const week = query.data;
  const [chosen, choose] = useState<Partial<Place>>({});
  const placeOfTyped = placeOf(`${pid} ${week?.mon}`);
  const typedPlace = useLive(placeOfTyped);
  /** Of the last save: the next hours are mostly of the same. */
  const [lastStage, setLastStage] = useState('');
  const place = week && placeIn(week, { ...chosen, ...typedPlace });

  const table = `bulk ${pid} ${week?.mon} ${place?.area} ${place?.site}`;
  const typed = hoursOf(table);
  const hasHours = useIsTyped(typed);
  const ownStage = stageOf(table);
  const stage = useLive(ownStage) ?? lastStage;
  const isStageNew = stage !== '' && stage !== lastStage;
  const isTyped = hasHours || isStageNew;
  // It outlives the app together with the hours.
  useEffect(() => {
    if (hasHours && lastStage && ownStage.read() === null) ownStage.write(lastStage);
  }, [hasHours]);
  useEffect(() => {
    if (!place) return;
    if (isTyped) return placeOfTyped.write(place);
    // All weeks show what he was last at.
    if (placeOfTyped.read().area) choose(place);
    placeOfTyped.write({});
  }, [isTyped, placeOfTyped]);
  function drop() {
    typed.write({});
    ownStage.write(null);
  }
  useLeaveGuard(isTyped, unheardGuard(pid, week?.mon, drop));

  /** Also the same once more: the hours shown may be others than those it was saved for. */
  function setStage(next: string) {
    if (next === lastStage) setLastStage('');
    ownStage.write(next);
  }

  /** Leaves out what isn't to be sent. */
  function without(cells: readonly Hours[string][]) {
    const left = Object.entries(typed.read()).filter(([, cell]) => !cells.includes(cell));
    typed.write(Object.fromEntries(left));
  }

  /**
   * Others may have entered hours since the week was loaded: they stay, unless its user has seen them. Says whether he was
   * asked; null when he gives up.
   */
  async function settle(newest: DailyWeek, at: Place): Promise<boolean | null> {
    const { closed, taken } = overWeek(newest, at, typed.read());
    if (taken.length) {
      const names = cellNames(newest, taken);
      const lines = taken.map(
        ({ worker, date, hours }, i) =>
          `${names[i]}: ${shortHours(storedAt(newest, at, worker, date) ?? 0)} → ${shortHours(Number(hours))}`,
      );
      const answer = await ask<string | boolean>({
        title: t('Bu arada başkası kaydetti'),
        msg: lines.join('\n'),
        buttons: [
          { text: t('Vazgeç'), value: false, kind: 'secondary' },
          { text: t('Benimkini at'), value: 'drop', kind: 'secondary' },
          { text: t('Benimkini üzerine yaz'), value: 'send', kind: 'danger' },
        ],
      });
      if (!answer) return null;
      if (answer === 'drop') without(taken);
      else typed.write(asSeenIn(newest, at, typed.read()));
    }
    if (closed.length) {
      const lines = cellNames(week ?? newest, closed).map(
        (name, i) => `${name}: ${shortHours(Number(closed[i]?.hours))}`,
      );
      await say(wt('day.wp_skipped_t', { n: closed.length }), `${wt('day.bulk_locked')}\n${lines.join('\n')}`);
      without(closed);
    }
    return taken.length + closed.length > 0;
  }

  async function save() {
    if (!week || !place) return;
    const cells = Object.values(typed.read());
    const names = cellNames(week, cells);
    numCheck(cells.map(({ hours }, i) => [names[i] ?? '', hours]));
    // While he reads a question, others go on: the whole table is sent, so it has to be the newest.
    let agreed = '';
    for (;;) {
      const newest = await load();
      // He has gone on to another week, and finds this one's hours when he comes back.
      if (newest.mon !== week.mon) return;
      query.setData(newest);
      const wasAsked = await settle(newest, place);
      if (wasAsked === null) return;
      if (wasAsked) continue;
      if (!Object.keys(typed.read()).length && !isStageNew) return;
      const l = awayIn(newest, place, typed.read()).join(', ');
      if (l === agreed) return send(newest, place);
      if (!(await confirm(wt('day.w_title'), wt('day.w_abs_bulk', { l }), wt('day.save_anyway')))) return;
      agreed = l;
    }
  }

  async function send(newest: DailyWeek, at: Place) {
    const sent = sentIn(typed.read());
    typed.write(sent);
    const hours = gridOf(newest, at, sent);
    const body: WeekBulkBody = { ...at, mon: newest.mon, hours, stage };
    const reply = await query.change(() => api<WeekBulkReply>(`/api/daily.php?a=week_bulk&pid=${pid}`, body));
    typed.write(leftAfter(typed.read(), sent));
    setLastStage(stage);
    if (ownStage.read() === stage) ownStage.write(null);
    const saved = wt('day.bulk_saved', { n: reply?.rows ?? 0 });
    if (reply?.warning) say(saved, reply.warning);
    else tell(saved);
  }

  return {
    place,
    /** One table holds something at a time. */
    choose: (next: Partial<Place>) =>
      leave(isTyped ? [{ forget: drop }] : [], () => {
        placeOfTyped.write({});
        choose({ ...place, ...next });
      }),
    stage,
    setStage,
    isStageNew,
    typed,
    isTyped,
    drop,
    fill: () => week && place && typed.write(filled(typed.read(), week, place)),
    save,
  };
}

export type Bulk = ReturnType<typeof useBulk>;
