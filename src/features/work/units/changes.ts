import type { Figure } from '@/core/data/reader';
import { toNumber } from '@/core/figures';
import { groupedBy } from '@/core/groupedBy';
import { progressItem } from '@/steel/progress';
import type { ProgressItem } from '@/steel/records';
import type { PieceProgressItem, WorkUnit } from '@/steel/workRecords';
import { meanOfPieces } from '@/steel/workSteps';
import { DONE, pieceList, workMany, workPct, workSiteOpen, workUnits } from './model';
import type { WorkDoneData } from './records';

/** How far a step of a part is, with the values of its pieces where they are told apart. */
export type StepState = { key: string; sk: string; pct: number; up: readonly Figure[] | null };

/**
 * A new value for a step of a part, or of some of its pieces. Without `ks` it is for all that may be changed. `seen` is
 * what the user had before him, where the list may have been loaded again since.
 */
export type WorkChange = { key: string; sk: string; ks?: readonly number[] | null; v: number; seen?: StepState };

/**
 * The saving of one step of one part. It holds what the user saw when he pressed and what he wants, so it can be sent
 * again at any time: the server refuses it where a colleague was faster, and nothing is counted twice.
 */
export type StepSave = {
  item: ProgressItem;
  pieces: PieceProgressItem | null;
  /** What the step had before. */
  undo: StepState;
};

export const stateOf = (unit: WorkUnit, sk: string): StepState => {
  return { key: unit.key, sk, pct: workPct(unit, sk), up: pieceList(unit, sk) };
};

/** What the step has once this is saved. */
export const savedState = ({ item, pieces, undo }: StepSave): StepState => {
  return { ...undo, pct: item.pct, up: pieces?.pcts ?? null };
};

const isSameList = (a: readonly Figure[] | null, b: readonly Figure[] | null) =>
  a === b || (a?.length === b?.length && !!a?.every((pct, i) => toNumber(pct) === toNumber(b?.[i])));

function stepSave({ chk }: WorkDoneData, unit: WorkUnit, sk: string, pct: number, up: number[] | null, date: string) {
  const { key } = unit;
  const old = workPct(unit, sk);
  const prev = workUnits(unit).map(piece => workPct(unit, sk, piece));
  // The server sends a finished piece to its check.
  const isDue = chk.includes(sk) && prev.some((before, i) => before < DONE && (up?.[i] ?? pct) >= DONE);
  return {
    item: progressItem(unit, { step_key: sk, pct, old }, { work_date: date }),
    pieces: up || unit.up[sk] || isDue ? { key, step: sk, pcts: up, group_pct: pct, prev, date } : null,
    undo: stateOf(unit, sk),
  };
}

function withState(unit: WorkUnit, { sk, pct, up }: StepState): WorkUnit {
  const { [sk]: _, ...others } = unit.up;
  return { ...unit, pct: { ...unit.pct, [sk]: pct }, up: up ? { ...others, [sk]: [...up] } : others };
}

/** The data with steps as they were or will be. All other parts stay the same objects, so only the changed cards are drawn. */
export function withStates(data: WorkDoneData, states: readonly StepState[]): WorkDoneData {
  if (!states.length) return data;
  const byPart = groupedBy(states, ({ key }) => key);
  return { ...data, units: data.units.map(unit => byPart.get(unit.key)?.reduce(withState, unit) ?? unit) };
}

/** The data as it is once these are saved. */
export const withSaves = (data: WorkDoneData, saves: readonly StepSave[]) => withStates(data, saves.map(savedState));

/** What each of the pieces has; `n` is 1 for a part that is followed as a whole. */
const eachOf = ({ pct, up }: StepState, n: number) =>
  up?.length === n ? up.map(toNumber) : Array<number>(n).fill(pct);

const differ = (a = 0, b = 0) => Math.abs(a - b) >= 0.005;

/**
 * The same change of a part that others have changed since: of its pieces only those count that the user has changed, the
 * others stay as they stand now. Undefined where somebody else has been at one of his.
 */
