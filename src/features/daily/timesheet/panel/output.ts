import type { TimesheetMonth } from '../records';
import { sumsOf } from '../timesheetModel';

/** Hours and the quantity they brought. */
export type Output = { hours: number; quantity: number };

export type TypeOutput = {
  type: string;
  name: string;
  color?: string | null;
  unit: string;
  day: Output;
  month: Output;
};

/** Kinds of work that produce nothing. */
const NO_OUTPUT = ['_rework', '_demontaj'];

/** What each kind of work brought on the day, and in its month up to then as far as it is on screen. */
export function outputOf(month: TimesheetMonth, day: string, days: readonly string[]): TypeOutput[] {
  const onDay = sumsOf(month, [day]);
  const inMonth = sumsOf(
    month,
    days.filter(each => each.slice(0, 7) === day.slice(0, 7) && each <= day),
  );
  const keys = [onDay.hours, onDay.quantities, inMonth.hours, inMonth.quantities].flatMap(Object.keys);
  return [...new Set(keys)]
    .filter(type => !NO_OUTPUT.includes(type))
    .map(type => {
      const { name = type, color, unit } = month.types.find(({ key }) => key === type) ?? {};
      const of = ({ hours, quantities }: typeof onDay) => ({
        hours: hours[type] ?? 0,
        quantity: quantities[type] ?? 0,
      });
      return { type, name, color, unit: unit || 'kg', day: of(onDay), month: of(inMonth) };
    });
}
