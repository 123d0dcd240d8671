import { sum, toNumber } from '@/core/figures';
import { isSame } from '@/core/isSame';
import type { OfflineItem, OfflineOp } from '@/core/offline/records';
import { reuse } from '@/core/reuse';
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

/** How long someone worked, as the user has entered it in the timesheet. */
export type OwnHours = {
  worker: string;
  hours: number;
  /** The absence in the same cell; unknown where a change of the whole crew has brought the hours. */
  kind?: 'leave' | 'sick' | '';
  /** When he did. */
  at: number;
  /** When the server had it; not yet while it is on its way or waits. */
  sentAt?: number;
};

/** What the server has of a day. */
export type DayBase = {
  record: DayRecord;
  /** The user's write of it that waits or was refused. */
  waiting?: OfflineItem;
  list: DayPartList;
  /** Of the list, by part key. */
  parts: ReadonlyMap<string, DayPart>;
  /** When the server was asked for the record. */
  askedAt?: number;
  /** What the user has entered for this day in the timesheet. */
  hours?: readonly OwnHours[];
};

/** What a day held when its user saw it, and when that was. */
type Seen = { booked: Booked; at: number };

export type OwnDay = {
  form: DayForm;
  /** When the last of it was entered. */
  at?: number;
  seen?: Seen;
  /** The record that stood below when it was entered. */
  over: DayRecord;
  /** The stamp of the record that the user has seen. */
  stamp: string;
  /** What he has sent since then: when the record turns out to be one of these, nobody else has saved. */
  sent: Booked[];
  /** His last save. Whether the parts below have its percentages already is not known. */
  sentOps: readonly OfflineOp[];
  isDirty: boolean;
  /** All of it is being sent: whoever leaves now loses nothing. */
  isSending?: boolean;
};

/** `isNews`: someone else has saved the day since the user saw it. */
export type ShownDay = OwnDay & { isNews: boolean };

/** What a write of the day tells when it is found waiting. */
export type DayMemo = Pick<OwnDay, 'seen'> & {
  sent?: Booked[];
  /** By worker: hours that the timesheet adds to those of the write. */
  extra: Record<string, number>;
};

/** The hours of the day's other records that stand with these in one cell of the timesheet: those of extra work. */
export const extraHours = ({ busy, area, site }: DayRecord, pid: number): DayMemo['extra'] =>
  Object.fromEntries(
    Object.entries(busy).flatMap(([worker, others]) => {
      const isHere = (other: (typeof others)[0]) =>
        other.pid === pid && other.area === area && (other.site ?? '') === (site ?? '');
      const hours = sum(others.filter(isHere), ({ h }) => h);
      return hours ? [[worker, hours]] : [];
    }),
  );

export const stampOf = ({ day }: DayRecord) => day?.saved_at ?? '';

const seenIn = ({ record, askedAt = 0 }: DayBase): Seen => ({ booked: bookedIn(record), at: askedAt });

/** What someone builds on who has seen the record. */
export const belowOf = (base: DayBase) => ({ over: base.record, stamp: stampOf(base.record), seen: seenIn(base) });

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
  progressOf(itemsIn(ops).reverse(), ({ base_pct }) => toNumber(base_pct));

