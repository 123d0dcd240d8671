import { fmtD } from '@/core/dates';
import { confirm, say } from '@/core/dialogs';
import { sum, toNumber } from '@/core/figures';
import { newKey } from '@/core/newKey';
import type { OfflineOp, WriteRequest } from '@/core/offline/records';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { progressItem, progressOps, refusalNotes, refusedBy } from '@/steel/progress';
import type { ProgressItem, ProgressSaveReply } from '@/steel/records';
import { allocSum, crewOf, type DayForm, isOver, partsByKey, recordName, shortHours, totalsOf } from './dayForm';
import {
  belowOf,
  type DayBase,
  type DayMemo,
  extraHours,
  type OwnDay,
  partOf,
  progressBefore,
  progressIn,
  stampOf,
  withProgress,
} from './ownDay';
import type { DayRecord, DaySaveBody, DaySaveReply } from './records';

/** Names a record for the queue: a day has several. */
export const recordKey = (pid: number, { date, area, site }: DayRecord, sub: string) =>
  ['daily', pid, date, area, site, sub].filter(Boolean).join(':');

const recordText = (record: DayRecord) => `${fmtD(record.date)} · ${recordName(record)}`;

type Entered = Pick<OwnDay, 'form' | 'sentOps'> & Partial<Pick<OwnDay, 'sent'>>;

type Answer = { isSure: boolean; clear?: boolean };

const NO: Answer = { isSure: false };

/** What has to be put right or answered before a day can be saved. */
export async function questions(base: DayBase, own: Entered, isOverwrite: boolean): Promise<Answer> {
  const { form } = own;
  const { record } = base;
  const { people, hours, unsplit, idle } = totalsOf(form);
  const names = new Map(crewOf(record, form).map(({ worker_id, name }) => [worker_id, name]));
  const nameOf = (worker: string) => names.get(worker) ?? worker;

  const over = Object.keys(form.work).find(worker => isOver(form, worker));
  if (over) {
    const [a, b] = [shortHours(allocSum(form, over)), shortHours(form.work[over] ?? 0)];
    await say(wt('day.split_t'), wt('day.mismatch', { n: nameOf(over), a, b }));
    return NO;
  }
  // Hours that wait for signal, or may have arrived, are emptied like stored ones.
  const stored = record.day ? record.worker_hours : own.sent?.at(-1)?.work;
  const before = sum(Object.values(stored ?? {}), toNumber);
  if (!people && !progressOf(base, own).flat().length && !record.day && !before) {
    await say(wt('day.save'), wt(form.items.length ? 'day.pick_crew' : 'day.nothing'));
    return NO;
  }
  if (!people && before > 0.01) {
    const isSure = await confirm(
      wt('day.clear_t'),
      wt('day.clear_q', { h: shortHours(before) }),
      wt('day.clear_do'),
      true,
    );
    return { isSure, clear: true };
  }
  if (!isOverwrite && people && (idle.length || unsplit > 0.01)) {
    const text = form.items.length
      ? wt('day.unsplit_q', { n: idle.map(nameOf).join(', ') || '—', h: shortHours(unsplit) })
      : wt('day.unsplit_q0', { h: shortHours(hours) });
    return { isSure: await confirm(wt('day.unsplit_q_t'), text, wt('day.save_anyway')) };
  }
  return { isSure: true };
}

/** The percentages that differ from the parts' own. */
export const progressItems = (
  { record, parts }: Pick<DayBase, 'record' | 'parts'>,
  { progress }: Pick<DayForm, 'progress'>,
): ProgressItem[] =>
  Object.entries(progress).flatMap(([key, steps]) => {
    const part = parts.get(key);
    return Object.entries(steps).flatMap(([step_key, pct]) => {
      const old = toNumber(part?.pct[step_key]);
      return part && pct !== old ? [progressItem(part, { step_key, pct, old }, { work_date: record.date })] : [];
    });
  });

const stepOf = (item: ProgressItem) => `${partOf(item)} ${item.step_key}`;

