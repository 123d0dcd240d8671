import { n0 } from '@/core/figures';
import { isSame } from '@/core/isSame';
import type { OfflineItem, OfflineOp } from '@/core/offline/records';
import type { ProgressBody, ProgressItem } from '@/steel/records';
import {
  type Booked,
  bookedIn,
  copyOf,
  type DayForm,
  equalSplit,
  formOf,
  fromDay,
  partKey,
  settle,
  withSteps,
} from './dayForm';
import type { DayPart, DayPartList, DayRecord, DaySaveBody } from './records';

// What a user has entered for a day and the server doesn't have yet, whether he still writes or it waits to be sent, is
// laid over the record. It holds the whole day, so each save takes the place of the one before it.

/** What the server has of a day. */
export type DayBase = {
  record: DayRecord;
  /** The user's write of it that waits or was refused. */
  waiting?: OfflineItem;
  list: DayPartList;
  /** Of the list, by part key. */
  parts: ReadonlyMap<string, DayPart>;
};

export type OwnDay = {
  form: DayForm;
  /** The record that stood below when it was entered. */
  over: DayRecord;
  /** The stamp of the record that the user has seen. */
  stamp: string;
  /** What he has sent since then: when the record turns out to be one of these, nobody else has saved. */
  sent: Booked[];
  /** His last save. Whether the parts below have its percentages already is not known. */
  sentOps: readonly OfflineOp[];
  isDirty: boolean;
};

/** `isNews`: someone else has saved the day since the user saw it. */
export type ShownDay = OwnDay & { isNews: boolean };

export const stampOf = ({ day }: DayRecord) => day?.saved_at ?? '';

/** The day's own request, if it has one: progress can be saved without a crew. */
export const bodyIn = ({ ops }: Pick<OfflineItem, 'ops'>) =>
  ops.find(({ path }) => path.startsWith('/api/daily.php?a=save'))?.body as DaySaveBody | undefined;

const itemsIn = (ops: readonly OfflineOp[]) =>
  ops.flatMap(({ path, body }) => (path.startsWith('/api.php?action=steel_save_') ? (body as ProgressBody).items : []));

export const partOf = (item: ProgressItem) =>
  'group_id' in item ? `group:${item.group_id}` : `pos:${item.position_id}`;

function progressOf(items: readonly ProgressItem[], value: (item: ProgressItem) => number): DayForm['progress'] {
  const progress: DayForm['progress'] = {};
  for (const item of items) {
    const key = partOf(item);
    progress[key] = { ...progress[key], [item.step_key]: value(item) };
  }
  return progress;
}

/** The percentages in these requests, as a form holds them. */
export const progressIn = (ops: readonly OfflineOp[]) => progressOf(itemsIn(ops), ({ pct }) => pct);

/** What the parts stood at when these were entered. */
export const progressBefore = (ops: readonly OfflineOp[]) =>
  progressOf(itemsIn(ops).reverse(), ({ base_pct }) => n0(base_pct));

/** The way back from a write to what was entered. */
function enteredIn(waiting: OfflineItem, { record, parts }: DayBase, before: Booked[] = []) {
  const body = bodyIn(waiting);
  const progress = progressIn(waiting.ops);
  // Without a crew the day shows the parts as the server will: as those that got ahead.
  const progressed = Object.entries(progress).flatMap(([key, steps]) => {
    const part = parts.get(key);
    if (!part) return [];
    const { kind, id, label, type_key } = part;
    return [{ kind, id, label, type_key, steps: Object.keys(steps) }];
  });
  const shown = { ...record, progressed: [...record.progressed, ...progressed] };
  const form = { ...(body ? formOf(body) : fromDay(shown, parts)), progress };
  const stamp = body ? body.base_saved_at : stampOf(record);
  const earlier = [...before, ...((waiting.memo as Booked[] | undefined) ?? [])];
  return { form, stamp, sent: body ? [...earlier, body] : earlier, sentOps: waiting.ops };
}

/** Percentages that the parts have by now are no longer entered: later ones of a colleague would be set back to them. */
export function withoutArrived(own: OwnDay, { parts }: Pick<DayBase, 'parts'>): OwnDay {
  const progress = Object.entries(own.form.progress).map(([key, steps]) => {
    const left = Object.entries(steps).filter(([step, pct]) => pct !== parts.get(key)?.pct[step]);
    return [key, Object.fromEntries(left)];
  });
  return { ...own, form: { ...own.form, progress: Object.fromEntries(progress) }, sentOps: [] };
}

/** The day as the user sees it. What was saved on this screen counts until the record is loaded again. */
export function shownDay(base: DayBase, own: OwnDay | null): ShownDay {
  const { record, waiting, parts } = base;
  const isOwn = own !== null && (own.isDirty || own.over === record);
  const stored = { over: record, stamp: stampOf(record), sent: [], sentOps: [], isDirty: false };
  const shown: OwnDay = isOwn
    ? own
    : { ...stored, ...(waiting ? enteredIn(waiting, base, own?.sent) : { form: fromDay(record, parts) }) };
  const isNews = shown.stamp !== stampOf(record) && !shown.sent.some(body => isBooked(record, body));
  return { ...shown, isNews };
}

/** Whether the server has exactly this of a day. */
const isBooked = (record: DayRecord, body: Booked) => isSame(essence(formOf(bookedIn(record))), essence(formOf(body)));

/** What a record keeps of a form, in an order of its own. */
function essence({ items, work, alloc, note }: DayForm) {
  const hours = Object.entries(work).filter(([, present]) => present);
  const jobs = items.flatMap(({ key, steps, stage }) =>
    hours.flatMap(([worker]) => {
      const own = alloc[worker]?.[key];
      return own ? [[worker, own, key, [...steps].sort(), stage]] : [];
    }),
  );
  return [note.trim(), ...[...hours, ...jobs].map(line => JSON.stringify(line)).sort()];
}

/** Both entries in one: his hours for everyone whom the user has entered, and nothing that only one of them holds is lost. */
export function merge(theirs: DayForm, mine: DayForm): DayForm {
  const form = copyOf({ ...theirs, progress: mine.progress });
  for (const item of mine.items) {
    const known = form.items.find(({ key }) => key === item.key);
    if (known) withSteps(known, item.steps).stage ||= item.stage;
    else form.items.push({ ...item });
  }
  for (const [worker, hours] of Object.entries(mine.work)) {
    const own = mine.alloc[worker] ?? {};
    const others = Object.keys(form.alloc[worker] ?? {}).filter(key => !(key in own));
    form.work[worker] = hours;
    form.alloc[worker] = { ...own, ...Object.fromEntries(others.map(key => [key, 0])) };
    if (others.length) equalSplit(form, worker);
  }
  form.note = bothNotes(theirs.note.trim(), mine.note.trim());
  return settle(form);
}

function bothNotes(theirs: string, mine: string): string {
  if (theirs.includes(mine)) return theirs;
  return mine.includes(theirs) ? mine : `${theirs}\n${mine}`;
}

/** The parts as they will be once these requests have gone out: what is entered next starts from there. */
export const withWaiting = (list: DayPartList, ops: readonly OfflineOp[]) => withProgress(list, progressIn(ops));

export function withProgress(list: DayPartList, progress: DayForm['progress']): DayPartList {
  if (!Object.keys(progress).length) return list;
  const parts = list.parts.map(part => {
    const steps = progress[partKey(part)];
    return steps ? { ...part, pct: { ...part.pct, ...steps } } : part;
  });
  return { ...list, parts };
}
