import { decimalParse } from '@/core/numbers';

/** Without the marks between thousands: where points and commas both stand, the last one begins the decimals. */
function withoutThousands(text: string) {
  const typed = text.replace(/\s/g, '');
  const [point, comma] = [typed.lastIndexOf('.'), typed.lastIndexOf(',')];
  return point < 0 || comma < 0 ? typed : typed.replaceAll(point > comma ? ',' : '.', '');
}

/** What was typed into a field: null when it is empty, NaN when it is no number. */
export const typedNumber = (text: string) => decimalParse(withoutThousands(text));

/** The number that a pasted cell begins with, whatever follows, such as its unit. Null without one. */
export function cellNumber(text: string): number | null {
  const number = Number.parseFloat(withoutThousands(text).replace(',', '.'));
  return Number.isFinite(number) ? number : null;
}

export const pasteNumber = (text: string) => cellNumber(text) ?? 0;
