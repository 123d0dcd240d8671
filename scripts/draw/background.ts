import { readFileSync, writeFileSync } from 'node:fs';
import { openBrowser } from '../../e2e/browser';
import { paint } from './light';

// Metres; the front beam's top edge is the origin, x to the right, y up, z away from the viewer.
const place: number[][] = [];
const extent: number[][] = [];
function box(x: [number, number], y: [number, number], z: [number, number], tone = 1, turn = 0) {
  place.push([...[x, y, z].map(([a, b]) => (a + b) / 2), Math.sin(turn)]);
  extent.push([...[x, y, z].map(([a, b]) => (b - a) / 2), tone]);
}

const T = 0.035;
function beamAcross(x: [number, number], top: number, z: number, high = 0.5, wide = 0.3, tone = 1) {
  box(x, [top - T, top], [z, z + wide], tone);
  box(x, [top - high, top - high + T], [z, z + wide], tone);
  box(x, [top - high, top], [z + wide / 2 - T / 3, z + wide / 2 + T / 3], tone);
}
function beamAway(x: number, top: number, z: [number, number], high = 0.45, wide = 0.28) {
  box([x - wide / 2, x + wide / 2], [top - T, top], z);
  box([x - wide / 2, x + wide / 2], [top - high, top - high + T], z);
  box([x - T / 3, x + T / 3], [top - high, top], z);
}
function column(x: number, z: number, y: [number, number], wide = 0.4) {
  box([x - wide / 2, x + wide / 2], y, [z, z + T]);
  box([x - wide / 2, x + wide / 2], y, [z + wide - T, z + wide]);
  box([x - T / 3, x + T / 3], y, [z, z + wide]);
}
/** A flat bar from one point to another. */
function bar(x0: number, y0: number, x1: number, y1: number, z: number, thick: number, tone = 1) {
  const long = Math.hypot(x1 - x0, y1 - y0) / 2;
  const [x, y] = [(x0 + x1) / 2, (y0 + y1) / 2];
  box([x - long, x + long], [y - thick / 2, y + thick / 2], [z, z + thick], tone, Math.atan2(y1 - y0, x1 - x0));
}

const COLUMNS = [-16.4, -5.47, 5.47, 16.4];
const ROWS = [0, 8, 16, 24, 32];
const FLOORS = [0, -4.55, -9.15];
const TOPS = [3.2, 5.5, 2.2, 4.6];

beamAcross([-40, 40], 0, 0, 0.65, 0.3, 0.9);
for (const [row, z] of ROWS.entries()) {
  for (const [i, x] of COLUMNS.entries()) column(x, z, [-30, row ? (TOPS[(i + row) % 4] ?? 3) : -0.65]);
  for (const top of FLOORS) if (z || top) beamAcross([-40, 40], top, z);
}
for (const x of COLUMNS) for (const top of FLOORS) beamAway(x, top, [0.4, 34]);

// The end plates and bolts where the front columns carry the beam.
for (const x of [-5.47, 5.47]) {
  box([x - 0.27, x + 0.27], [-0.69, -0.65], [-0.02, 0.42]);
  for (const side of [-0.19, 0.19]) box([x + side - 0.012, x + side + 0.012], [-0.615, -0.035], [0, 0.3]);
  for (const side of [-0.23, -0.11, 0.11, 0.23]) box([x + side - 0.02, x + side + 0.02], [-0.73, -0.6], [0.02, 0.06], 1.6);
}
// A floor deck, and bracing behind it.
box([-40, 40], [-4.55, -4.43], [8, 34], 1.7);
bar(-16.4, -4.4, -5.47, -0.4, 8.2, 0.12);
bar(-16.4, -0.4, -5.47, -4.4, 8.35, 0.12);

const [scale = 4, samples = 8, left = 0, top = 0, width = 2560, height = 1306] = process.argv.slice(2).map(Number);
const browser = await openBrowser();
const page = await browser.newPage();
const read = (name: string) => readFileSync(new URL(name, import.meta.url), 'utf8');
const shader = (read('common.glsl') + read('background.frag')).replaceAll('BOXES', String(place.length));
console.time('paint');
const png = await paint(page, {
  width: Math.round(width / scale),
  height: Math.round(height / scale),
  shader,
  shapes: { size: [[width / scale, height / scale, 0, 0]], view: [[left, top, scale, samples]], place, extent },
});
console.timeEnd('paint');
writeFileSync('/tmp/draw/bg.png', png);
await browser.close();
console.log(place.length);
