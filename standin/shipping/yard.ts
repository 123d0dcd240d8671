import type { ShippingUnit } from '@/features/shipping/records';
import { isHeld } from '../ncr/ncrs';
import type { Leaf, Unit } from '../steel/figures';
import { SHIPPED } from '../steel/progress';
import type { Steel } from '../steel/records';
import { sum } from '../sum';
import { nameIn } from '../words';
import { FINISHED } from '../work/figures';
import type { Looker } from '../work/rights';
import { workUnits } from '../work/units';
import { shipments } from './shipments';

/** What of a part is in the yard and on no plan. */
export type InYard = {
  key: string;
  n: number;
  /** Of these the workshop has finished so many. */
  made: number;
  /** The workshop has nothing to do with it. */
  isBought: boolean;
  /** How far the workshop is with them, in %. */
  shop: number;
};

/** Parts that are held back, or that the project doesn't need any more, stay out. */
export function yardOf(looker: Looker, keys?: string[]): InYard[] {
  const { state, pid, steel } = looker;
  const { back } = shipments(state, pid);
  const wanted = keys && new Set(keys.map(key => key.replace(/^group:/, 'g:').replace(/^pos:/, 'p:')));
  return workUnits(looker, 'site', wanted).flatMap(({ kind, id, n: pieces, pct, shop, ship, has_shop, cancelled }) => {
    // Some were sent without a package: only their step tells, or that they are being erected.
    const sent = Math.round((pieces * (steel.marks[kind][id]?.[SHIPPED]?.pct ?? 0)) / 100);
    // Two thirds of 9 pieces are 66.67 % and no more than 6.
    const erected = Math.ceil((pieces * Math.max(0, ...Object.values(pct).map(Number))) / 100 - 0.01);
    const known = ship.filter(place => place && !/^(plan|pk)$/.test(place.st)).length;
    const here = Array.from({ length: pieces }, (_, piece) =>
      ship[piece] ? [] : Number(shop[piece]?.p ?? 100),
    ).flat();
    // What was missing from a truck waits for the next one, also where the site calls the whole part erected.
    const { reason, n: lost = 0 } = back.get(`${kind}:${id}`) ?? {};
    const most = reason === 'short' ? Math.max(0, here.length - lost) : here.length;
    const gone = Math.min(most, Math.max(0, sent - known, erected - known));
    const left = here.sort((a, b) => b - a).slice(gone);
    if (!left.length || cancelled || isHeld(state, pid, kind, id)) return [];
    const made = left.filter(each => each >= FINISHED).length;
    return {
      key: `${kind}:${id}`,
      n: left.length,
      made,
      isBought: !has_shop,
      shop: sum(left, each => each) / left.length,
    };
  });
}

const isWorkshop = ({ area, phase, key }: Leaf) => area === 'shop' && phase !== 'satinalma' && key !== SHIPPED;

/** The step that a part waits for in the workshop. */
export function nextStep({ marks, steps }: Steel, { kind, record, leaves }: Unit, lang?: string): ShippingUnit['step'] {
  const pctOf = (key: string) => marks[kind][record.id]?.[key]?.pct ?? 0;
  const next = leaves.find(leaf => isWorkshop(leaf) && pctOf(leaf.key) < FINISHED);
  const step = steps.find(({ step_key }) => step_key === next?.key);
  return next && step ? { name: nameIn(step, lang), pct: pctOf(next.key) } : null;
}
