/*
 * Builds small scenes of steelwork out of boxes, tubes and beams and paints each into a picture
 * file. The helpers at the top answer lists of solids, which the scenes spread into one flat list
 * beside a camera and a light. `drawPhotos` walks through the scenes and hands each to `paint` as
 * rows of four numbers, the only form in which the shader gets them. Nothing is random: irregular
 * spots come from remainders of the index, so a scene has the same solids on every run.
 */
import type { Page } from 'playwright-core';
import { paint } from './paint';
import { beam, bolt, box, paints, type Solid, type SolidPaint, solid, tube, UP } from './solids';
import { add, spin, unit, type V } from './vectors';

// What people at a steel builder take photos of, for the stand-in server. Metres: x to the right, y up, z to the viewer.

const rows = (count: number, first: number, step: number) => Array.from({ length: count }, (_, i) => first + i * step);

/**
 * The upper face is at y = 0, so the heights of whatever stands on it count from there.
 */
const ground = (paint: SolidPaint) => box(paint, [-80, 80], [-0.5, 0], [-140, 20]);

/**
 * `low` lets a column start on top of something or pass through the picture: the one in `foot`
 * begins at 0.19, the upper face of its plate, and the one in `joint` at -3.
 */
const column = (paint: SolidPaint, x: number, z: number, high: number, low = 0) =>
  beam(paint, [x, low, z], [x, high, z], [0.3, 0.3, 0.024], [0, 0, 1]);

/** From one frame of a hall to the one before it. */
const rail = (paint: SolidPaint, x: number, y: number, z: number) =>
  beam(paint, [x, y, z], [x, y, z + 6], [0.2, 0.1, 0.012]);

/** The frames of a hall, one behind the other. */
const hall = (paint: SolidPaint, frames: number, from = -8, roofs = frames) =>
  rows(frames, from, -6).flatMap((z, i) => [
    ...[-9, 9].flatMap(x => column(paint, x, z, 8)),
    ...(i < roofs ? [-1, 1].flatMap(side => beam(paint, [side * 9.1, 8, z], [0, 9.3, z], [0.45, 0.22])) : []),
    ...(i && i < roofs ? rows(7, -9, 3).flatMap(x => rail(paint, x, 9.6 - Math.abs(x) * 0.144, z)) : []),
    ...(i ? [-9, 9].flatMap(x => rows(3, 2, 2.4).flatMap(y => rail(paint, x, y, z))) : []),
  ]);

/**
 * The mast's 19 braces climb 2 m each, from 0 to 38, where the jib begins. Odd ones are mirrored,
 * so each starts at the corner where the one before ended: the first goes from x - 0.8 to x + 0.8,
 * the second back again. They cover only the side that faces the viewer. The braces of the jib
 * zigzag in the same way between 39.5 and 38.
 */
const crane = (x: number, z: number): Solid[] => [
  ...[-0.8, 0.8].flatMap(a => [-0.8, 0.8].map(b => tube('yellow', [x + a, 0, z + b], [x + a, 38, z + b], 0.09))),
  ...rows(19, 0, 2).map((y, i) =>
    tube('yellow', [x + (i % 2 ? 0.8 : -0.8), y, z + 0.8], [x + (i % 2 ? -0.8 : 0.8), y + 2, z + 0.8], 0.05),
  ),
  tube('yellow', [x - 12, 38, z], [x + 34, 38, z], 0.14),
  tube('yellow', [x - 2, 39.6, z], [x + 34, 39.2, z], 0.1),
  ...rows(17, -2, 2).map((at, i) =>
    tube('yellow', [x + at, i % 2 ? 38 : 39.5, z], [x + at + 2, i % 2 ? 39.5 : 38, z], 0.05),
  ),
  box('concrete', [x - 12, x - 9], [36, 38.5], [z - 0.8, z + 0.8]),
];

/**
 * The background that several indoor scenes share. Its parts are staggered in depth so that none
 * vanishes in the wall, whose face is at z = -23.8: the grey panels stand out by 10 cm, the
 * columns are centred 40 cm in front of it, and the yellow girder runs at -21 to -20.6. Scenes
 * must keep their own solids nearer to the viewer than that.
 */
