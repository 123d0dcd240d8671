import type { Page } from 'playwright-core';
import { type Bone, PAINTS, type Paint, SURFACES } from './bones';
import { figure } from './figure';
import { paint } from './paint';
import { people } from './people';

// The lists that workers.frag reads.
const bones: number[][] = [];
const kinds: number[][] = [];
const pieces: number[][] = [];
const bodies: number[][] = [];

const light = (hex: string, at: number) => (Number.parseInt(hex.slice(at, at + 2), 16) / 255) ** 2.2;
const paints = Object.values(PAINTS).map(hex => [light(hex, 1), light(hex, 3), light(hex, 5), 0]);
const numberOf = (name: Paint) => Object.keys(PAINTS).indexOf(name);

/** Middle and half sides of the box around some bones, with the numbers of the first and after the last thing in it. */
function boxAround(inside: Pick<Bone, 'from' | 'to' | 'r'>[], first: number, end: number) {
  const sides = ([0, 1, 2] as const).map(axis => {
    const reach = (sign: 1 | -1) =>
      Math.max(...inside.flatMap(({ from, to, r }) => [from, to].map(p => sign * p[axis] + Math.max(...r) + 0.01)));
    return { low: -reach(-1), high: reach(1) };
  });
  return [
    [...sides.map(({ low, high }) => (high + low) / 2), first],
    [...sides.map(({ low, high }) => (high - low) / 2), end],
  ];
}

for (const person of people) {
  const { head, wears, body } = person;
  const { seat, up, side, face, faceSide, faceUp, ...flesh } = figure(person);
  const firstPiece = pieces.length / 2;
  for (const piece of flesh.pieces) {
    const firstBone = kinds.length;
    for (const { paint, from, to, r, is, soft } of piece) {
      bones.push([...from, r[0]], [...to, r[1]]);
      kinds.push([numberOf(paint), soft, SURFACES.indexOf(is), 0]);
    }
    pieces.push(...boxAround(piece, firstBone, kinds.length));
  }
  bodies.push(
    ...boxAround([{ from: face, to: face, r: [0.19, 0.19] }, ...flesh.pieces.flat()], firstPiece, pieces.length / 2),
    [...seat, wears.vest ? 1 : 0],
    [...up, 0],
    [...side, 0],
    [...face, body.tall ?? 1],
    [...faceSide, head.beard ?? 0],
    [...faceUp, 0],
    [numberOf(head.skin), numberOf(head.hair), numberOf(wears.helmet), 0],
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
    quality: 0.93,
  });
