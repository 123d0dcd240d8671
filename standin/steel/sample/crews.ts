import { unitsOf } from '../figures';
import type { Steel } from '../records';
import { weeksOf } from '../weeks';

const WEEK_HOURS = 40;

/** The people that each week needs by the plan; only the site has one of its own. */
export function fillCrews(steel: Steel) {
  for (const { k: week, plan } of weeksOf(steel, unitsOf(steel))) {
    const planned = Math.ceil(plan.site / WEEK_HOURS);
    if (planned) steel.manpower.push({ area: 'site', week, planned });
  }
}
