import { addDays, isDay } from '@/core/dates';

const HALF_MS = 0.5 / 86_400_000;
/** 31 December 9999 */
const LAST_SERIAL = 2_958_465;

/**
 * The calendar day that a spreadsheet shows for a serial number, or null when it is none. The day is the sheet's own:
 * the phone's time zone has no part in it.
 */
export const dayOfSerial = (serial: number): string | null =>
  serial >= 0 && serial < LAST_SERIAL + 1
    ? // A date and time may end a hair short of midnight.
      addDays('1899-12-30', Math.floor(serial + HALF_MS))
    : null;

/** A date as people write it into a cell: ('24', '3', '5') is 2024-03-05. Null when there is no such day. */
export function dayOfParts(year: string, month: string, day: string): string | null {
  const written = [year.length === 2 ? `20${year}` : year, month.padStart(2, '0'), day.padStart(2, '0')].join('-');
  return isDay(written) ? written : null;
}
