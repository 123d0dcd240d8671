import type { ShippingUnit } from '@/features/shipping/records';
import { labelOf } from '../parts/part';
import { storage } from '../parts/places';
import { piecesOf, unitsOf } from '../steel/figures';
import { round } from '../work/figures';
import type { Looker } from '../work/rights';
import { productWith } from './products';
import { shipments } from './shipments';

type Described = Omit<ShippingUnit, 'n'> & { kgu: number };

/** Names a part by its key, whatever of it is planned or packed. */
export function describer({ state, pid, steel }: Pick<Looker, 'state' | 'pid' | 'steel'>) {
  const units = new Map(unitsOf(steel).map(unit => [`${unit.kind}:${unit.record.id}`, unit]));
  const { back } = shipments(state, pid);
  const places = storage(state, pid);
  const describe = (key: string): Described => {
    const unit = units.get(key);
    if (!unit) {
      const { code = key.replace(/^\w+:/, ''), name, kgu } = productWith(state, key) ?? {};
      return { key, label: code, name, kgu: kgu ?? 0 };
    }
    const { name, profile, description, id } = unit.record;
    const words = [name, profile, description].filter(Boolean);
    return {
      key,
      label: labelOf(unit) || words.shift() || id,
      name: words.join(' · ') || null,
      kgu: round(unit.kg / piecesOf(unit)),
      yer: places.get(key),
      back: back.get(key),
    };
  };
  return { units, describe };
}
