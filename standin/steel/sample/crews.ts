import { unitsOf } from '../figures';
import type { Steel } from '../records';
import { weeksOf } from '../weeks';

/** Who works on the second stage of the hall. */
export const stageCrews = (): Steel['crews'] =>
  Object.entries({ imalat: [101, 102, 109, 113], montaj: [103, 104, 122] }).flatMap(([area, ids]) =>
    ids.map(id => ({ stage_code: '2', area, worker_id: `w${id}` })),
  );

const WEEK_HOURS = 40;

/** The people that each week needs by the plan; only the site has one of its own. */
export function fillCrews(steel: Steel) {
  for (const { k: week, plan } of weeksOf(steel, unitsOf(steel))) {
    const planned = Math.ceil(plan.site / WEEK_HOURS);
    if (planned) steel.manpower.push({ area: 'site', week, planned });
  }
}
