import type { Page } from 'playwright-core';
import { type Bone, figure, PAINTS, type Paint, SURFACES } from './figure';
import { paint } from './paint';
import { people } from './people';

type Row = number[];

// What workers.frag reads.
const [bones, kinds, pieces, bodies]: [Row[], Row[], Row[], Row[]] = [[], [], [], []];
const paints = Object.values(PAINTS).map(hex =>
  [1, 3, 5, 5].map(i => (Number.parseInt(hex.slice(i, i + 2), 16) / 255) ** 2.2),
);
const numberOf = (name: Paint) => Object.keys(PAINTS).indexOf(name);

/** Middle and half sides of the box around some bones, each followed by a number of the caller's. */
function boxAround(within: Pick<Bone, 'from' | 'to' | 'r'>[], first: number, end: number): Row[] {
  const sides = [0, 1, 2].map(axis => {
    const at = within.flatMap(({ from, to, r }) => [from, to].map(point => [point[axis] ?? 0, Math.max(...r) + 0.01]));
    return [Math.min(...at.map(([x = 0, r = 0]) => x - r)), Math.max(...at.map(([x = 0, r = 0]) => x + r))];
  });
  return [
    [...sides.map(([low = 0, high = 0]) => (low + high) / 2), first],
    [...sides.map(([low = 0, high = 0]) => (high - low) / 2), end],
  ];
}

for (const person of people) {
  const body = figure(person);
  const firstPiece = pieces.length / 2;
  for (const piece of body.pieces) {
    const firstBone = kinds.length;
    for (const { from, to, r, paint, soft = 0.03, is = 'hard' } of piece) {
      bones.push([...from, r[0]], [...to, r[1]]);
      kinds.push([numberOf(paint), soft, SURFACES.indexOf(is), 0]);
    }
    pieces.push(...boxAround(piece, firstBone, kinds.length));
  }
  const head = { from: body.face, to: body.face, r: [0.19, 0.19] as [number, number] };
  bodies.push(
    ...boxAround([head, ...body.pieces.flat()], firstPiece, pieces.length / 2),
    [...body.seat, person.vest ? 1 : 0],
    [...body.up, 0],
    [...body.side, 0],
    [...body.face, person.tall ?? 1],
    [...body.faceSide, person.beard ?? 0],
    [...body.faceUp, 0],
    [person.skin, person.hair, person.helmet, 'black' as const].map(numberOf),
  );
}

export const drawWorkers = (page: Page, samples: number) =>
  paint(page, {
    file: 'workers.webp',
    width: 1200,
    height: 495,
    shader: 'workers.frag',
    lists: { bones, kinds, pieces, bodies, paints },
    samples,
    quality: 0.85,
  });
