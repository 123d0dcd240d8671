import type { Figure } from '@/core/data/reader';
import { toNumber } from '@/core/figures';
import type { WorkUnitDetail } from '@/steel/workRecords';
import { toldPieces } from '@/steel/workSteps';
import { isFinished, type PartFacts, stepMean } from '../facts';
import type { PartDetail } from '../records';
import { PART_MAX_PIECES } from '../tables';

/** A single piece is the part itself, and of hundreds nobody keeps a record one by one. */
export const areTracked = (n: Figure | undefined) => toNumber(n) >= 2 && toNumber(n) <= PART_MAX_PIECES;

export type PieceFacts = ReturnType<typeof pieceFacts>;

/** What the card derives from its record. Pieces are counted from 1. */
export function pieceFacts({ prog }: Pick<PartDetail, 'prog'>, derived: PartFacts, { n, areas }: WorkUnitDetail) {
  const stepsIn = (area: string) => (areas[area] ?? []).filter(({ off }) => !off);
  const steps = [...stepsIn('shop'), ...stepsIn('site')];
  const units = new Map(steps.map(({ key, pct, units }) => [key, pct == null ? units : toldPieces(pct, units)]));
  const cap = toNumber(prog.cap) || 100;

  function value(step: string, piece: number) {
    const values = units.get(step);
    return values?.length ? toNumber(values[piece - 1]) : derived.ownPct(step);
  }
  const ofTop = (top: string, piece: number) =>
    stepMean(derived.subsOf(top), sub => value(sub.key, piece)) ?? value(top, piece);
  const total = (piece: number) => ((stepMean(derived.tops, top => ofTop(top.key, piece)) ?? 0) * cap) / 100;

  return {
    numbers: Array.from({ length: toNumber(n) }, (_, i) => i + 1),
    cap,
    stepsIn,
    value,
    total,
    isDone: (piece: number) => total(piece) >= cap - 0.5,
    /** What is being done to it, or comes next. */
    current: (piece: number) => steps.find(({ key }) => !isFinished(value(key, piece))),
  };
}
