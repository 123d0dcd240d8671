import { t } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { el, label } from '@/shared/charts/markup';
import { C } from '@/ui/theme';
import type { FamilyKey, SectionSize } from './sections';

export type Shape = 'I' | 'U' | 'T' | 'L' | 'BOX' | 'CHS' | 'FLAT' | 'SQ' | 'RD';

export const SHAPES: Record<FamilyKey, Shape> = {
  IPE: 'I',
  IPN: 'I',
  HEA: 'I',
  HEB: 'I',
  HEM: 'I',
  UPN: 'U',
  UPE: 'U',
  L_EQ: 'L',
  L_UNEQ: 'L',
  T: 'T',
  SHS: 'BOX',
  RHS: 'BOX',
  CHS: 'CHS',
  FLAT: 'FLAT',
  SQ: 'SQ',
  RD: 'RD',
};

/** The sign of the height, and width and height in mm. */
function extents(shape: Shape, { h = 0, b = 0, a = 0, t = 0, d = 0 }: SectionSize['mm']): [string, number, number] {
  if (shape === 'CHS' || shape === 'RD') return ['Ø', d, d];
  if (shape === 'FLAT') return ['t', b, t];
  if (shape === 'SQ') return ['h', a, a];
  return shape === 'L' ? ['a', b, a] : ['h', b, h];
}

const SIZE = 260;
/** Above the section and left of it, for its dimensions. */
const EDGE = 46;
const ROOM = 198;

/** The section to scale, as SVG. */
export function sectionDrawing(shape: Shape, { name, mm }: SectionSize): string {
  const { h = 0, b = 0, tw = 0, tf = 0, r = 0, a = 0, t: wall = 0, d = 0 } = mm;
  const [sign, across, down] = extents(shape, mm);
  const scale = ROOM / Math.max(across, down);
  const left = EDGE + (ROOM - across * scale) / 2;
  const top = EDGE + (ROOM - down * scale) / 2;

  const px = (length: number) => length.toFixed(1);
  // In mm from the section's corner. The thinnest sheet still shows.
  const rect = (x: number, y: number, width: number, height: number, radius = 0, fill = C.indT) =>
    el('rect', {
      x: px(left + x * scale),
      y: px(top + y * scale),
      width: px(Math.max(0.8, width * scale)),
      height: px(Math.max(0.8, height * scale)),
      rx: px(radius * scale),
      fill,
    });
  const circle = (radius: number, fill = C.indT) =>
    el('circle', { cx: left + (d / 2) * scale, cy: top + (d / 2) * scale, r: radius * scale, fill });
  // Half a millimetre into the flange, so that no seam shows.
  const web = (x: number, height: number) => rect(x, tf - 0.5, tw, height);
  const flanges = () => rect(0, 0, b, tf) + rect(0, h - tf, b, tf);

  const drawn: Record<Shape, () => string> = {
    I: () => flanges() + web((b - tw) / 2, h - 2 * tf + 1),
    U: () => flanges() + web(0, h - 2 * tf + 1),
    T: () => rect(0, 0, b, tf) + web((b - tw) / 2, h - tf + 0.5),
    L: () => rect(0, 0, wall, a) + rect(0, a - wall, b, wall),
    BOX: () => rect(0, 0, b, h, r) + rect(wall, wall, b - 2 * wall, h - 2 * wall, r - wall, C.quiet),
    CHS: () => circle(d / 2) + circle(d / 2 - wall, C.quiet),
    FLAT: () => rect(0, 0, b, wall),
    SQ: () => rect(0, 0, a, a),
    RD: () => circle(d / 2),
  };

  const line = (x1: number, y1: number, x2: number, y2: number, width = 1) =>
    el('line', { x1, y1, x2, y2, stroke: C.mut, 'stroke-width': width });
  const words = (x: number, y: number, text: string, transform?: string) =>
    label(x, y, text, { weight: 600, fill: C.ink, anchor: 'middle', 'font-family': "'Barlow', sans-serif", transform });
  const [right, bottom] = [left + across * scale, top + down * scale];
  const [middle, centre] = [(left + right) / 2, (top + bottom) / 2];
  const height = [
    line(left - 18, top, left - 18, bottom),
    ...[top, bottom].map(y => line(left - 24, y, left - 4, y, 0.8)),
    words(left - 24, centre, `${sign} ${shortNumber(down, 3)}`, `rotate(-90 ${left - 24} ${centre})`),
  ];
  const width = [
    line(left, top - 18, right, top - 18),
    ...[left, right].map(x => line(x, top - 24, x, top - 4, 0.8)),
    words(middle, top - 24, `b ${shortNumber(across, 3)}`),
  ];
  return el(
    'svg',
    { viewBox: `0 0 ${SIZE} ${SIZE}`, width: SIZE, height: SIZE, 'aria-label': t('{n} kesit çizimi', { n: name }) },
    drawn[shape]() + height.join('') + (sign === 'Ø' ? '' : width.join('')),
  );
}
