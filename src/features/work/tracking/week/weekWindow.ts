import { addDays, mondayOf } from '@/core/dates';
import type { TrackingUnit } from '@/steel/units';
import { actualWindow } from '@/steel/weeks';

/** The Monday of the first of three weeks, kept among those in which the parts have dates, and whether there are others. */
export function weekWindow(units: readonly TrackingUnit[], wanted: string, today: string) {
  let [first, last] = [today, today];
  for (const unit of units) {
    const { s, e } = actualWindow(unit);
    for (const day of [unit.pstart, unit.pend, s, e]) {
      if (!day) continue;
      if (day < first) first = day;
      if (day > last) last = day;
    }
  }
  const [earliest, latest] = [mondayOf(first), mondayOf(last)];
  const lastStart = addDays(latest, -14);
  let start = wanted || addDays(mondayOf(today), -14);
  if (start < earliest) start = earliest;
  if (start > lastStart && lastStart >= earliest) start = lastStart;
  return { start, hasEarlier: start > earliest, hasLater: addDays(start, 14) < latest };
}
