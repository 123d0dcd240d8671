import { ncrs } from '../../ncr/ncrs';
import type { State } from '../../state';
import { piecesOf, type Unit } from '../../steel/figures';
import { store } from '../../store';
import { keyOf } from '../figures';

/** How many pieces are picked for a full check, in %. */
export const rates = store((_, _pid: number) => ({ rate: 10 }));

/** Pieces that somebody has taken into the sample or out of it, by "g:g3|2". Back again, they have their old reason. */
export const byHand = store((_, _pid: number) => new Map<string, { isIn: boolean; cls: string }>());

/**
 * Picks pieces for a full check, evenly over a list of parts, and all of a part that was rejected before. Tells why:
 * the texts `hg.smp_rate`, `hg.smp_ncr` and `hg.smp_hand`.
 */
export function picker(state: State, pid: number) {
  const { rate } = rates(state, pid);
  const rejected = new Set(ncrs(state, pid).map(({ unit_id }) => unit_id));
  const chosen = byHand(state, pid);
  let before = 0;
  return (unit: Unit) => {
    const first = before;
    before += piecesOf(unit);
    return (k: number) => {
      const choice = chosen.get(`${keyOf(unit)}|${k}`);
      if (choice) return choice.isIn ? choice.cls : '';
      if (rejected.has(unit.record.id)) return 'ncr';
      const upTo = (pieces: number) => Math.ceil((pieces * rate) / 100);
      return upTo(first + k) > upTo(first + k - 1) ? 'rate' : '';
    };
  };
}
