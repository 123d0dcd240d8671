import { type Figure, reader } from '@/core/data/reader';
import { n0 } from '@/core/figures';
import { isFinished, type PartFacts, stepMean } from '../facts';
import type { PartDetail } from '../records';
import { PART_MAX_PIECES } from '../tables';

/** `/api/work.php?a=unit`: how far each of a part's pieces is. */
export type UnitPieces = {
  n: Figure;
  /** The steps by area: "shop", "site". */
  areas: Record<string, PieceStep[]>;
  /** Where the user may record. */
  w_areas: string[];
  /** The first entry is for piece 1; there may be fewer than pieces. */
  ship: PiecePlace[];
};

export type PieceStep = {
  key: string;
  name: string;
  /** Not for this part. */
  off?: boolean;
  /** In %, the first for piece 1. Empty until somebody tells the pieces apart. */
  units: Figure[];
};

/** A code of `PART_LOC_CODES`, and the number of the list that the piece is on. */
export type PiecePlace = { st?: string | null; no?: string | null };

export const readPieces = reader<UnitPieces>({
  areas: { each: [reader<PieceStep>({ units: [] })] },
  w_areas: [],
  ship: [],
});

/** A single piece is the part itself, and of hundreds nobody keeps a record one by one. */
export const areTracked = (n: Figure | undefined) => n0(n) >= 2 && n0(n) <= PART_MAX_PIECES;

/** The record after every piece has got a value in a step. */
export const withValues = (pieces: UnitPieces, step: string, units: number[]): UnitPieces => ({
  ...pieces,
  areas: Object.fromEntries(
    Object.entries(pieces.areas).map(([area, steps]) => [
      area,
      steps.map(each => (each.key === step ? { ...each, units } : each)),
    ]),
  ),
});

export type PieceFacts = ReturnType<typeof pieceFacts>;

/** What the card derives from its record. Pieces are counted from 1. */
export function pieceFacts({ prog }: Pick<PartDetail, 'prog'>, X: PartFacts, { n, areas }: UnitPieces) {
  const stepsIn = (area: string) => (areas[area] ?? []).filter(({ off }) => !off);
  const steps = [...stepsIn('shop'), ...stepsIn('site')];
  const units = new Map(steps.map(step => [step.key, step.units]));
  const cap = n0(prog.cap) || 100;

  function value(step: string, piece: number) {
    const values = units.get(step);
    return values?.length ? n0(values[piece - 1]) : X.raw(step);
  }
  const ofTop = (top: string, piece: number) =>
    stepMean(X.kidsOf(top), sub => value(sub.key, piece)) ?? value(top, piece);
  const total = (piece: number) => ((stepMean(X.tops, top => ofTop(top.key, piece)) ?? 0) * cap) / 100;

  return {
    numbers: Array.from({ length: n0(n) }, (_, i) => i + 1),
    cap,
    stepsIn,
    value,
    total,
    isDone: (piece: number) => total(piece) >= cap - 0.5,
    /** What is being done to it, or comes next. */
    current: (piece: number) => steps.find(({ key }) => !isFinished(value(key, piece))),
  };
}
