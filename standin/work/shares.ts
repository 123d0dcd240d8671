import type { PayWeights, PayWeightsBody } from '@/features/work/forms/records';
import type { ManualShares } from '@/features/work/units/records';
import { labelOf } from '../parts/part';
import { type Actions, refuse } from '../protocol';
import type { State } from '../state';
import { unitsOf } from '../steel/figures';
import type { Steel } from '../steel/records';
import { rightsOf } from '../steel/rights';
import { store } from '../store';
import { sum } from '../sum';
import { nameIn, readFigure } from '../words';
import { keyOf, round } from './figures';
import { visit } from './rights';

const TOWER = 12;

/** What each part counts, in % by "g:g3", for a project where people decide that; undefined elsewhere. */
export const shares = store((state, pid: number) => (pid === TOWER ? mostOf(state.steel(pid)) : undefined));

/** By weight, as far as it was known: two parts came later. */
function mostOf(steel: Steel) {
  const units = unitsOf(steel);
  const all = sum(units, unit => unit.kg) || 1;
  return new Map(units.slice(0, -2).map(unit => [keyOf(unit), round((100 * unit.kg) / all)]));
}

/** Nothing where the shares follow from the plan. */
export function manualShares(state: State, pid: number): ManualShares | null {
  const byHand = shares(state, pid);
  if (!byHand) return null;
  const missing = unitsOf(state.steel(pid)).filter(unit => !byHand.has(keyOf(unit)));
  return { on: true, missing: missing.map(labelOf), counted: true };
}

/** `/api/steps.php`, as far as these shares go. */
export const weights: Actions = {
  weights(c): PayWeights {
    const { state, pid, steel, user } = visit(c);
    const byHand = shares(state, pid);
    return {
      rows: unitsOf(steel).map(unit => {
        const { kind, record, type, kg } = unit;
        return {
          kind,
          id: record.id,
          no: labelOf(unit),
          descr: record.name ?? record.description,
          type: type && nameIn(type, user.lang),
          kg,
          w: byHand?.get(keyOf(unit)) ?? null,
        };
      }),
    };
  },
  async weights_save(c) {
    const { state, pid, steel, user } = visit(c);
    const byHand = shares(state, pid);
    if (!rightsOf(user).edit || !byHand) return refuse('Bu işlem için yetkiniz yok.', 403);
    const { items } = await c.req.json<PayWeightsBody>();
    const known = new Set(unitsOf(steel).map(keyOf));
    const typed = items.map(({ kind, id, w }) => [`${kind === 'group' ? 'g' : 'p'}:${id}`, w.trim()] as const);
    const read = typed.map(([key, w]) => [key, w ? readFigure(user.lang, w) : null] as const);
    if (read.some(([key, w]) => !known.has(key) || (w !== null && !(w >= 0 && w <= 100)))) {
      refuse('Pay 0 ile 100 arasında bir sayı olmalı.');
    }
    for (const [key, w] of read) {
      if (w === null) byHand.delete(key);
      else byHand.set(key, w);
    }
    return { ok: true };
  },
};

/** `a=pay_fill`: what is left of the 100 % goes to the parts without a share, by their weight. */
export const fillShares: Actions[string] = c => {
  const { state, pid, steel, user } = visit(c);
  const byHand = shares(state, pid);
  if (!rightsOf(user).edit || !byHand) return refuse('Bu işlem için yetkiniz yok.', 403);
  const open = unitsOf(steel).filter(unit => !byHand.has(keyOf(unit)));
  const left = Math.max(0, 100 - sum([...byHand.values()], share => share));
  const kg = sum(open, unit => unit.kg);
  for (const unit of open) byHand.set(keyOf(unit), round((left * (kg ? unit.kg : 1)) / (kg || open.length)));
  return { ok: true };
};
