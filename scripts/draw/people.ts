import type { Bone, Person, Piece } from './figure';
import type { V } from './vectors';

const cord = (points: V[], r: number): Piece =>
  points.slice(1).map((to, i) => ({ from: points[i] as V, to, r: [r, r], paint: 'rope', soft: 0.002 }));

function toolBag(x: number): Piece[] {
  const z = -0.1;
  const roll = (y: number, half: number, r: number): Bone => ({
    from: [x - half, y, z],
    to: [x + half, y, z],
    r: [r, r],
    paint: 'canvas',
    soft: 0.1,
    is: 'cloth',
  });
  const strap = (side: number): Piece => [
    {
      from: [x + side, -0.29, z - 0.055],
      to: [x + side, -0.47, z - 0.07],
      r: [0.003, 0.012],
      paint: 'leather',
      is: 'board',
    },
  ];
  return [
    [roll(-0.3, 0.08, 0.035), roll(-0.42, 0.085, 0.065)],
    strap(-0.045),
    strap(0.045),
    [{ from: [x + 0.03, -0.3, z], to: [x + 0.075, -0.17, z - 0.02], r: [0.011, 0.009], paint: 'steel' }],
    cord(
      [
        [x - 0.08, -0.28, z],
        [x - 0.03, 0.01, -0.02],
        [x + 0.03, 0.01, -0.02],
        [x + 0.08, -0.28, z],
      ],
      0.008,
    ),
  ];
}

/** One turn of a coiled rope that hangs from the beam's edge, narrow at the top. */
function loop(x: number, z: number, half: number, long: number): Piece {
  const points = Array.from({ length: 21 }, (_, i): V => {
    const angle = (i / 10) * Math.PI;
    const fall = 1 - Math.cos(angle);
    return [x + half * Math.sin(angle) * (0.55 + 0.45 * fall), 0.012 - (long / 2) * fall, z];
  });
  return cord(points, 0.009);
}

const coiledRope = (x: number) => [
  loop(x, -0.03, 0.06, 0.4),
  loop(x + 0.015, -0.045, 0.075, 0.43),
  loop(x - 0.005, -0.06, 0.055, 0.47),
  loop(x + 0.02, -0.07, 0.05, 0.38),
];

export const people: Person[] = [
  {
    x: -1.52,
    tall: 0.98,
    turn: 0.25,
    look: [0.55, 0.02],
    lean: [-0.1, 0.1],
    hands: [
      [-0.3, 0.05, 0.02],
      [0.28, 0.05, 0.02],
    ],
    feet: [
      [-0.02, -0.5, -0.38],
      [0, -0.47, -0.24],
    ],
    coat: 'navy',
    legs: 'coal',
    helmet: 'white',
    skin: 'tan',
    hair: 'dark',
    beard: 0.5,
  },
  {
    x: -1,
    tall: 0.93,
    wide: 0.88,
    turn: -0.2,
    look: [-0.6, 0.06, 0.1],
    lean: [-0.03, -0.04],
    hands: [
      [-0.07, 0.34, -0.3],
      [0.07, 0.33, -0.3],
    ],
    feet: [
      [-0.09, -0.46, -0.3],
      [0.12, -0.46, -0.22],
    ],
    coat: 'olive',
    vest: 'ochre',
    legs: 'denim',
    helmet: 'white',
    skin: 'fair',
    hair: 'brown',
    ponytail: true,
    things: [[{ from: [-1.07, 0.28, -0.24], to: [-1.07, 0.4, -0.25], r: [0.03, 0.03], paint: 'steel', is: 'board' }]],
  },
  {
    x: -0.33,
    tall: 0.965,
    look: [0.1, -0.02],
    lean: [0.02, -0.32],
    hands: [
      [-0.05, 0.14, -0.42],
      [0.05, 0.13, -0.42],
    ],
    elbows: [
      [-1, 0, 0.2],
      [1, 0, 0.2],
    ],
    feet: [
      [-0.2, -0.46, -0.3],
      [0.16, -0.45, -0.2],
    ],
    coat: 'sand',
    legs: 'navy',
    helmet: 'ochre',
    skin: 'fair',
    hair: 'ash',
    beard: 0.75,
    things: toolBag(-0.69),
  },
  {
    x: 0.3,
    tall: 0.94,
    wide: 0.88,
    turn: 0.1,
    look: [0.2, -0.42],
    lean: [0.05, -0.1],
    hands: [
      [-0.14, 0.2, -0.32],
      [0.15, 0.2, -0.32],
    ],
    feet: [
      [-0.06, -0.46, -0.22],
      [0.08, -0.46, -0.34],
    ],
    coat: 'grey',
    legs: 'coal',
    helmet: 'red',
    skin: 'tan',
    hair: 'dark',
    ponytail: true,
    things: [[{ from: [0.34, 0.17, -0.28], to: [0.35, 0.32, -0.36], r: [0.004, 0.12], paint: 'black', is: 'board' }]],
  },
  {
    x: 0.86,
    tall: 0.97,
    turn: -0.3,
    look: [-0.55, -0.3, -0.1],
    lean: [-0.14, -0.14],
    hands: [
      [-0.24, 0.27, -0.36],
      [0.28, 0.05, 0.02],
    ],
    feet: [
      [-0.15, -0.46, -0.24],
      [0.14, -0.47, -0.26],
    ],
    coat: 'coal',
    vest: 'rust',
    legs: 'denim',
    helmet: 'white',
    skin: 'deep',
    hair: 'dark',
    beard: 0.8,
    things: coiledRope(1.16),
  },
  {
    x: 1.46,
    tall: 0.965,
    turn: 0.9,
    look: [0.9, 0.08],
    lean: [0, 0.06],
    hands: [
      [-0.26, 0.05, 0],
      [0, 0.53, -0.25],
    ],
    elbows: [
      [-0.7, -0.5, 0.6],
      [1, -0.2, 0.2],
    ],
    feet: [
      [-0.1, -0.47, -0.28],
      [0.12, 0.09, -0.24],
    ],
    coat: 'denim',
    legs: 'olive',
    helmet: 'ochre',
    skin: 'fair',
    hair: 'brown',
  },
];
