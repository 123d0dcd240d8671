import { sum, toNumber } from '@/core/figures';
import { quantityParse } from '@/core/quantities';
import type { ShippingBoot, ShippingUnit } from '../records';
import type { Made, Tries } from './useBoard';

/** A ticked part. `n` is never more than there is; NaN for what is no number. */
type Picked = { unit: ShippingUnit; n: number; isEarly: boolean };

/** `typed`: pieces by the part's key, in the order of ticking. What is no longer offered drops out. */
export function pickedParts({ ready, oos, waiting }: ShippingBoot, typed: Record<string, string>): Picked[] {
  const offer = (units: readonly ShippingUnit[], isEarly: boolean) =>
    units.filter(({ key }) => key in typed).map(unit => [unit.key, { unit, isEarly }] as const);
  // Of a series, some pieces may be ready while others wait: the last entry of a part counts.
  const offered = new Map([...offer(waiting, true), ...offer([...oos, ...ready], false)]);
  return Object.entries(typed).flatMap(([key, text]) => {
    const part = offered.get(key);
    return part ? [{ ...part, n: Math.min(quantityParse(text) ?? Number.NaN, toNumber(part.unit.n)) }] : [];
  });
}

/** The bodies of `plan_add`: whole parts together, and each by itself of which some pieces stay. */
export function addRequests(picked: readonly Picked[], plan: number) {
  const wanted = picked.filter(({ n }) => n > 0);
  const isWhole = ({ unit, n }: Picked) => n >= toNumber(unit.n) - 0.0005;
  const whole = (isEarly: boolean) => ({
    keys: wanted.filter(part => isWhole(part) && part.isEarly === isEarly).map(({ unit }) => unit.key),
    plan,
    early: isEarly ? 1 : 0,
  });
  const some = wanted
    .filter(part => !isWhole(part))
    .map(({ unit, n, isEarly }) => ({ keys: [unit.key], n, plan, early: isEarly ? 1 : 0 }));
  return [whole(false), whole(true), ...some].filter(({ keys }) => keys.length);
}

/** Whether the parts of such a request have come to their truck. */
export const added = ({ keys, plan, n = 0.001 }: { keys: string[]; plan: number; n?: number }, tries: Tries): Made => ({
  tries,
  read({ plans }) {
    const units = plans.find(({ id }) => id === plan)?.units;
    return keys.map(key => toNumber(units?.find(unit => unit.key === key)?.n));
  },
  isMade: (now, before) => now.every((loaded, i) => loaded - toNumber(before[i]) > n - 0.0005),
});

export function totalOf(picked: readonly Picked[]) {
  const wanted = picked.filter(({ n }) => n > 0);
  return {
    parts: wanted.length,
    pieces: sum(wanted, ({ n }) => n),
    kg: sum(wanted, ({ n, unit }) => n * toNumber(unit.kgu)),
    early: wanted.filter(({ isEarly }) => isEarly).length,
  };
}
