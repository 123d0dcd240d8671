import type { AwPart } from '@/features/work/board/records';
import { labelOf } from '../../parts/part';
import { cancelledParts } from '../../parts/revisions';
import { refuse } from '../../protocol';
import { placeFinder } from '../../shipping/places';
import { piecesOf, unitsOf } from '../../steel/figures';
import { PASSED } from '../../steel/progress';
import { columnsOf } from '../columns';
import { keyOf, MOST_PIECES, stageOf } from '../figures';
import { pieceReader } from '../pieces';
import type { Looker, Visit } from '../rights';
import { groupFinder } from './crews';
import { picker } from './picks';
import { resultFinder } from './results';

export type BoardPart = AwPart & { stage: string };

/** The parts that the workshop makes, piece by piece; or a single part, whoever makes it. */
export function boardParts(visitor: Looker, only?: string): BoardPart[] {
  const { state, pid, steel } = visitor;
  const columns = columnsOf(steel).filter(({ area }) => area === 'shop');
  const toldOf = pieceReader(state, pid);
  const placesOf = placeFinder(state, pid);
  const cancelled = cancelledParts(state, pid);
  const pickFrom = picker(state, pid);
  const groupsOf = groupFinder(visitor, columns);
  const resultsOf = resultFinder(visitor);

  return unitsOf(steel).flatMap(unit => {
    const pick = pickFrom(unit);
    const { kind, record, leaves } = unit;
    const key = keyOf(unit);
    const own = columns.filter(column => leaves.some(leaf => leaf.key === column.key));
    if (only ? key !== only : !own.length) return [];

    const n = piecesOf(unit);
    const no = labelOf(unit);
    const gp = Object.fromEntries(own.map(step => [step.key, steel.marks[kind][record.id]?.[step.key]?.pct ?? 0]));
    const told = own.flatMap(step => {
      const each = toldOf(unit, step.key);
      return each ? [[step.key, each] as const] : [];
    });
    const away = placesOf(unit);
    const groupsAt = groupsOf(unit, own);
    const resultsAt = resultsOf(unit);
    const rows = Array.from({ length: n }, (_, i) => {
      const k = i + 1;
      const st = told.length ? { ...gp, ...Object.fromEntries(told.map(([step, each]) => [step, each[i] ?? 0])) } : gp;
      const g = groupsAt(k, st);
      const ship = away[i];
      const locked = !!ship && ship.st !== 'plan';
      return { k, pos: n > 1 ? `${no}-${k}` : no, smp: pick(k), ship, locked, ...resultsAt(k, g, locked), g, st };
    });
    return {
      key,
      no,
      name: record.name ?? record.description,
      n,
      prof: record.profile,
      kind,
      id: record.id,
      stage: stageOf(unit),
      cx: cancelled.has(`${kind}:${record.id}`),
      gp,
      hu: n > 1 && n <= MOST_PIECES && PASSED in gp ? [PASSED] : [],
      rows,
    };
  });
}

/** The piece that a request names. */
export function pieceIn(visitor: Visit, key: string, k: number) {
  const [part] = boardParts(visitor, key);
  const piece = part?.rows.find(row => row.k === k);
  return part && piece ? { part, piece } : refuse('Bulunamadı.', 404);
}
