import { readFileSync, writeFileSync } from 'node:fs';
import { openBrowser } from '../../e2e/browser';
import { paint } from './light';

type Box = { at: [number, number, number]; half: [number, number, number]; tone?: number; turn?: number };

// Metres; the front beam's top edge is the origin, x to the right, y up, z away from the viewer.
const boxes: Box[] = [];
const box = (x0: number, x1: number, y0: number, y1: number, z0: number, z1: number, tone = 1) =>
  boxes.push({ at: [(x0 + x1) / 2, (y0 + y1) / 2, (z0 + z1) / 2], half: [(x1 - x0) / 2, (y1 - y0) / 2, (z1 - z0) / 2], tone });

function beamX(x0: number, x1: number, top: number, z: number, h = 0.5, w = 0.3, t = 0.035) {
  box(x0, x1, top - t, top, z, z + w);
  box(x0, x1, top - h, top - h + t, z, z + w);
  box(x0, x1, top - h, top, z + w / 2 - t / 3, z + w / 2 + t / 3);
}
function beamZ(x: number, top: number, z0: number, z1: number, h = 0.45, w = 0.28, t = 0.035) {
  box(x - w / 2, x + w / 2, top - t, top, z0, z1);
  box(x - w / 2, x + w / 2, top - h, top - h + t, z0, z1);
  box(x - t / 3, x + t / 3, top - h, top, z0, z1);
}
function column(x: number, z: number, y0: number, y1: number, w = 0.4, t = 0.04) {
  box(x - w / 2, x + w / 2, y0, y1, z, z + t);
  box(x - w / 2, x + w / 2, y0, y1, z + w - t, z + w);
  box(x - t / 3, x + t / 3, y0, y1, z, z + w);
}

const X = [-16.4, -5.47, 5.47, 16.4];
const Z = [0.0, 8, 16, 24, 32];
const FLOORS = [-0.65, -5.2, -9.8];
beamX(-40, 40, 0, 0, 0.65, 0.3, 0.045);
Z.forEach((z, row) => {
  X.forEach((x, i) => column(x, z, -30, row === 0 ? -0.65 : [3.2, 5.5, 2.2, 4.6][(i + row) % 4] ?? 3));
  for (const top of FLOORS) if (row || top < -1) beamX(-40, 40, top + 0.65, z);
});
for (const x of X) for (const top of FLOORS) beamZ(x, top + (top > -1 ? 0.65 : 0.65), 0.4, 34);

const scale = Number(process.argv[2] ?? 4);
const samples = Number(process.argv[3] ?? 8);
const browser = await openBrowser();
const page = await browser.newPage();
const shader = readFileSync(new URL('background.frag', import.meta.url), 'utf8').replaceAll('COUNT', String(boxes.length));
console.time('paint');
const png = await paint(page, {
  width: Math.round(2560 / scale),
  height: Math.round(1306 / scale),
  shader,
  shapes: {
    size: [[2560 / scale, 1306 / scale, samples, scale]],
    place: boxes.map(b => [...b.at, Math.sin(b.turn ?? 0)]),
    half_: boxes.map(b => [...b.half, b.tone ?? 1]),
  },
});
console.timeEnd('paint');
writeFileSync('/tmp/draw/bg.png', png);
await browser.close();
console.log(boxes.length);
