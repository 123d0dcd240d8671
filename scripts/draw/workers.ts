import { readFileSync, writeFileSync } from 'node:fs';
import { openBrowser } from '../../e2e/browser';
import { addBody, addPerson, lists, PAINTS, type Person, type V, WHAT } from './figure';
import { paint } from './light';

const people: Person[] = [
  { x: -1.52, tall: 0.98, turn: 0.25, lean: [-0.1, 0.1], look: [0.55, 0.02], hands: [[-0.3, 0.05, 0.02], [0.28, 0.05, 0.02]], feet: [[-0.02, -0.5, -0.38], [0.0, -0.47, -0.24]], coat: 'navy', legs: 'coal', helmet: 'white', skin: 'tan', hair: 'dark', beard: 0.5 },
  { x: -1.0, tall: 0.93, wide: 0.88, turn: -0.2, lean: [-0.03, -0.04], look: [-0.6, 0.06, 0.1], hands: [[-0.07, 0.34, -0.3], [0.07, 0.33, -0.3]], feet: [[-0.09, -0.46, -0.3], [0.12, -0.46, -0.22]], coat: 'olive', vest: 'ochre', legs: 'denim', helmet: 'white', skin: 'fair', hair: 'brown', ponytail: true,
    holds: at => [[{ from: at([0, 0.28, -0.35]), to: at([0, 0.4, -0.36]), r: [0.03, 0.03], paint: 'steel', what: WHAT.board }]] },
  { x: -0.33, tall: 0.965, lean: [0.02, -0.32], look: [0.1, -0.02], hands: [[-0.05, 0.14, -0.42], [0.05, 0.13, -0.42]], elbows: [[-1, 0, 0.2], [1, 0, 0.2]], feet: [[-0.2, -0.46, -0.3], [0.16, -0.45, -0.2]], coat: 'sand', legs: 'navy', helmet: 'ochre', skin: 'fair', hair: 'ash', beard: 0.75 },
  { x: 0.3, tall: 0.94, wide: 0.88, turn: 0.1, lean: [0.05, -0.1], look: [0.2, -0.42], hands: [[-0.14, 0.2, -0.32], [0.15, 0.2, -0.32]], feet: [[-0.06, -0.46, -0.22], [0.08, -0.46, -0.34]], coat: 'grey', legs: 'coal', helmet: 'red', skin: 'tan', hair: 'dark', ponytail: true,
    holds: at => [[{ from: at([0, 0.17, -0.38]), to: at([0, 0.32, -0.46]), r: [0.004, 0.12], paint: 'black', what: WHAT.board }]] },
  { x: 0.86, tall: 0.97, turn: -0.3, lean: [-0.14, -0.14], look: [-0.55, -0.3, -0.1], hands: [[-0.24, 0.27, -0.36], [0.28, 0.05, 0.02]], feet: [[-0.15, -0.46, -0.24], [0.14, -0.47, -0.26]], coat: 'coal', vest: 'rust', legs: 'denim', helmet: 'white', skin: 'deep', hair: 'dark', beard: 0.8 },
  { x: 1.46, tall: 0.965, turn: 0.9, lean: [0, 0.06], look: [0.9, 0.08], hands: [[-0.26, 0.05, 0.0], [0.0, 0.53, -0.25]], elbows: [[-0.7, -0.5, 0.6], [1, -0.2, 0.2]], feet: [[-0.1, -0.47, -0.28], [0.12, 0.09, -0.24]], coat: 'denim', legs: 'olive', helmet: 'ochre', skin: 'fair', hair: 'brown' },
];
for (const person of people) addPerson(person);

const still = [[0, 0, 0, 0], [0, 1, 0, 0], [1, 0, 0, 0], [0, 0, 0, 0], [0, 0, 0, 0], [0, 0, 0, 0], [0, 0, 0, 0]];
const cord = (points: V[], r: number) => points.slice(1).map((to, i) => ({ from: points[i] as V, to, r: [r, r] as [number, number], paint: 'rope' as const, soft: 0.002 }));
const x = -0.69;
addBody(
  [
    [
      { from: [x - 0.08, -0.3, -0.1], to: [x + 0.08, -0.3, -0.1], r: [0.035, 0.035], paint: 'canvas', what: WHAT.cloth },
      { from: [x - 0.085, -0.42, -0.1], to: [x + 0.085, -0.42, -0.1], r: [0.065, 0.065], paint: 'canvas', soft: 0.1, what: WHAT.cloth },
    ],
    [{ from: [x - 0.045, -0.29, -0.155], to: [x - 0.045, -0.47, -0.17], r: [0.003, 0.012], paint: 'leather', what: WHAT.board }],
    [{ from: [x + 0.045, -0.29, -0.155], to: [x + 0.045, -0.47, -0.17], r: [0.003, 0.012], paint: 'leather', what: WHAT.board }],
    [{ from: [x + 0.03, -0.3, -0.1], to: [x + 0.075, -0.17, -0.12], r: [0.011, 0.009], paint: 'steel' }],
    cord([[x - 0.08, -0.28, -0.09], [x - 0.03, 0.01, -0.02], [x + 0.03, 0.01, -0.02], [x + 0.08, -0.28, -0.09]], 0.008),
  ],
  still,
);
const loop = (x: number, wide: number, long: number, z: number) =>
  cord(Array.from({ length: 21 }, (_, i) => [x + wide * Math.sin((i / 10) * Math.PI) * (1 - 0.45 * Math.cos((i / 10) * Math.PI)), 0.012 - long + long * Math.cos((i / 10) * Math.PI), z] as V), 0.009);
addBody([loop(1.16, 0.06, 0.2, -0.03), loop(1.175, 0.075, 0.215, -0.045), loop(1.155, 0.055, 0.235, -0.06), loop(1.18, 0.05, 0.19, -0.07)], still);

const linear = (hex: string) => [1, 3, 5].map(i => (Number.parseInt(hex.slice(i, i + 2), 16) / 255) ** 2.2);
const [scale = 1, samples = 4, left = 0, top = 0, width = 1200, height = 495] = process.argv.slice(2).map(Number);
const browser = await openBrowser();
const page = await browser.newPage();
const read = (name: string) => readFileSync(new URL(name, import.meta.url), 'utf8');
const shader = (read('common.glsl') + read('workers.frag'))
  .replaceAll('BONES', String(lists.kind.length))
  .replaceAll('PIECES', String(lists.piece.length / 2))
  .replaceAll('BODIES', String(lists.body.length / 9))
  .replaceAll('PAINTS', String(Object.keys(PAINTS).length));
console.time('paint');
const png = await paint(page, {
  width: Math.round(width / scale),
  height: Math.round(height / scale),
  shader,
  shapes: {
    size: [[width / scale, height / scale, 0, 0]],
    view: [[left, top, scale, samples]],
    ...lists,
    paints: Object.values(PAINTS).map(hex => [...linear(hex), 0]),
  },
});
console.timeEnd('paint');
writeFileSync('/tmp/draw/workers.png', png);
await browser.close();
console.log(lists.kind.length);