export function laidOver(unit: WorkUnit, save: StepSave): StepSave | undefined {
  const { item, pieces, undo } = save;
  const { key, sk } = undo;
  const old = workPct(unit, sk);
  const now = workUnits(unit).map(piece => workPct(unit, sk, piece));
  const [before, wanted] = [undo, savedState(save)].map(state => eachOf(state, now.length)) as [number[], number[]];
  const isLike = (each: number[]) => now.every((pct, i) => !differ(pct, each[i]));
  // The part's own value may have been stored, and only its pieces not.
  const isHalf = !differ(old, item.pct) && !pieceList(unit, sk);
  if (isHalf || isLike(wanted) || (isLike(before) && !differ(old, undo.pct))) return save;

  const isMine = (i: number) => differ(wanted[i], before[i]);
  if (now.some((pct, i) => isMine(i) && differ(pct, before[i]) && differ(pct, wanted[i]))) return undefined;
  const each = now.map((pct, i) => (isMine(i) ? (wanted[i] ?? pct) : pct));
  // After a lost answer his own values may be there.
  const prev = now.map((pct, i) => (isMine(i) ? (before[i] ?? pct) : pct));
  const pct = meanOfPieces(each);
  const pcts = pieces?.pcts || each.some(value => differ(value, each[0])) ? each : null;
  const { work_date: date } = item;
  return {
    item: progressItem(unit, { step_key: sk, pct, old }, { work_date: date }),
    pieces: pieces || unit.up[sk] ? { key, step: sk, pcts, group_pct: pct, prev, date } : null,
    undo: { key, sk, pct: meanOfPieces(prev), up: prev.length > 1 ? prev : null },
  };
}

/** Whether the part stands at what was wanted. */
export function isStored(unit: WorkUnit | undefined, { item, pieces, undo: { sk } }: StepSave): boolean {
  const isSamePct = Math.abs(toNumber(unit?.pct[sk]) - item.pct) < 0.005;
  return !!unit && isSamePct && isSameList(pieceList(unit, sk), pieces?.pcts ?? null);
}

const mayEnter = ({ can, lock }: WorkDoneData, unit: WorkUnit, sk: string) =>
  can.write && !unit.cancelled && !unit.off.includes(sk) && !lock.includes(sk);

/** The pieces that a change is for, without those that the area has no work on. */
function piecesFor({ area }: WorkDoneData, unit: WorkUnit, { ks }: Pick<WorkChange, 'ks'>): number[] {
  const isOpen = (piece: number) => area === 'shop' || workSiteOpen(unit, piece);
  return workUnits(unit).filter(piece => isOpen(piece) && (!workMany(unit) || !ks || ks.includes(piece)));
}

/** The changes that can't be entered any more: since the user saw the parts they were cancelled or put on a truck. */
export function barredIn(data: WorkDoneData, changes: readonly WorkChange[]): WorkChange[] {
  const units = new Map(data.units.map(unit => [unit.key, unit]));
  return changes.filter(change => {
    const unit = units.get(change.key);
    return !unit || !mayEnter(data, unit, change.sk) || !piecesFor(data, unit, change).length;
  });
}

/** Goes through the wanted changes of parts, each seeing the effect of those before it. */
function collect<Wanted extends { key: string; sk: string }>(
  data: WorkDoneData,
  wanted: readonly Wanted[],
  saveOf: (unit: WorkUnit, change: Wanted) => StepSave | null,
): StepSave[] {
  const keys = new Set(wanted.map(({ key }) => key));
  const units = new Map(data.units.filter(({ key }) => keys.has(key)).map(unit => [unit.key, unit]));
  return wanted.flatMap(change => {
    const unit = units.get(change.key);
    const { sk } = change;
    if (!unit || !mayEnter(data, unit, sk)) return [];
    const save = saveOf(unit, change);
    if (!save) return [];
    units.set(unit.key, withState(unit, savedState(save)));
    return save;
  });
}

/** What has to be saved for these changes. Pieces that the area has no work on keep their values. */
export function workChanges(data: WorkDoneData, changes: readonly WorkChange[], date: string): StepSave[] {
  return collect(data, changes, (unit, change) => {
    const { sk, v } = change;
    if (!data.cols.some(({ key }) => key === sk) || !(v >= 0 && v <= 100)) return null;
    const pieces = workUnits(unit);
    const chosen = piecesFor(data, unit, change);
    if (!chosen.length) return null;

    const before = pieceList(unit, sk);
    const each = pieces.map(piece => (chosen.includes(piece) ? v : workPct(unit, sk, piece)));
    const isTold = workMany(unit) && (before || each.some(pct => pct !== each[0]));
    const up = isTold ? each : null;
    const pct = meanOfPieces(each);
    const isKept = Math.abs(pct - workPct(unit, sk)) < 0.005 && isSameList(up, before);
    return isKept ? null : stepSave(data, unit, sk, pct, up, date);
  });
}

/** What has to be saved to bring back what steps had before. */
export const workRestoreBatch = (data: WorkDoneData, records: readonly StepState[], date: string): StepSave[] =>
  collect(data, records, (unit, { sk, pct, up }) => stepSave(data, unit, sk, pct, up?.map(toNumber) ?? null, date));
