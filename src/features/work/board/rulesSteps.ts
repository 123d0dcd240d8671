import { toNumber } from '@/core/figures';
import { groupedBy } from '@/core/groupedBy';
import { progressItem } from '@/steel/progress';
import type { WorkUnit } from '@/steel/workRecords';
import { meanOfPieces } from '@/steel/workSteps';
import { type StepSave, savedState } from '../units/changes';
import { DONE, pieceList, workPct } from '../units/model';
import type { AwBoard, AwNcr, AwPart } from './records';
import { awHasRet, pieceName } from './rules';

/** The most pieces that are recorded one by one. */
export const MOST_PIECES = 60;

/** A piece of a part, by its number from 1. */
export type AwPieceAt = { key: string; k: number };

const isPiecewise = ({ rows }: AwPart) => rows.length > 1 && rows.length <= MOST_PIECES;

/** The pieces that are passed on with these: of a part that is recorded as a whole, all. */
export function awTogether({ stages }: Pick<AwBoard, 'stages'>, selected: readonly AwPieceAt[]): AwPieceAt[] {
  const chosen = new Set(selected.map(({ key }) => key));
  const all = stages.flatMap(({ parts }) => parts.filter(part => chosen.has(part.key) && !isPiecewise(part)));
  const whole = new Set(all.map(({ key }) => key));
  return [
    ...selected.filter(({ key }) => !whole.has(key)),
    ...all.flatMap(({ key, rows }) => rows.map(({ k }) => ({ key, k }))),
  ];
}

/** The names of those that have a rejected check or an open non-conformance. */
export function awRejected({ stages }: Pick<AwBoard, 'stages'>, pieces: readonly AwPieceAt[], ncrs: readonly AwNcr[]) {
  const idOf = ({ key, k }: AwPieceAt) => `${key}|${k}`;
  const asked = new Set(pieces.map(idOf));
  const open = new Set(ncrs.filter(ncr => ncr.open).map(idOf));
  return stages.flatMap(({ parts }) =>
    parts.flatMap(part =>
      part.rows.flatMap(row => {
        const id = idOf({ key: part.key, k: row.k });
        return asked.has(id) && (open.has(id) || awHasRet(row)) ? pieceName(part, row) : [];
      }),
    ),
  );
}

/** What has to be saved (`sendSaves`) for these pieces to have a step finished, or undone. */
export function awStepPlan(
  { stages, chk }: Pick<AwBoard, 'stages' | 'chk'>,
  selected: readonly AwPieceAt[],
  step: string,
  target: number,
  date: string,
): StepSave[] {
  const chosen = new Map<string, Set<number>>();
  for (const { key, k } of selected) chosen.set(key, (chosen.get(key) ?? new Set()).add(k));
  const parts = new Map(stages.flatMap(stage => stage.parts.map(part => [part.key, part])));

  return [...chosen].flatMap(([key, pieces]) => {
    const part = parts.get(key);
    if (!part || part.cx || !(step in part.gp)) return [];
    const old = toNumber(part.gp[step]);
    const isEach = isPiecewise(part);
    const prev = isEach ? valuesOf(part, step) : [old];
    const next = isEach ? prev.map((value, i) => (pieces.has(i + 1) ? target : value)) : [target];
    if (isEach ? next.every((value, i) => value === prev[i]) : Math.abs(target - old) < 0.005) return [];

    const pct = meanOfPieces(next);
    const isKept = part.hu.includes(step);
    const pcts = isEach && (isKept || next.some(value => value !== next[0])) ? next : null;
    // What the pieces had may still count beside the new value, and the server sends a finished piece to its check.
    const isTold = pcts || isKept || prev.some(value => value !== prev[0]) || (chk.includes(step) && target >= DONE);
    return {
      item: progressItem(part, { step_key: step, pct, old }, { work_date: date }),
      pieces: isTold ? { key, step, pcts, group_pct: pct, prev, date } : null,
      undo: { key, sk: step, pct: old, up: isEach ? prev : null },
    };
  });
}

/** Of each piece. Where they don't make up the part's value, somebody has set that since. */
function valuesOf({ rows, gp }: AwPart, step: string): number[] {
  const each = rows.map(({ st }) => toNumber(st[step]));
  return pieceList({ pct: gp, up: { [step]: each } }, step) ? each : each.map(() => toNumber(gp[step]));
}

/** The board with some of its parts changed, by their keys. All others stay the same objects. */
function withParts<T>(board: AwBoard, news: ReadonlyMap<string, T>, change: (part: AwPart, news: T) => AwPart) {
  const stages = board.stages.map(stage => {
    if (!stage.parts.some(({ key }) => news.has(key))) return stage;
    const parts = stage.parts.map(part => {
      const own = news.get(part.key);
      return own ? change(part, own) : part;
    });
    return { ...stage, parts };
  });
  return { ...board, stages };
}

/** The board with the steps of some parts as they stand now. */
export const withSteps = (board: AwBoard, units: readonly WorkUnit[]): AwBoard =>
  withParts(board, new Map(units.map(unit => [unit.key, unit])), (part, unit) => {
    const now = (steps: AwPart['gp'], k = 0) =>
      Object.fromEntries(Object.keys(steps).map(step => [step, workPct(unit, step, k)]));
    return { ...part, gp: now(part.gp), rows: part.rows.map(row => ({ ...row, st: now(row.st, row.k) })) };
  });

/** The board as it is once these are saved. */
export const withSaves = (board: AwBoard, saves: readonly StepSave[]): AwBoard =>
  withParts(
    board,
    groupedBy(saves, ({ undo }) => undo.key),
    (part, own) => {
      const states = own.map(savedState);
      const now = (i = -1) => Object.fromEntries(states.map(({ sk, pct, up }) => [sk, up?.[i] ?? pct]));
      const rows = part.rows.map((row, i) => ({ ...row, st: { ...row.st, ...now(i) } }));
      return { ...part, gp: { ...part.gp, ...now() }, rows };
    },
  );
