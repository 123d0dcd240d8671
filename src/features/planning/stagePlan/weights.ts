import { isSet, sum, toNumber } from '@/core/figures';
import type { SteelBase } from '@/steel/model';
import { typeFinder } from '@/steel/types';
import type { TrackingUnit } from '@/steel/units';

/** What a square metre of grating and a metre of railing count for among parts that are weighed. */
const KG_PER_M2 = 32;
const KG_PER_M = 11;

/** The share of each unit in the whole project. */
export function planWeights(base: SteelBase): (unit: TrackingUnit) => number {
  const { raw, units } = base;
  const variant = raw.steel_progress_variant || raw.meta?.steel_progress_variant;
  if (variant === 'manual') return manualWeights(units);

  const typeOf = typeFinder(raw.types);
  return ({ type_key, qty, kg }) => {
    const unit = typeOf(type_key)?.unit;
    if (!(qty > 0) || (unit !== 'm' && unit !== 'm2')) return kg;
    if (type_key === 'izgara') return qty * KG_PER_M2;
    if (type_key === 'korkuluk') return qty * KG_PER_M;
    return qty * (unit === 'm2' ? KG_PER_M2 : KG_PER_M);
  };
}

/** What nobody has weighed by hand shares the rest by its kilograms. */
function manualWeights(units: readonly TrackingUnit[]) {
  const isManual = ({ ref }: TrackingUnit) => isSet(ref.weight_pct_manual);
  const given = ({ ref }: TrackingUnit) => Math.max(0, toNumber(ref.weight_pct_manual));
  const manual = sum(units, unit => (isManual(unit) ? given(unit) : 0));
  const kg = sum(units, unit => (isManual(unit) ? 0 : unit.kg));
  return (unit: TrackingUnit) => {
    if (isManual(unit)) return manual > 100 ? (given(unit) * 100) / manual : given(unit);
    return kg ? (Math.max(0, 100 - manual) * unit.kg) / kg : 0;
  };
}
