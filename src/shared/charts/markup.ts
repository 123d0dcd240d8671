import { shortened } from '@/core/texts';
import { esc } from '@/shared/report/esc';

type Attributes = Record<string, string | number | undefined>;

/** Coordinates are written in tenths of a pixel. */
export const tenth = (place: number) => Math.round(place * 10) / 10;

/** Where a line of one pixel fills exactly one row or column of pixels. */
export const crisp = (place: number) => Math.round(place) + 0.5;

const PLACES = /^(c?[xy]|[xy][12]|r|width|height)$/;

/** One element. Its attributes are escaped here, the markup inside it is not. */
export function el(name: string, attributes: Attributes, inside?: string): string {
  const written = Object.entries(attributes)
    .filter(([, value]) => value !== undefined)
    .map(
      ([key, value]) =>
        ` ${key}="${esc(typeof value === 'number' && PLACES.test(key) ? tenth(value) : (value ?? ''))}"`,
    )
    .join('');
  return inside === undefined ? `<${name}${written}/>` : `<${name}${written}>${inside}</${name}>`;
}

type TextLook = { size?: number; weight?: number; fill: string; anchor?: 'start' | 'middle' | 'end' } & Attributes;

/** `inside` takes ready markup in place of the words. */
export const label = (
  x: number,
  y: number,
  words: string,
  { size = 12, weight, fill, anchor = 'start', ...more }: TextLook,
  inside = esc(words),
) => el('text', { x, y, 'font-size': size, 'font-weight': weight, fill, 'text-anchor': anchor, ...more }, inside);

/** Nothing can be measured while a chart is put together: an average letter stands in for each. */
export const textWidth = (text: string, size: number, letter = 0.52) => text.length * size * letter;

/** The estimate is generous. Where a text must really not reach, this share of it is nearer the truth. */
export const REAL_WIDTH = 0.88;

/** What of a text fits into that much room. */
export const cutTo = (room: number, text: string, size: number) =>
  shortened(text, Math.floor(room / (textWidth('a', size) * REAL_WIDTH)));

export const widest = (texts: readonly string[], size: number, letter?: number) =>
  Math.max(0, ...texts.map(text => textWidth(text, size, letter)));

const THINNEST = 0.4;

/** An upright bar between its value and its base; only the corners at the value are ever round. */
export function vbar(x: number, w: number, yValue: number, yBase: number, look: Attributes, isRound = true) {
  const h = Math.abs(yBase - yValue);
  if (h < THINNEST || w <= 0) return '';
  const r = isRound ? Math.min(2, w / 2, h) : 0;
  const inward = yValue <= yBase ? r : -r;
  const [left, right, end, base] = [tenth(x), tenth(x + w), tenth(yValue), tenth(yBase)];
  const top = Math.min(yValue, yBase);
  const d = r
    ? `M${left} ${base}V${tenth(yValue + inward)}Q${left} ${end} ${tenth(x + r)} ${end}H${tenth(x + w - r)}Q${right} ${end} ${right} ${tenth(yValue + inward)}V${base}Z`
    : `M${left} ${tenth(top)}h${tenth(w)}v${tenth(h)}h${tenth(-w)}Z`;
  return el('path', { d, ...look });
}

/** A lying bar, round at its value. */
export function hbar(xBase: number, xValue: number, y: number, h: number, look: Attributes) {
  const length = Math.abs(xValue - xBase);
  if (length < THINNEST) return '';
  const r = Math.min(2, h / 2, length);
  const inward = xValue >= xBase ? -r : r;
  const [base, end, top, bottom] = [tenth(xBase), tenth(xValue), tenth(y), tenth(y + h)];
  const bend = tenth(xValue + inward);
  const d = `M${base} ${top}H${bend}Q${end} ${top} ${end} ${tenth(y + r)}V${tenth(y + h - r)}Q${end} ${bottom} ${bend} ${bottom}H${base}Z`;
  return el('path', { d, ...look });
}
