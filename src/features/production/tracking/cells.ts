import { rounded } from '@/core/numbers';
import { dayOfParts, dayOfSerial } from '@/shared/files/cellDays';
import type { Cell } from '@/shared/files/readWorkbook';

/** What a cell says about a step: how far it is, or the day on which it was finished. */
export type CellReading = { pct: number; date?: string };

/** Empty, or marked as out of scope. */
export const isBlank = (cell: Cell | undefined) =>
  cell === undefined || cell === null || /^(k\.?d\.?)?$/i.test(String(cell).trim());

const NOTHING = /^[-–—0]$/;
const DONE = /^(✓|✔|x|ok|evet|ja|yes)$/i;
/** Also without its year: "12.03." isn't 12.03 %. */
const DAY = /^(\d{1,2})[./-](\d{1,2})[./-](\d{0,4})(?!\d)/;
const ISO_DAY = /^(\d{4})-(\d{1,2})-(\d{1,2})/;

/** "12. März 2025", "3/4": whatever it is, no percentage. */
const TWO_NUMBERS = /\d[.,]?[^\d.,]+\d/;

/** From here on a number is a date: 20001 is in October 1954. */
const FIRST_SERIAL = 20_000;

/** Null when nobody can tell what is meant, as for 31 February. */
export function readCell(cell: Cell): CellReading | null {
  if (typeof cell === 'number' && cell > FIRST_SERIAL) return finishedOn(dayOfSerial(cell));
  if (typeof cell === 'string') {
    const text = cell.trim();
    if (NOTHING.test(text)) return { pct: 0 };
    if (DONE.test(text)) return { pct: 100 };
    const [isDay, day = '', month = '', year = ''] = DAY.exec(text) ?? [];
    if (isDay) return finishedOn(dayOfParts(year, month, day));
    const [isIso, isoYear = '', isoMonth = '', isoDay = ''] = ISO_DAY.exec(text) ?? [];
    if (isIso) return finishedOn(dayOfParts(isoYear, isoMonth, isoDay));
    if (TWO_NUMBERS.test(text)) return null;
  }
  const pct = trkPct(cell);
  return pct === null ? null : { pct };
}

const finishedOn = (date: string | null) => (date ? { pct: 100, date } : null);

/** A percentage as people write it: 50, "50,5", "%50". As a number, 0.5 is the 50 % of a cell formatted for them. */
function trkPct(value: Cell | undefined): number | null {
  if (isBlank(value)) return null;
  const number =
    typeof value === 'string' ? Number.parseFloat(value.replace('%', '').replace(',', '.')) : Number(value);
  if (!Number.isFinite(number)) return null;
  return inRange(typeof value !== 'string' && number > 0 && number <= 1 ? number * 100 : number);
}

/** As far as a sheet can tell percentages apart. */
export const inRange = (pct: number) => Math.min(100, Math.max(0, rounded(pct, 2)));