const workshop: Solid[] = [
  ground('floor'),
  box('white', [-60, 60], [0, 9], [-24, -23.8]),
  ...rows(13, -30, 5).flatMap(x => column('blue', x, -23.4, 9)),
  ...rows(6, -28, 10).map(x => box('grey', [x, x + 4], [0, 4.4], [-23.8, -23.7])),
  box('yellow', [-60, 60], [6.2, 7], [-21, -20.6]),
];

/**
 * `high` is the upper face, on which steel can rest. A beam's two points lie on its middle line,
 * hence the 0.06 for a bar 0.12 high. What lies on top needs half its own height added: a beam
 * 0.36 high on a trestle of 0.8 goes to y = 0.8 + 0.18 = 0.98.
 */
const trestle = (x: number, z: number, high: number): Solid[] => [
  ...beam('yellow', [x, high - 0.06, z - 0.9], [x, high - 0.06, z + 0.9], [0.12, 0.12, 0.012]),
  ...[-0.7, 0.7].flatMap(b => [-0.25, 0.25].map(a => tube('yellow', [x + a, 0, z + b], [x, high - 0.1, z + b], 0.03))),
];

/**
 * The camera stands at `eye` and looks towards `at`. `sun` counts only outdoors, because
 * `drawPhotos` puts a fixed direction in its place when `indoors` is set. `arc` is the place of an
 * extra light; without it that light's row is all zeros.
 */
type Scene = { eye: V; at: V; wide: number; sun?: V; indoors?: boolean; arc?: V; solids: Solid[] };

/**
 * Points up, to the left and towards the viewer, for scenes that bring no sun of their own.
 */
const SUN: V = [-0.5, 0.6, 0.55];

/**
 * Each key becomes the name of a picture file. The numbers within a scene depend on each other, as
 * solids are stacked face to face: in `foot` the concrete ends at 0.12, the layer above it at 0.16
 * and the plate at 0.19, where column and bolts begin, so a thicker plate means moving both. In
 * `plates` the fifth sheet has its middle at 0.092 + 4 × 0.021 = 0.176 and its top at 0.186, where
 * the white marks start. `joint` lowers a whole hall by 6 m through the first row of each solid,
 * its middle.
 */