/** The way back from a write to what was entered. */
function enteredIn(waiting: OfflineItem, { record, parts }: DayBase, before: Booked[] = []) {
  const body = bodyIn(waiting);
  const { sent = [], seen } = (waiting.memo ?? {}) as Partial<DayMemo>;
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
  const earlier = [...before, ...sent];
  const at = Date.parse(waiting.at);
  return { form, at, seen, stamp, sent: body ? [...earlier, body] : earlier, sentOps: waiting.ops };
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
  const { record, waiting, parts, askedAt = 0, hours = [] } = base;
  const since = (time: number) => hours.filter(({ sentAt = Number.POSITIVE_INFINITY }) => sentAt > time);
  const isOwn = own !== null && (own.isDirty || own.over === record);
  const stored = { ...belowOf(base), sent: [], sentOps: [], isDirty: false };
  const entered: OwnDay | null = isOwn ? own : waiting ? { ...stored, ...enteredIn(waiting, base, own?.sent) } : null;
  const shown = entered ?? { ...stored, form: fromDay(record, parts) };
  const later = entered ? hours.filter(({ at }) => at > (entered.at ?? at)) : since(askedAt);
  const form = withHours(shown.form, later);

  const { seen, sent } = shown;
  const typed = since(seen?.at ?? 0);
  const mine = ownIn(record, typed);
  // Someone else may have set his hours back to what they were.
  const isBack = typed.some(({ worker, sentAt }) => sentAt && !mine.has(worker));
  const known = typed.length && seen && !isBack ? [...sent, seen.booked] : sent;
  const isNews = shown.stamp !== stampOf(record) && !known.some(body => isBooked(record, body, mine));
  return { ...shown, form: isNews ? form : withSplits(form, shown, base, mine, later), isNews };
}

/** Whose hours stand in the record as its user has entered them in the timesheet. */
function ownIn(record: DayRecord, entered: readonly OwnHours[]): ReadonlySet<string> {
  if (!entered.length) return new Set();
  const { work } = bookedIn(record);
  return new Set(entered.flatMap(({ worker, hours }) => (hours === (work[worker] ?? 0) ? worker : [])));
}

/**
 * Their hours may have been split over other work there. That counts for everyone whose work wasn't changed here, or was
 * before `later`.
 */
function withSplits(
  form: DayForm,
  own: OwnDay,
  { record, askedAt = 0 }: DayBase,
  workers: ReadonlySet<string>,
  later: readonly OwnHours[],
): DayForm {
  if (!workers.size || !own.seen) return form;
  const [before, now] = [formOf(own.seen.booked), formOf(bookedIn(record))];
  // The app itself puts everyone on parts that got ahead.
  const auto = new Set(form.items.flatMap(({ key, auto }) => (auto ? key : [])));
  const splitIn = ({ alloc }: DayForm, worker: string) =>
    Object.entries(alloc[worker] ?? {})
      .filter(([key]) => !auto.has(key))
      .sort();
  const replaced = new Set(later.flatMap(({ worker, sentAt }) => (sentAt && sentAt <= askedAt ? worker : [])));
  const next = copyOf(form);
  for (const worker of workers) {
    const split = now.alloc[worker];
    const isOlder = replaced.has(worker) || isSame(splitIn(own.form, worker), splitIn(before, worker));
    if (!split || !isOlder) continue;
    next.alloc[worker] = split;
    next.items.push(...now.items.filter(({ key }) => key in split && !next.items.some(item => item.key === key)));
  }
  return reuse(form, next);
}

/** The form with what was entered in the timesheet since. */
function withHours(form: DayForm, entered: readonly OwnHours[]): DayForm {
  const inOrder = [...entered].sort((a, b) => a.at - b.at);
  const latest = Object.entries(Object.fromEntries(inOrder.map(({ worker, hours }) => [worker, hours])));
  const changed = latest.filter(([worker, hours]) => hours !== (form.work[worker] ?? 0));
  if (!changed.length) return form;
  const next = copyOf(form);
  for (const [worker, hours] of changed) {
    if (hours) next.work[worker] = hours;
    else delete next.work[worker];
  }
  return reuse(form, settle(next));
}

/** Whether the server has exactly this of a day, but for the hours that its user has entered in the timesheet. */
const isBooked = (record: DayRecord, body: Booked, mine: ReadonlySet<string>) =>
  isSame(essence(formOf(bookedIn(record)), mine), essence(formOf(body), mine));

/** What a record keeps of a form, in an order of its own and without these workers. */
function essence({ items, work, alloc, note }: DayForm, others: ReadonlySet<string>) {
  const hours = Object.entries(work).filter(([worker, present]) => present && !others.has(worker));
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
