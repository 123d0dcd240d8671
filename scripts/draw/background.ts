import type { Page } from 'playwright-core';
import { paint } from './paint';

// A steel frame in the morning mist, all of boxes. Metres from the front beam's top edge in the middle of the screen:
// x to the right, y up, z away from the viewer.

type Range = [number, number];
const place: number[][] = [];
const extent: number[][] = [];

function box(x: Range, y: Range, z: Range, tone = 1, turn = 0) {
  place.push([...[x, y, z].map(([a, b]) => (a + b) / 2), Math.sin(turn)]);
  extent.push([...[x, y, z].map(([a, b]) => (b - a) / 2), tone]);
}

const FLANGE = 0.035;
const WEB = 0.012;

function beamAcross(x: Range, top: number, z: number, high = 0.5, wide = 0.3) {
  box(x, [top - FLANGE, top], [z, z + wide]);
  box(x, [top - high, top - high + FLANGE], [z, z + wide]);
  box(x, [top - high, top], [z + wide / 2 - WEB, z + wide / 2 + WEB]);
}

function beamAway(x: number, top: number, z: Range, high = 0.45, wide = 0.28) {
  box([x - wide / 2, x + wide / 2], [top - FLANGE, top], z);
  box([x - wide / 2, x + wide / 2], [top - high, top - high + FLANGE], z);
  box([x - WEB, x + WEB], [top - high, top], z);
}

function column(x: number, y: Range, z: number, wide = 0.4) {
  box([x - wide / 2, x + wide / 2], y, [z, z + FLANGE]);
  box([x - wide / 2, x + wide / 2], y, [z + wide - FLANGE, z + wide]);
  box([x - WEB, x + WEB], y, [z, z + wide]);
}

function brace([x0, x1]: Range, [y0, y1]: Range, z: number) {
  const half = Math.hypot(x1 - x0, y1 - y0) / 2;
  const [x, y] = [(x0 + x1) / 2, (y0 + y1) / 2];
  box([x - half, x + half], [y - 0.06, y + 0.06], [z, z + 0.12], 1, Math.atan2(y1 - y0, x1 - x0));
}

// The front columns stand clear of the card, and of the words on the beam beside it.
const COLUMNS = [-16.4, -5.47, 5.47, 16.4];
const HEADS = [3.2, 5.5, 2.2, 4.6];
const FLOORS = [0, -4.55, -9.15];
const BEAM = 0.65;

beamAcross([-40, 40], 0, 0, BEAM);
for (const [row, z] of [0, 8, 16, 24, 32].entries()) {
  for (const [i, x] of COLUMNS.entries()) column(x, [-30, row ? (HEADS[(i + row) % 4] ?? 0) : -BEAM], z);
  for (const top of FLOORS) if (row || top) beamAcross([-40, 40], top, z);
}
for (const x of COLUMNS) for (const top of FLOORS) beamAway(x, top, [0.4, 34]);
box([-40, 40], [-4.55, -4.43], [8, 34], 1.7);
brace([-16.4, -5.47], [-4.4, -0.4], 8.2);
brace([-16.4, -5.47], [-0.4, -4.4], 8.35);

// Where the front beam rests on its columns: end plate, stiffeners, bolts.
for (const x of [-5.47, 5.47]) {
  box([x - 0.27, x + 0.27], [-BEAM - 0.04, -BEAM], [-0.02, 0.42]);
  for (const side of [-0.19, 0.19]) box([x + side - WEB, x + side + WEB], [-BEAM, 0], [0.002, 0.3]);
  for (const side of [-0.23, -0.11, 0.11, 0.23]) {
    box([x + side - 0.02, x + side + 0.02], [-BEAM - 0.08, -BEAM + 0.05], [0.02, 0.06], 1.6);
  }
}

export const drawBackground = (page: Page, samples: number) =>
  paint(page, {
    file: 'login-bg.webp',
    width: 2560,
    height: 1306,
    shader: 'background.frag',
    lists: { place, extent },
    samples,
    quality: 0.85,
  });
