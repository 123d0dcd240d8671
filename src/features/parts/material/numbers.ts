import { lang } from '@/core/texts';

/** Without the marks between thousands: where points and commas both stand, the last one begins the decimals. */
function withoutThousands(text: string) {
  const typed = text.replace(/\s/g, '');
  const [point, comma] = [typed.lastIndexOf('.'), typed.lastIndexOf(',')];
  return point < 0 || comma < 0 ? typed : typed.replaceAll(point > comma ? ',' : '.', '');
}

const DECIMAL_COMMA = /^-?\d[\d.\s]*,(\d{1,2}|\d{4,})(?!\d)/;
const DECIMAL_POINT = /^-?\d[\d,\s]*\.(\d{1,2}|\d{4,})(?!\d)/;

/** What stands between thousands in a table. */
export type ThousandsMark = '.' | ',';

/** Tells it by the decimals of other cells: beside 73,9 kg a length of 6.000 is six metres. In doubt it is the language's. */
export function thousandsMark(cells: readonly string[]): ThousandsMark {
  const hasCommas = cells.some(cell => DECIMAL_COMMA.test(cell));
  const hasPoints = cells.some(cell => DECIMAL_POINT.test(cell));
  if (hasCommas === hasPoints) return lang() === 'en' ? ',' : '.';
  return hasCommas ? '.' : ',';
}

const GROUPED = /^-?[1-9]\d{0,2}([.,]\d{3})+(?![\d.,])/;

/** The number that a pasted cell begins with, whatever follows, such as its unit. Null without one. */
export function cellNumber(text: string, thousands: ThousandsMark): number | null {
  const cell = text.replace(/\s/g, '');
  const digits = GROUPED.test(cell) ? cell.replaceAll(thousands, '') : cell;
  const number = Number.parseFloat(withoutThousands(digits).replace(',', '.'));
  return Number.isFinite(number) ? number : null;
}
