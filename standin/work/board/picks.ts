import { ncrs } from '../../ncr/ncrs';
import type { State } from '../../state';
import { piecesOf, type Unit } from '../../steel/figures';
import { store } from '../../store';

/** How many pieces are picked for a full check, in %. */
export const rates = store((_, _pid: number) => ({ rate: 10 }));

/**
 * Picks pieces for a full check, evenly over a list of parts, and all of a part that was rejected before. Tells why:
 * the texts `hg.smp_rate` and `hg.smp_ncr`.
 */
export function picker(state: State, pid: number) {
  const { rate } = rates(state, pid);
  const rejected = new Set(ncrs(state, pid).map(({ unit_id }) => unit_id));
  let before = 0;
  return (unit: Unit) => {
    const first = before;
    before += piecesOf(unit);
    return (k: number) => {
      if (rejected.has(unit.record.id)) return 'ncr';
      const upTo = (pieces: number) => Math.ceil((pieces * rate) / 100);
      return upTo(first + k) > upTo(first + k - 1) ? 'rate' : '';
    };
  };
}
