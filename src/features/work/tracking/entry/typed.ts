import type { Figure } from '@/core/data/reader';
import { toNumber } from '@/core/figures';
import { decimalParse, rounded } from '@/core/numbers';
import { t } from '@/core/texts';
import type { SteelBase } from '@/steel/model';
import { stepName } from '@/steel/names';
import { type StepChange, workKey } from '@/steel/progress';
import type { WorkStep } from '@/steel/records';
import type { TrackingUnit } from '@/steel/units';
import type { PieceProgressItem, WorkUnitDetail } from '@/steel/workRecords';
import { meanOfPieces, phaseOf } from '@/steel/workSteps';
import { pieceList } from '../../units/model';

/** What stands in the fields, by `fieldOf`. Piece 0 is the part as a whole. */
export type Typed = Record<string, string>;
export const fieldOf = (piece: number, { step_key }: WorkStep) => `${piece}|${step_key}`;
export const REASON = 'reason';
/** For which the work is entered. */
export const DAY = 'day';

/** What the pieces have, by step; only where somebody told them apart. */
export type PieceLists = Record<string, readonly Figure[]>;

export const listsOf = ({ areas }: WorkUnitDetail): PieceLists =>
  Object.fromEntries(
    Object.values(areas).flatMap(steps => steps.flatMap(({ key, units }) => (units.length ? [[key, units]] : []))),
  );

/** The pieces that can be entered one by one; 0 when the part is only followed as a whole. */
export const piecesOf = ({ count }: Pick<TrackingUnit, 'count'>) =>
  Number.isInteger(count) && count >= 2 && count <= 60 ? count : 0;

/** The steps that the user may enter. */
export const stepsOf = ({ editable, phases }: Pick<SteelBase, 'editable' | 'phases'>, unit: TrackingUnit) =>
  editable(unit).filter(step => !phases || phases.includes(phaseOf(step)));

/** What each piece has in a step: its own value, or that of the part while nobody told them apart. */
function eachPiece(unit: TrackingUnit, { step_key }: WorkStep, lists: PieceLists): number[] {
  const n = piecesOf(unit);
  const list = pieceList({ pct: unit.pct, up: lists as Record<string, Figure[]> }, step_key);
  return list?.length === n ? list.map(toNumber) : Array<number>(n).fill(toNumber(unit.pct[step_key]));
}

const write = (pct: number) => String(rounded(pct, 1));

/** The fields as they stand before anything is typed. */
export function storedTexts(unit: TrackingUnit, steps: readonly WorkStep[], lists: PieceLists): Typed {
  const fields = steps.flatMap(step =>
    [toNumber(unit.pct[step.step_key]), ...eachPiece(unit, step, lists)].map((pct, piece) => [
      fieldOf(piece, step),
      write(pct),
    ]),
  );
  return { [REASON]: '', ...Object.fromEntries(fields) };
}

/** An empty field is 0; NaN for what is no number. */
export const readPct = (text = '') => Math.min(100, Math.max(0, decimalParse(text) ?? 0));

/** What is shown is rounded, and no change by itself: 12.35 stands there as 12.4, which is a hair more than 0.05 away. */
const isChange = (pct: number, old: number) => !(Math.abs(pct - old) <= 0.05 + 1e-9);

export type Entry = {
  /** Fields that were changed. */
  n: number;
  changes: StepChange[];
  pieces: PieceProgressItem[];
  /** The first piece that was changed; 0 for the part as a whole. */
  first: number;
};

type Form = { unit: TrackingUnit; steps: readonly WorkStep[]; lists: PieceLists; typed: Typed; date: string };

/** The part gets new values as a whole: what its pieces had is no longer true. */
export function wholeEntry({ unit, steps, lists, typed, date }: Form): Entry {
  const changes = steps.flatMap(step => {
    const old = toNumber(unit.pct[step.step_key]);
    const pct = readPct(typed[fieldOf(0, step)]);
    return isChange(pct, old) ? { step_key: step.step_key, pct, old } : [];
  });
  const pieces = changes.flatMap(({ step_key: step, pct: group_pct }) => {
    const prev = (lists[step] ?? []).map(toNumber);
    const isTold = prev.some(pct => Math.abs(pct - (prev[0] ?? 0)) > 0.01);
    return isTold ? { key: workKey(unit), step, pcts: null, group_pct, prev, date } : [];
  });
  return { n: changes.length, changes, pieces, first: 0 };
}

/** Pieces get new values, and the part their mean. */
export function pieceEntry({ unit, steps, lists, typed, date }: Form): Entry {
  const entry: Entry = { n: 0, changes: [], pieces: [], first: 0 };
  for (const step of steps) {
    const prev = eachPiece(unit, step, lists);
    const pcts = prev.map((old, i) => {
      const pct = readPct(typed[fieldOf(i + 1, step)]);
      return isChange(pct, old) ? pct : old;
    });
    const changed = pcts.flatMap((pct, i) => (pct === prev[i] ? [] : i + 1));
    if (!changed.length) continue;
    const group_pct = meanOfPieces(pcts);
    entry.n += changed.length;
    entry.first = Math.min(entry.first || piecesOf(unit), ...changed);
    entry.changes.push({ step_key: step.step_key, pct: group_pct, old: toNumber(unit.pct[step.step_key]) });
    entry.pieces.push({ key: workKey(unit), step: step.step_key, pcts, group_pct, prev, date });
  }
  return entry;
}

/** Fails when there is nothing to save, or with the name of the first step whose field holds no number. */
export function checkEntry({ changes }: Entry, steps: readonly WorkStep[]) {
  if (!changes.length) throw new Error(t('Değişiklik yok.'));
  const wrong = changes.find(({ pct }) => Number.isNaN(pct));
  if (wrong) {
    const step = steps.find(({ step_key }) => step_key === wrong.step_key);
    throw new Error(t('Geçerli bir sayı yazın: {f}', { f: stepName(step) }));
  }
}
