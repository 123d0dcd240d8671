import type { ShipPlanRequest, ShippingSelection } from '@/features/work/forms/records';
import { isHeld } from '../ncr/ncrs';
import { piecesOf, sum, unitsOf } from '../steel/figures';
import { FINISHED } from '../work/figures';
import type { Visit } from '../work/rights';
import { workUnits } from '../work/units';
import type { TruckPlan } from './plans';

const MOST_NAMED = 12;

type Chosen = { key: string; no: string; n: number; kg: number };

/** The pieces of a request that can be put on a lorry: made, still in the yard, and on no plan but the one they leave. */
export function chosenBy(visitor: Visit, { keys, n, early, from }: ShipPlanRequest, plans: TruckPlan[]): Chosen[] {
  const { state, pid } = visitor;
  const leaves = plans.find(({ id }) => id === Number(from));
  const wanted = new Set(keys.map(key => key.replace(/^group:/, 'g:').replace(/^pos:/, 'p:')));
  const weights = weightsOf(visitor);
  return workUnits(visitor, 'site', wanted).flatMap(({ kind, id, no, n: pieces, shop, ship, cancelled }) => {
    const key = `${kind}:${id}`;
    const inYard = Array.from({ length: pieces }, (_, i) => i).slice(ship.length);
    const made = inYard.filter(piece => early || Number(shop[piece]?.p ?? 100) >= FINISHED).length;
    const free = leaves ? (leaves.pieces.get(key) ?? 0) : made;
    const count = Math.min(free, n || free);
    if (!count || cancelled || isHeld(state, pid, kind, id)) return [];
    return [{ key, no, n: count, kg: count * (weights.get(key) ?? 0) }];
  });
}

/** Of one piece, by part. */
export const weightsOf = ({ steel }: Pick<Visit, 'steel'>) =>
  new Map(unitsOf(steel).map(unit => [`${unit.kind}:${unit.record.id}`, unit.kg / piecesOf(unit)]));

export const inWords = (chosen: Chosen[], asked: number): ShippingSelection => ({
  parts: chosen.length,
  pcs: sum(chosen, ({ n }) => n),
  kg: sum(chosen, ({ kg }) => kg),
  items: chosen.slice(0, MOST_NAMED).map(({ no }) => no),
  skip: asked - chosen.length,
});
