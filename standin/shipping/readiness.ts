import { holds, isHeld, type Ncr, ncrs } from '../ncr/ncrs';
import type { State } from '../state';
import { doneIn, type Unit, unitsOf } from '../steel/figures';
import { SHIPPED } from '../steel/progress';
import type { Kind, Steel } from '../steel/records';
import { FINISHED } from '../work/figures';

const isHere = ({ marks }: Steel, kind: Kind, id: string) => (marks[kind][id]?.[SHIPPED]?.pct ?? 0) < FINISHED;

/** Parts that the workshop has finished and that are still here, be they planned, packed or neither. */
export function readyToShip(state: State, pid: number): Unit[] {
  const steel = state.steel(pid);
  return unitsOf(steel).filter(({ kind, record, leaves }) => {
    const inShop = { kind, record, leaves: leaves.filter(({ key }) => key !== SHIPPED) };
    const isMade = 100 * (doneIn(steel, inShop, 'shop') ?? 0) >= FINISHED;
    return isMade && isHere(steel, kind, record.id) && !isHeld(state, pid, kind, record.id);
  });
}

const unitsIn = ({ parts, unit_kind, unit_id }: Ncr): [Kind, string][] =>
  parts.length ? parts.map(({ kind, uid }) => [kind, uid]) : [[unit_kind, unit_id]];

/** The non-conformances for which a part can't be sent. What has left is kept back by none. */
export function shippingHolds(state: State, pid: number): Ncr[] {
  const steel = state.steel(pid);
  return ncrs(state, pid).filter(ncr =>
    unitsIn(ncr).some(([kind, id]) => id && holds(ncr, kind, id) && isHere(steel, kind, id)),
  );
}
