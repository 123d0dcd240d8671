// The server's own library of sections. The app has another one: a test compares them.

const sizes = (list: string) => new Map(list.split(', ').map(size => size.split(' ') as [string, string]));

/** Height, and the mass of a metre as the mills list it. */
const ROLLED: Record<string, Map<string, string>> = {
  IPE: sizes(
    '80 6, 100 8.1, 120 10.4, 140 12.9, 160 15.8, 180 18.8, 200 22.4, 220 26.2, 240 30.7, 270 36.1, 300 42.2, 330 49.1, 360 57.1, 400 66.3, 450 77.6, 500 90.7, 550 106, 600 122',
  ),
  HEA: sizes(
    '100 16.7, 120 19.9, 140 24.7, 160 30.4, 180 35.5, 200 42.3, 220 50.5, 240 60.3, 260 68.2, 280 76.4, 300 88.3, 320 97.6, 340 105, 360 112, 400 125, 450 140, 500 155, 550 166, 600 178, 650 190, 700 204, 800 224, 900 252, 1000 272',
  ),
  HEB: sizes(
    '100 20.4, 120 26.7, 140 33.7, 160 42.6, 180 51.2, 200 61.3, 220 71.5, 240 83.2, 260 93, 280 103, 300 117, 320 127, 340 134, 360 142, 400 155, 450 171, 500 187, 550 199, 600 212, 650 225, 700 241, 800 262, 900 291, 1000 314',
  ),
  HEM: sizes(
    '100 41.8, 120 52.1, 140 63.2, 160 76.2, 180 88.9, 200 103, 220 117, 240 157, 260 172, 280 189, 300 238, 320 245, 340 248, 360 250, 400 256, 450 263, 500 270, 550 278, 600 285, 650 293, 700 301, 800 317, 900 333, 1000 349',
  ),
  UPN: sizes(
    '50 5.59, 65 7.09, 80 8.64, 100 10.6, 120 13.4, 140 16, 160 18.8, 180 22, 200 25.3, 220 29.4, 240 33.2, 260 37.9, 280 41.8, 300 46.2, 320 59.5, 350 60.6, 380 63.1, 400 71.8',
  ),
};

const OTHER_NAMES: Record<string, string> = { IPBL: 'HEA', IPB: 'HEB', IPBV: 'HEM', U: 'UPN' };

/** kg of a metre from mm², to three digits as in the tables. */
const massOf = (area: number) => Number((area * 0.00785).toPrecision(3));

/** The root's radius grows with the longer leg. */
const angle = (a: number, b: number, t: number) => {
  const r = Math.max(a, b) < 65 ? 2 + Math.max(a, b) / 10 : 2.5 + Math.max(a, b) / 11;
  return massOf(t * (a + b - t) + 0.107 * r * r);
};

/** Cold-formed: the corners are rounder the thicker the wall is. */
function tube(h: number, b: number, t: number) {
  const corners = t <= 6 ? 2.575 : t <= 10 ? 3.434 : 4.292;
  return massOf(2 * t * (h + b - 2 * t) - corners * t * t);
}

type Size = { name: string; kg: number };

const named = (kind: string, ...mm: number[]) => `${kind}${mm.join('×').replaceAll('.', ',')}`;

/** By how crews write them, without blanks. */
const SHAPES: [RegExp, (...mm: number[]) => Size][] = [
  [/^(?:CHS|RO)([\d.]+)X([\d.]+)$/, (d, t) => ({ name: named('CHS ', d, t), kg: massOf(Math.PI * t * (d - t)) })],
  [/^(?:SHS|QRO)([\d.]+)X([\d.]+)$/, (a, t) => ({ name: named('SHS ', a, a, t), kg: tube(a, a, t) })],
  [/^(?:SHS|QRO)([\d.]+)X\1X([\d.]+)$/, (a, t) => ({ name: named('SHS ', a, a, t), kg: tube(a, a, t) })],
  [/^(?:RHS|RRO)([\d.]+)X([\d.]+)X([\d.]+)$/, (h, b, t) => ({ name: named('RHS ', h, b, t), kg: tube(h, b, t) })],
  [/^L([\d.]+)X([\d.]+)$/, (a, t) => ({ name: named('L ', a, a, t), kg: angle(a, a, t) })],
  [/^L([\d.]+)X([\d.]+)X([\d.]+)$/, (a, b, t) => ({ name: named('L ', a, b, t), kg: angle(a, b, t) })],
  [/^(?:Ø|RD|RUND)([\d.]+)$/, d => ({ name: named('Ø ', d), kg: massOf((Math.PI * d * d) / 4) })],
  [/^(?:VK|SQ|KARE)([\d.]+)$/, a => ({ name: named('', a, a), kg: massOf(a * a) })],
  // Flats begin with the width, plates with the thickness.
  [
    /^(?:FLA?|FLACH|LAMA|PL|BL|BLECH|SA[CÇ]|)([\d.]+)X([\d.]+)$/,
    (a, b) => ({ name: a < b ? named('PL ', a, b) : named('', a, b), kg: Math.round(a * b * 7.85) / 1000 }),
  ],
];

/** What a crew has written, with the mass of a metre; undefined when the library doesn't have it. */
export function sizeOf(written: string): Size | undefined {
  const text = written
    .toUpperCase()
    .replaceAll('İ', 'I')
    .replace(/([A-Z])\.\s/, '$1')
    .replace(/[×*]/g, 'X')
    .replaceAll(',', '.')
    .replace(/[\s_-]/g, '')
    .replace(/^HE(\d+)([ABM])$/, 'HE$2$1');
  const [, letters = '', height = ''] = /^([A-Z]+)(\d+)$/.exec(text) ?? [];
  const family = OTHER_NAMES[letters] ?? letters;
  const listed = ROLLED[family]?.get(height);
  if (listed) return { name: `${family} ${height}`, kg: Number(listed) };
  for (const [shape, size] of SHAPES) {
    const mm = shape.exec(text)?.slice(1).map(Number);
    if (mm?.every(each => each > 0)) return size(...mm);
  }
  return undefined;
}
