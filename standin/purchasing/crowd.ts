import type { State } from '../state';
import { allPurchases } from './purchases';

/** For measurements: fills the requests of all projects up to that many. */
export function manyPurchases(state: State, count = 3000) {
  const all = allPurchases(state);
  const sample = [...all];
  const first = Math.max(...all.map(({ id }) => id)) + 1;
  for (let id = first; all.length < count; id++) {
    const row = structuredClone(sample[id % sample.length] as (typeof all)[number]);
    all.push({ ...row, id, no: `ST-${id}`, group: id });
  }
}