/**
 * A save before this one may or may not have arrived. Where a step has changed again, its percentage goes first and the
 * new one builds on it: so it replaces the user's own value, and nobody else's. The second list holds every step.
 */
function progressOf({ record, list }: DayBase, { form, sentOps }: Entered): ProgressItem[][] {
  const sent = progressIn(sentOps);
  const old = progressBefore(sentOps);
  const progress = { ...form.progress };
  for (const [key, steps] of Object.entries(old)) progress[key] = { ...steps, ...progress[key] };
  const above = (values: DayForm['progress']) => ({ record, parts: partsByKey(withProgress(list, values)) });
  const before = progressItems(above(old), { progress: sent });
  const now = progressItems(above(sent), { progress });
  const changed = new Set(now.map(stepOf));
  return [
    before.filter(item => changed.has(stepOf(item))),
    [...before.filter(item => !changed.has(stepOf(item))), ...now],
  ];
}

/** The whole day in one write: it takes the place of an earlier one that still waits. */
export function writeOf(pid: number, sub: string, base: DayBase, own: Entered, clear?: boolean): WriteRequest {
  const { form } = own;
  const { record } = base;
  const { date, area, site } = record;
  const hasDay = Object.keys(form.work).length > 0 || !!record.day || clear === true;
  const body = bodyOf(record, sub, form);
  const save: OfflineOp = { path: `/api/daily.php?a=save&pid=${pid}`, body: clear ? { ...body, clear } : body };
  return {
    kind: 'daily',
    label: `${wt(hasDay ? 'day.title' : 'day.p_saved')} · ${recordText(record)}`,
    pid,
    ops: [...(hasDay ? [save] : []), ...progressOf(base, own).flatMap(items => progressOps(pid, items, 'daily'))],
    key: recordKey(pid, record, sub),
    href: `/daily_work.php?pid=${pid}#/kayit/${date}/${area}/${site ?? ''}/${sub}`,
    memo: { sent: own.sent, seen: belowOf(base).seen, extra: extraHours(record, pid) } satisfies DayMemo,
  };
}

export function bodyOf(record: DayRecord, sub: string, { items, work, alloc, note }: DayForm): DaySaveBody {
  const { date, area, site } = record;
  const body = {
    date,
    area,
    sub,
    site: site ?? '',
    items: items.map(({ kind, id, label, type_key, steps, stage }) => ({ kind, id, label, type_key, steps, stage })),
    alloc: Object.entries(alloc).flatMap(([worker_id, own]) =>
      items.flatMap(({ key }, item) => {
        const hours = own[key] ?? 0;
        return hours > 0 ? [{ worker_id, item, hours }] : [];
      }),
    ),
    work,
    note,
    base_saved_at: stampOf(record),
  };
  return { ...body, client_key: newKey('daily record', body) };
}

/** Says which percentages of a day that was saved the server didn't take. */
export function tellRefused(ops: readonly OfflineOp[], results: readonly unknown[]) {
  // A step that was sent twice is in the last request of its kind.
  const answers = new Map(ops.map(({ path }, i) => [path, results[i]]));
  const left = refusedBy([...answers.values()] as ProgressSaveReply[]);
  if (left.n) say(wt('day.wp_skipped_t', { n: left.n }), [wt('day.wp_skipped_q'), ...refusalNotes(left)].join('\n'));
  return left;
}

/** What the footer says of a saved day. */
export function savedText({ hours, people, unsplit, warning, warns }: DaySaveReply, hasConflicts: boolean): string {
  const names = new Set(warns.map(({ name, label }) => name || label).filter(Boolean));
  return dotted(
    wt('day.saved2', { h: shortHours(hours), n: people }),
    hasConflicts && wt('day.p_conflict'),
    toNumber(unsplit) > 0.01 && `${wt('day.unsplit')} ${shortHours(toNumber(unsplit))}`,
    warning,
    names.size > 0 && wt('day.w_saved', { l: [...names].join(', ') }),
  );
}