const SCENES: Record<string, Scene> = {
  frame: {
    eye: [-5.5, 1.7, 9],
    at: [0.5, 4.6, -10],
    wide: 1.25,
    solids: [
      ground('gravel'),
      ...hall('grey', 5),
      ...crane(19, -60),
      box('wood', [3, 5.4], [0, 0.5], [-4, -3]),
      ...beam('grey', [2.6, 0.72, -3.2], [8.5, 0.72, -3.6], [0.4, 0.2]),
    ],
  },
  hoist: {
    eye: [-3, 1.6, 8],
    at: [0.6, 6.4, -8],
    wide: 1.05,
    solids: [
      ground('gravel'),
      ...hall('grey', 4, -14, 2),
      ...beam('grey', [-4.4, 7.4, -6.5], [5, 7.9, -8], [0.45, 0.22]),
      ...[-3, 3.6].map(x => tube('black', [x, 7.9 + x * 0.05, -7.2], [0.4, 11.6, -7.2], 0.025)),
      box('orange', [0.1, 0.7], [11.6, 12.3], [-7.4, -7]),
      tube('black', [0.4, 12, -7.2], [0.4, 40, -7.2], 0.03),
      tube('wood', [-4.2, 7.3, -6.4], [-5.4, 1.2, -4], 0.015),
    ],
  },
  joint: {
    eye: [0.95, 0.5, 1.35],
    at: [0.02, -0.03, 0],
    wide: 0.72,
    solids: [
      ...column('grey', 0, -0.02, 3, -3),
      ...beam('grey', [0.205, 0, -0.02], [4, 0, -0.02], [0.46, 0.2, 0.022]),
      box('grey', [0.155, 0.185], [-0.3, 0.3], [-0.14, 0.1]),
      ...[-0.25, -0.13, 0.13, 0.25].flatMap(y => [-0.1, 0.06].flatMap(z => bolt([0.185, y, z], [1, 0, 0]))),
      box('grey', [-0.15, 0.15], [0.21, 0.23], [-0.15, 0.13]),
      box('grey', [-0.15, 0.15], [-0.23, -0.21], [-0.15, 0.13]),
      box('gravel', [-30, 30], [-6.4, -6], [-60, 10]),
      ...hall('grey', 3, -12).map(([middle = [], ...rest]) => [
        [middle[0] ?? 0, (middle[1] ?? 0) - 6, middle[2] ?? 0, middle[3] ?? 0],
        ...rest,
      ]),
    ],
  },
  foot: {
    eye: [0.75, 0.95, 1.25],
    at: [0, 0.16, 0],
    wide: 0.9,
    solids: [
      ground('gravel'),
      box('concrete', [-0.6, 0.6], [-0.1, 0.12], [-0.55, 0.55]),
      box('concrete', [-0.26, 0.26], [0.12, 0.16], [-0.26, 0.26]),
      box('grey', [-0.25, 0.25], [0.16, 0.19], [-0.25, 0.25]),
      ...column('grey', 0, 0, 4, 0.19),
      ...[-0.2, 0.2].flatMap(x => [-0.2, 0.2].flatMap(z => bolt([x, 0.19, z], UP, 0.022))),
      tube('orange', [-1.6, 0.03, -0.9], [1.9, 0.03, -1.5], 0.02),
    ],
  },
  stairs: {
    eye: [-3.4, 1.6, 4.4],
    at: [0.3, 1.7, -0.6],
    wide: 1.1,
    solids: [
      ground('concrete'),
      ...[-0.55, 0.55].flatMap(z => beam('blue', [-2.2, 0.1, z], [1.6, 2.9, z], [0.26, 0.08, 0.014])),
      ...rows(15, 0, 1).map(i =>
        box('zinc', [-2.1 + i * 0.253, -1.82 + i * 0.253], [0.18 + i * 0.187, 0.21 + i * 0.187], [-0.52, 0.52]),
      ),
      box('zinc', [1.6, 3.6], [2.95, 3], [-0.6, 0.6]),
      ...[1.7, 3.5].flatMap(x =>
        [-0.5, 0.5].flatMap(z => beam('blue', [x, 0, z], [x, 2.95, z], [0.14, 0.14, 0.012], [1, 0, 0])),
      ),
      ...[-0.6, 0.6].flatMap(z => [
        tube('zinc', [-2.2, 1.2, z], [1.6, 4, z], 0.022),
        tube('zinc', [-2.2, 0.7, z], [1.6, 3.5, z], 0.014),
        tube('zinc', [1.6, 4, z], [3.6, 4, z], 0.022),
        tube('zinc', [1.6, 3.5, z], [3.6, 3.5, z], 0.014),
        ...rows(5, -2.2, 0.95).map(x =>
          tube('zinc', [x, 0.1 + (x + 2.2) * 0.737, z], [x, 1.2 + (x + 2.2) * 0.737, z], 0.02),
        ),
        ...[2.6, 3.6].map(x => tube('zinc', [x, 2.95, z], [x, 4, z], 0.02)),
      ]),
      box('white', [-9, 12], [0, 8], [-4.3, -4]),
      ...rows(5, -8, 4).flatMap(x => column('grey', x, -3.7, 8)),
    ],
  },
  trestles: {
    eye: [-4.6, 2.1, 4.2],
    at: [0.4, 0.7, -2.5],
    wide: 1.1,
    indoors: true,
    solids: [
      ...workshop,
      ...[-3, 0.2, 3.4].flatMap(x => [-4.8, -1.6].flatMap(z => trestle(x, z, 0.8))),
      ...[-5.3, -4.7, -4.1, -2.1, -1.4].flatMap((z, i) =>
        beam('raw', [-4.2 + (i % 3) * 0.2, 0.98, z], [4.6 - (i % 2) * 0.5, 0.98, z], [0.36, 0.17, 0.014]),
      ),
      ...rows(3, -9, 0.5).flatMap(z => beam('raw', [-7, 0.25, z - 3], [7, 0.25, z - 3], [0.3, 0.3])),
    ],
  },
  seam: {
    eye: [-0.2, 0.3, 0.36],
    at: [0.02, 0.02, 0],
    wide: 0.85,
    indoors: true,
    solids: [
      box('raw', [-0.9, 0.9], [-0.02, 0], [-0.5, 0.5]),
      box('raw', [-0.9, 0.9], [0, 0.5], [-0.022, 0]),
      solid('seam', [0, 0.0035, 0.0035], [0.9, 0.0095, 0.0095], [1, 0, 0], unit([0, 1, 1])),
      box('raw', [0.24, 0.255], [0, 0.4], [0, 0.3]),
      solid('seam', [0.2365, 0.0035, 0.16], [0.14, 0.008, 0.008], [0, 0, 1], unit([-1, 1, 0])),
      ...rows(7, -0.33, 0.035).map((x, i) =>
        tube('bolt', [x, 0, 0.06 + ((i * 7) % 5) * 0.02], [x, 0.0015, 0.06 + ((i * 7) % 5) * 0.02], 0.0022),
      ),
      box('yellow', [-0.36, -0.2], [0, 0.0012], [0.13, 0.135]),
    ],
  },
  welding: {
    eye: [-1.6, 1.5, 2.2],
    at: [0.1, 0.95, -0.4],
    wide: 0.95,
    indoors: true,
    arc: [0.08, 0.86, -0.22],
    solids: [
      ...workshop,
      ...trestle(-1.2, -0.4, 0.8),
      ...trestle(1.6, -0.4, 0.8),
      ...beam('raw', [-2.6, 0.98, -0.4], [3.2, 0.98, -0.4], [0.36, 0.3, 0.02]),
      box('raw', [0.1, 0.12], [0.82, 1.14], [-0.39, -0.26]),
      solid('glow', [0.09, 0.85, -0.25], [0.016, 0.016, 0.016]),
      tube('black', [0.06, 0.88, -0.23], [-0.12, 1.06, -0.02], 0.014),
      tube('rubber', [-0.12, 1.06, -0.02], [-0.5, 0.95, 0.3], 0.02),
      ...rows(46, 0, 1).map(i => {
        // 37 and 46 share no divisor, so the 46 sparks get 46 different distances, from 5 cm to
        // 54.5 cm. Turning each by 2.4 radians more than the last scatters them all around instead
        // of lining them up.
        const out = spin([0.05 + ((i * 37) % 46) * 0.011, 0, 0], i * 2.4);
        // The square makes sparks drop more the further they fly sideways, and the absolute value
        // keeps them on the viewer's side of the arc. For i = 1 the distance is 0.457 and out[0]
        // about -0.34, so the height is 0.85 + 0.156 - 0.09, roughly 0.92.
        const at: V = [0.09 + out[0], 0.85 + ((i * 13) % 17) * 0.012 - out[0] ** 2 * 0.8, -0.22 + Math.abs(out[2])];
        // A streak 1.2 cm long that points away from the arc and almost level, since only 0.02 of
        // its direction goes up.
        return tube('glow', at, add(at, unit([out[0], 0.02, Math.abs(out[2]) + 0.01]), 0.012), 0.0016);
      }),
    ],
  },
  primer: {
    eye: [-3.2, 1.9, 3.6],
    at: [0.5, 0.9, -1.4],
    wide: 1,
    indoors: true,
    solids: [
      ...workshop,
      ...[-2, 2.4].flatMap(x => [-2.6, -0.4].flatMap(z => trestle(x, z, 0.7))),
      ...[-3.3, -2.6, -1.9, -0.8, 0].flatMap(z => [
        ...beam('primer', [-3.4, 0.85, z], [3.8, 0.85, z], [0.3, 0.2, 0.018]),
        box('primer', [3.8, 3.83], [0.64, 1.06], [z - 0.13, z + 0.13]),
        ...[-1.2, 1].map(x => box('primer', [x, x + 0.014], [0.71, 0.99], [z - 0.095, z + 0.095])),
      ]),
    ],
  },
  plates: {
    eye: [-0.75, 0.8, 1],
    at: [0, 0.06, 0],
    wide: 0.85,
    indoors: true,
    solids: [
      ground('floor'),
      ...[-0.4, 0.4].map(x => box('wood', [x - 0.05, x + 0.05], [0, 0.08], [-0.5, 0.5])),
      ...rows(5, 0, 1).map(i =>
        solid(
          'raw',
          [((i * 3) % 4) * 0.012, 0.092 + i * 0.021, ((i * 2) % 3) * 0.014],
          [0.46, 0.01, 0.24],
          spin([1, 0, 0], ((i * 5) % 3) * 0.014),
        ),
      ),
      ...[-0.37, -0.25, 0.25, 0.37].flatMap(x =>
        [-0.15, 0.15].map(z => tube('black', [x, 0.18, z], [x, 0.1866, z], 0.0135)),
      ),
      box('white', [-0.08, 0.05], [0.186, 0.1872], [-0.05, -0.046]),
      box('white', [-0.08, -0.075], [0.186, 0.1872], [-0.05, 0.02]),
      box('white', [-0.03, -0.025], [0.186, 0.1872], [-0.05, 0.02]),
    ],
  },
  lorry: {
    eye: [-7.5, 2, 8.5],
    at: [0.4, 1.5, -0.6],
    wide: 1.12,
    solids: [
      ground('gravel'),
      box('black', [-5.2, 6.4], [0.95, 1.15], [-1.2, 1.2]),
      box('wood', [-5.2, 6.4], [1.15, 1.2], [-1.24, 1.24]),
      box('orange', [6.9, 9.1], [0.7, 3.3], [-1.2, 1.2]),
      box('black', [7.5, 8.6], [2, 2.9], [1.19, 1.22]),
      ...[-4, -2.7, -1.4, 5, 7.9].flatMap(x =>
        [-1.1, 1.1].map(z => tube('rubber', [x, 0.5, z - 0.14], [x, 0.5, z + 0.14], 0.5)),
      ),
      ...[-4, -2.7, -1.4, 7.9].map(x => tube('zinc', [x, 0.5, 1.2], [x, 0.5, 1.26], 0.22)),
      ...[-3.6, 0.6, 4.6].map(x => box('wood', [x, x + 0.1], [1.2, 1.3], [-1.1, 1.1])),
      ...[-0.85, -0.28, 0.28, 0.85].flatMap(z => beam('grey', [-4.8, 1.5, z], [5.8, 1.5, z], [0.4, 0.3])),
      ...[-3.6, 0.6, 4.6].map(x => box('wood', [x, x + 0.1], [1.7, 1.78], [-1, 1])),
      ...[-0.5, 0.2, 0.8].flatMap(z => beam('grey', [-4.2, 1.95, z], [4.9, 1.95, z], [0.34, 0.2])),
      ...[-2.4, 2.8].flatMap(x => [
        box('orange', [x, x + 0.06], [1.1, 2.14], [1.04, 1.06]),
        box('orange', [x, x + 0.06], [2.12, 2.14], [-1.05, 1.05]),
      ]),
      ...hall('grey', 3, -30),
    ],
  },
  note: {
    eye: [-0.07, 0.42, 0.2],
    at: [0, 0, 0.012],
    wide: 0.78,
    sun: [-0.6, 0.8, -0.3],
    solids: [
      ...beam('grey', [-2, -0.17, 0], [2, -0.17, 0], [0.33, 0.6]),
      solid('wood', [0, 0, 0], [0.118, 0.003, 0.165], spin([1, 0, 0], 0.12)),
      solid('paper', [0, 0.0036, 0.006], [0.105, 0.0006, 0.1485], spin([1, 0, 0], 0.12)),
      solid('zinc', [0.018, 0.007, -0.148], [0.035, 0.004, 0.012], spin([1, 0, 0], 0.12)),
      tube('blue', [0.14, 0.006, -0.06], [0.165, 0.006, 0.08], 0.0045),
    ],
  },
};

/**
 * Paints one scene after the other on the same page. An error, such as a shader that fails to
 * compile, ends the run, but pictures written before it stay.
 */
export async function drawPhotos(page: Page, samples: number) {
  for (const [name, { eye, at, wide, sun = SUN, indoors = false, arc, solids }] of Object.entries(SCENES)) {
    // The path starts in `assets/`, hence the step up. The names in `lists` must match those in
    // the shader, and so must the order of the rows in `view`: eye, target, light, arc. The fourth
    // number of a row carries an extra value: `wide`, the indoor flag, nothing, and 0.05 for a
    // burning arc. All rows of `solids` lie side by side in a texture one pixel high, so the
    // browser's largest texture width limits how many a scene may have.
    await paint(page, {
      file: `../standin/photoBrowser/pictures/${name}.webp`,
      width: 640,
      height: 480,
      shader: 'photos.frag',
      lists: {
        solids: solids.flat(),
        paints,
        view: [
          [...eye, wide],
          [...at, indoors ? 1 : 0],
          [...(indoors ? [0.2, 1, 0.3] : sun), 0],
          [...(arc ?? [0, 0, 0]), arc ? 0.05 : 0],
        ],
      },
      samples,
      quality: 0.55,
    });
  }
}
