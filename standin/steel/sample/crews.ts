import { mondayOf } from '../days';
import { unitsOf } from '../figures';
import type { Steel } from '../records';
import { weeksOf } from '../weeks';

const WEEK_HOURS = 40;

/** Hours booked for an hour of the plan. */
const PACE = { shop: 0.92, site: 1.12 };

/** The crews of each week, as many as the recorded progress took. Only the site has a plan of its own. */
export function fillCrews(steel: Steel, today: string) {
  for (const { monday, k: week, yw, earned, plan } of weeksOf(steel, unitsOf(steel))) {
    for (const area of ['shop', 'site'] as const) {
      const hours = Math.round(earned[area] * PACE[area]);
      const heads = Math.ceil(hours / WEEK_HOURS);
      if (heads && monday <= mondayOf(today)) {
        steel.weekly_hours.push({ area: area === 'shop' ? 'imalat' : 'montaj', yw, heads, monday, hours });
      }
    }
    const planned = Math.ceil(plan.site / WEEK_HOURS);
    if (planned) steel.manpower.push({ area: 'site', week, planned });
  }
}
