/*
 * Describes the six sitters and builds, out of rods, what they hold or what hangs beside them. The
 * builders turn a few measures into pieces, which `figure` adds to those of the body. Hands and
 * feet count from the sitter's own `x` and turn with the body, while things count from the middle
 * of the beam. Whoever moves or turns a sitter must therefore move a tablet along, or the hands
 * let go of it.
 */
import { bone, type Piece } from './bones';
import type { Person } from './figure';
import type { V } from './vectors';

/**
 * Joins each point to the one before it, so 21 points make 20 rods and a single point makes none.
 * The tiny `soft` keeps the joints from swelling.
 */
const cord = (r: number, ...points: V[]): Piece =>
  points.slice(1).map((to, i) => bone('rope', [points[i] as V, r], [to, r], 'hard', 0.002));

const tablet = (from: V, to: V, half: number): Piece => [bone('black', [from, 0.004], [to, half], 'board')];

function toolBag(x: number): Piece[] {
  // The two rolls of the bag end 2 cm apart (0.12 between their middles, less radii of 0.035 and
  // 0.065); the large `soft` closes that gap into one body.
  const roll = (y: number, half: number, r: number) =>
    bone('canvas', [[x - half, y, -0.1], r], [[x + half, y, -0.1], r], 'cloth', 0.1);
  // Slants forward by 1.5 cm to stay just in front of the lower roll, whose front is at z =
  // -0.165.
  const strap = (side: number) =>
    bone('leather', [[x + side, -0.29, -0.155], 0.003], [[x + side, -0.47, -0.17], 0.012], 'board');
  // Where the cord bends over the beam's edge, 1 cm above its top; both its ends run down to the
  // upper roll.
  const [left, right]: [V, V] = [
    [x - 0.03, 0.01, -0.02],
    [x + 0.03, 0.01, -0.02],
  ];
  return [
    [roll(-0.3, 0.08, 0.035), roll(-0.42, 0.085, 0.065)],
    [strap(-0.045)],
    [strap(0.045)],
    [bone('steel', [[x + 0.03, -0.3, -0.1], 0.011], [[x + 0.075, -0.17, -0.12], 0.009])],
    cord(0.008, [x - 0.08, -0.28, -0.1], left, right, [x + 0.08, -0.28, -0.1]),
  ];
}

function coiledRope(x: number): Piece[] {
  const loop = (z: number, shift: number, half: number, long: number) => {
    const points = Array.from({ length: 21 }, (_, i): V => {
      // Runs from 0 at the top to 2 at the bottom and back to 0, so the loop closes and hangs
      // `long` deep.
      const fall = 1 - Math.cos((i / 10) * Math.PI);
      // The factor grows with the depth and makes a drop of the circle: at i = 3 it is about 0.6
      // wide, at i = 7, as far below the middle, about 1.02.
      const out = Math.sin((i / 10) * Math.PI) * (0.55 + 0.45 * fall);
      return [x + shift + half * out, 0.012 - (long / 2) * fall, z];
    });
    return cord(0.009, ...points);
  };
  // Each loop lies a little nearer to the viewer than the last; uneven shifts and lengths keep
  // them from hiding one another.
  return [
    loop(-0.03, 0, 0.06, 0.4),
    loop(-0.045, 0.015, 0.075, 0.43),
    loop(-0.06, -0.005, 0.055, 0.47),
    loop(-0.07, 0.02, 0.05, 0.38),
  ];
}

/** From left to right; their legs hang in front of the beam. */
export const people: Person[] = [
  {
    body: { x: -1.52, turn: 0.25, lean: [-0.1, 0.1], tall: 0.98 },
    head: { look: [0.55, 0.02], skin: 'tan', hair: 'dark', beard: 0.5 },
    left: { hand: [-0.3, 0.05, 0.02], foot: [-0.02, -0.5, -0.38] },
    right: { hand: [0.28, 0.05, 0.02], foot: [0, -0.47, -0.24] },
    wears: { helmet: 'white', coat: 'navy', legs: 'coal' },
  },
  {
    body: { x: -1, turn: -0.2, lean: [-0.03, -0.04], tall: 0.93, wide: 0.88 },
    head: { look: [-0.6, 0.06, 0.1], skin: 'fair', hair: 'brown', ponytail: true },
    left: { hand: [-0.07, 0.34, -0.3], foot: [-0.09, -0.46, -0.3] },
    right: { hand: [0.07, 0.33, -0.3], foot: [0.12, -0.46, -0.22] },
    wears: { helmet: 'white', coat: 'olive', vest: 'ochre', legs: 'denim' },
    things: [tablet([-1.07, 0.29, -0.24], [-1.07, 0.42, -0.29], 0.036)],
  },
  {
    body: { x: -0.33, lean: [0.02, -0.32], tall: 0.965 },
    head: { look: [0.1, -0.02], skin: 'fair', hair: 'ash', beard: 0.75 },
    left: { hand: [-0.05, 0.14, -0.42], elbow: [-1, 0, 0.2], foot: [-0.2, -0.46, -0.3] },
    right: { hand: [0.05, 0.13, -0.42], elbow: [1, 0, 0.2], foot: [0.16, -0.45, -0.2] },
    wears: { helmet: 'ochre', coat: 'sand', legs: 'navy' },
    things: toolBag(-0.69),
  },
  {
    body: { x: 0.3, turn: 0.1, lean: [0.05, -0.1], tall: 0.94, wide: 0.88 },
    head: { look: [0.2, -0.42], skin: 'tan', hair: 'dark', ponytail: true },
    left: { hand: [-0.14, 0.2, -0.32], foot: [-0.06, -0.46, -0.22] },
    right: { hand: [0.15, 0.2, -0.32], foot: [0.08, -0.46, -0.34] },
    wears: { helmet: 'red', coat: 'grey', legs: 'coal' },
    things: [tablet([0.34, 0.17, -0.28], [0.35, 0.32, -0.36], 0.12)],
  },
  {
    body: { x: 0.86, turn: -0.3, lean: [-0.14, -0.14], tall: 0.97 },
    head: { look: [-0.55, -0.3, -0.1], skin: 'deep', hair: 'dark', beard: 0.8 },
    left: { hand: [-0.24, 0.27, -0.36], foot: [-0.15, -0.46, -0.24] },
    right: { hand: [0.28, 0.05, 0.02], foot: [0.14, -0.47, -0.26] },
    wears: { helmet: 'white', coat: 'coal', vest: 'rust', legs: 'denim' },
    things: coiledRope(1.16),
  },
  {
    body: { x: 1.46, turn: 0.9, lean: [0, 0.06], tall: 0.965 },
    head: { look: [0.9, 0.08], skin: 'fair', hair: 'brown' },
    left: { hand: [-0.26, 0.05, 0], foot: [-0.1, -0.47, -0.28] },
    right: { hand: [0, 0.53, -0.25], elbow: [1, -0.2, 0.2], foot: [0.12, 0.09, -0.24] },
    wears: { helmet: 'ochre', coat: 'denim', legs: 'olive' },
  },
];
