import type { PayWeights, PayWeightsBody } from '@/features/setup/payWeights/records';
import type { ManualShares } from '@/features/work/units/records';
import { log } from '../history/changes';
import { labelOf } from '../parts/part';
import { type Actions, refuse } from '../protocol';
import { maySetUp } from '../setup/rights';
import type { State } from '../state';
import { isByHand, unitsOf } from '../steel/figures';
import { sum } from '../sum';
import { nameIn } from '../words';
import { round } from './figures';
import { type Visit, visit } from './rights';

/** Nothing where the shares follow from the plan. */
export function manualShares(state: State, pid: number): ManualShares | null {
  const steel = state.steel(pid);
  if (steel.variant !== 'manual') return null;
  const missing = unitsOf(steel).filter(unit => !isByHand(unit));
  return { on: true, missing: missing.map(labelOf), counted: true };
}

function toEdit({ state, user, pid, steel }: Visit) {
  if (!maySetUp(state, user, pid) || steel.variant !== 'manual') refuse('Bu işlem için yetkiniz yok.', 403);
  return unitsOf(steel);
}

/** `/api/steps.php`, as far as these shares go. */
export const weights: Actions = {
  weights(c): PayWeights {
    const { state, steel, user, pid } = visit(c);
    return {
      can_write: maySetUp(state, user, pid),
      rows: unitsOf(steel).map(unit => {
        const { kind, record, type, kg } = unit;
        return {
          kind,
          id: record.id,
          no: labelOf(unit),
          descr: record.name ?? record.description,
          type: type && nameIn(type, user.lang),
          kg,
          w: isByHand(unit) ? Number(record.weight_pct_manual) : null,
        };
      }),
    };
  },
  async weights_save(c) {
    const visitor = visit(c);
    const units = new Map(toEdit(visitor).map(unit => [`${unit.kind}:${unit.record.id}`, unit]));
    const { items } = await c.req.json<PayWeightsBody>();
    const read = items.map(({ kind, id, w }) => {
      const typed = String(w ?? '').trim();
      return { unit: units.get(`${kind}:${id}`), share: typed && Number(typed.replace(',', '.')) };
    });
    if (read.some(({ unit, share }) => !unit || (share !== '' && !(share >= 0 && share <= 100)))) {
      refuse('Pay 0 ile 100 arasında bir sayı olmalı.');
    }
    for (const { unit, share } of read) if (unit) unit.record.weight_pct_manual = share === '' ? null : share;
    const set = read.filter(({ share }) => share !== '');
    const summary = `Parça payları elle girildi (${set.length} parça, toplam %${round(sum(set, ({ share }) => share))})`;
    const { state, user, pid } = visitor;
    log(state, user, { pid, module: 'setup', entity: 'weights', action: 'update', summary });
    return { ok: true };
  },
};

/** `a=pay_fill`: what is left of the 100 % goes to the parts without a share, by their weight. */
export const fillShares: Actions[string] = c => {
  const open = toEdit(visit(c)).filter(unit => !isByHand(unit));
  // They count that much already. Rounded, thousands of small parts would have none.
  for (const unit of open) unit.record.weight_pct_manual = unit.points;
  return { ok: true };
};
