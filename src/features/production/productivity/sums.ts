import { sum, toNumber } from '@/core/figures';
import type { SteelBase } from '@/steel/model';
import { posQty } from '@/steel/parts';
import type { ProductivityReply } from '../records';

/** Ordering, delivery and transport: they move parts on, but nobody makes anything. */
const NOT_MADE = new Set(['sip', 'tes', 'kgn', 'sah']);

/** Workshop and site, as hours are booked. */
export type WorkArea = 'imalat' | 'montaj';

/** The quantity of a product type that the progress recorded in an area stands for. */
export type Output = { area: WorkArea; type_name: string; unit: string; qty: number };

/** The workshop's, then the site's. */
export function outputOf({ units, stepPct }: Pick<SteelBase, 'units' | 'stepPct'>): Output[] {
  const made = { imalat: new Map<string, Output>(), montaj: new Map<string, Output>() };
  for (const unit of units) {
    const steps = unit.tops.filter(step => !NOT_MADE.has(step.step_key));
    const weight = sum(steps, step => toNumber(step.weight_pct)) || 1;
    for (const step of steps) {
      const area = step.phase === 'saha' ? 'montaj' : 'imalat';
      const { type_key, type_name } = unit;
      const row = made[area].get(type_key) ?? { area, type_name, unit: unit.unit, qty: 0 };
      row.qty += (unit.qty * toNumber(step.weight_pct) * stepPct(unit, step)) / weight / 100;
      made[area].set(type_key, row);
    }
  }
  return [...made.imalat.values(), ...made.montaj.values()].filter(row => row.qty > 0.0001);
}

/** The units of one kind of coating. */
export type Coating = {
  coating: string;
  n: number;
  m2: number;
  kg: number;
  /** Of these, coated. */
  pm2: number;
  dkg: number;
};

export function coatingsOf({ units, cols, stepPct }: Pick<SteelBase, 'units' | 'cols' | 'stepPct'>): Coating[] {
  const step = cols.find(({ step_key }) => step_key === 'kap');
  const rows = new Map<string, Coating>();
  for (const unit of units) {
    const { coating, kg, members } = unit;
    const row = rows.get(coating) ?? { coating, n: 0, m2: 0, kg: 0, pm2: 0, dkg: 0 };
    const m2 = sum(members, member => posQty(member, 'm2'));
    const done = step && unit.tops.includes(step) ? stepPct(unit, step) / 100 : 0;
    row.n++;
    row.m2 += m2;
    row.kg += kg;
    row.pm2 += m2 * done;
    row.dkg += kg * done;
    rows.set(coating, row);
  }
  return [...rows.values()];
}

/** Booked hours by area. */
export const hoursOf = ({ areas }: ProductivityReply) =>
  new Map(areas.map(({ area, hours }) => [area, toNumber(hours)]));
