import { add, aside, between, sub, unit, type V } from './vectors';

// What photos.frag draws: boxes and cylinders, and steel sections made of them.

type Kind = 'plain' | 'seam' | 'gravel' | 'concrete' | 'paper' | 'rust';

/** Colour, how much it shines, and how it looks close by. */
const PAINTS = {
  grey: ['#8f979c', 0.25, 'plain'],
  primer: ['#8a3b2a', 0.1, 'plain'],
  blue: ['#35506b', 0.3, 'plain'],
  zinc: ['#b3b9bc', 0.5, 'plain'],
  raw: ['#77736f', 0.35, 'rust'],
  seam: ['#9b9a98', 0.6, 'seam'],
  bolt: ['#a9a79c', 0.5, 'plain'],
  concrete: ['#a9a69f', 0, 'concrete'],
  floor: ['#8d8f8e', 0.25, 'concrete'],
  gravel: ['#8f8069', 0, 'gravel'],
  wood: ['#a07c4f', 0, 'plain'],
  orange: ['#d9701c', 0.3, 'plain'],
  yellow: ['#d8a917', 0.3, 'plain'],
  white: ['#dcdcd8', 0.2, 'plain'],
  paper: ['#efeee9', 0, 'paper'],
  black: ['#1d1d1f', 0.1, 'plain'],
  rubber: ['#2b2b2c', 0, 'plain'],
  glow: ['#ffd9a0', 9, 'plain'],
} satisfies Record<string, [string, number, Kind]>;

export type SolidPaint = keyof typeof PAINTS;

const KINDS: Kind[] = ['plain', 'seam', 'gravel', 'concrete', 'paper', 'rust'];
const light = (hex: string, at: number) => (Number.parseInt(hex.slice(at, at + 2), 16) / 255) ** 2.2;

/** The list of that name in the shader: the colours, then how each looks close by. */
export const paints = [
  ...Object.values(PAINTS).map(([hex, shine]) => [light(hex, 1), light(hex, 3), light(hex, 5), shine]),
  ...Object.values(PAINTS).map(([, , kind]) => [KINDS.indexOf(kind), 0, 0, 0]),
];

/** The four rows of one. */
export type Solid = number[][];

/** A box, or a cylinder along its y. */
export const solid = (
  paint: SolidPaint,
  middle: V,
  half: V,
  x: V = [1, 0, 0],
  y: V = [0, 1, 0],
  isRound = false,
): Solid => [
  [...middle, Object.keys(PAINTS).indexOf(paint)],
  [...half, isRound ? 1 : 0],
  [...x, 0],
  [...y, 0],
];

export const box = (paint: SolidPaint, [x0, x1]: number[], [y0, y1]: number[], [z0, z1]: number[]) => {
  const middle = (a = 0, b = 0) => (a + b) / 2;
  return solid(
    paint,
    [middle(x0, x1), middle(y0, y1), middle(z0, z1)],
    [middle(-(x0 ?? 0), x1), middle(-(y0 ?? 0), y1), middle(-(z0 ?? 0), z1)],
  );
};

export const UP: V = [0, 1, 0];

/** A rolled section from end to end; `up` is where its upper flange lies. */
export function beam(paint: SolidPaint, from: V, to: V, [high, wide, thick = 0.02]: number[], up: V = UP): Solid[] {
  const long = unit(sub(to, from));
  const top = aside(up, long);
  const middle = between(from, to, 0.5);
  const half = Math.hypot(...sub(to, from)) / 2;
  const [h = 0, w = 0] = [high, wide];
  const part = (at: number, tall: number, deep: number) =>
    solid(paint, add(middle, top, at), [half, tall / 2, deep / 2], long, top);
  return [part((h - thick) / 2, thick, w), part((thick - h) / 2, thick, w), part(0, h - thick, thick * 0.7)];
}

export const tube = (paint: SolidPaint, from: V, to: V, r: number) => {
  const long = unit(sub(to, from));
  const side = aside(Math.abs(long[1]) > 0.9 ? [1, 0, 0] : UP, long);
  return solid(paint, between(from, to, 0.5), [r, Math.hypot(...sub(to, from)) / 2, r], side, long, true);
};

/** A washer with the head or nut on it, standing out along `way`. */
export const bolt = (at: V, way: V, r = 0.018): Solid[] => [
  tube('bolt', at, add(at, way, r * 0.3), r * 1.5),
  tube('bolt', at, add(at, way, r * 1.3), r),
  tube('zinc', at, add(at, way, r * 2), r * 0.6),
];
