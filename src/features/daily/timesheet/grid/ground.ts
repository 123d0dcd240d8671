import { W } from '@/kit/tables';
import type { TimesheetMonth } from '../records';
import { isMissing, isWeekend } from '../timesheetModel';

/** The colour behind a day: still to come, missing, or free. */
export function groundOf(month: TimesheetMonth, day: string): string {
  if (day > month.today) return W.ln2;
  if (isMissing(month, day, month.today)) return W.wbg;
  return isWeekend(day) ? W.press : W.pan;
}
