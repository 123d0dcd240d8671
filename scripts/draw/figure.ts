import { add, aside, bend, between, cross, spin, sub, unit, type V } from './vectors';

export const PAINTS = {
  ...{ black: '#262627', white: '#cfccc4', grey: '#6d6e70', coal: '#36363a', navy: '#2c3644', denim: '#46525f' },
  ...{ olive: '#4d4f3f', sand: '#857a68', ochre: '#9a7434', rust: '#8a5232', red: '#8c2a20', canvas: '#5d5747' },
  ...{ fair: '#b98a6e', tan: '#996a4b', deep: '#5f3e2a', brown: '#3a2a1e', dark: '#17130f', ash: '#5f564c' },
  ...{ glove: '#7d705a', leather: '#5a422f', sole: '#3b3733', steel: '#8d8a84', rope: '#a39a86', silver: '#b9b6ae' },
};
export type Paint = keyof typeof PAINTS;

/** How a surface looks: smooth, in folds, in folds with a harness over them; `board` is flat and as wide as its second radius. */
export const SURFACES = ['hard', 'torso', 'thigh', 'cloth', 'board'] as const;

/** A capsule that tapers from one end to the other; `soft` is how far it melts into the rest of its piece. */
export type Bone = { from: V; to: V; r: [number, number]; paint: Paint; soft?: number; is?: (typeof SURFACES)[number] };
export type Piece = Bone[];

/** Metres from the seat: x to the viewer's right, y up, z away from the viewer. Pairs begin at the viewer's left. */
export type Person = {
  x: number;
  /** Against a tall, broad man. */
  tall?: number;
  wide?: number;
  /** Radians to the viewer's right: the whole body, and where the face looks (with how far up, and its tilt). */
  turn?: number;
  look: [number, number, number?];
  lean: [number, number];
  hands: [V, V];
  elbows?: [V, V];
  feet: [V, V];
  coat: Paint;
  vest?: Paint;
  legs: Paint;
  helmet: Paint;
  skin: Paint;
  hair: Paint;
  beard?: number;
  ponytail?: boolean;
  /** What is held, or hangs beside; measured from the middle of the beam's top edge. */
  things?: Piece[];
};

export type Figure = { pieces: Piece[]; seat: V; up: V; side: V; face: V; faceSide: V; faceUp: V };

/** Puts flesh on a posture: everything but the head, which the shader models. */
export function figure(person: Person): Figure {
  const { x, tall = 1, wide = 1, turn = 0, lean, look, coat, vest = coat, legs, skin, hair } = person;
  const seat: V = [x, 0.1, 0.1];
  const way = (v: V) => spin(v, turn);
  const at = (v: V) => add([x, 0, 0.1], way(v));
  const up = unit(way([lean[0], 1, lean[1]]));
  const side = aside(way([1, 0, 0]), up);
  const ahead = cross(up, side);
  /** A point of the rounded back: how high, how far to the side and to the front. */
  const back = (high: number, out = 0, front = 0): V =>
    add(add(add(seat, up, high * tall), side, out * wide * tall), ahead, front - 0.4 * high * (0.6 - high));
  const trunk = (high: number, half: number, r: number): Bone => ({
    from: back(high, -half),
    to: back(high, half),
    r: [r, r],
    paint: vest,
    soft: 0.08,
    is: 'torso',
  });

  const torso = [trunk(0, 0.08, 0.12), trunk(0.16, 0.062, 0.108), trunk(0.32, 0.085, 0.106), trunk(0.41, 0.115, 0.075)];
  const pieces: Piece[] = [
    torso,
    [{ from: back(0.5), to: back(0.55, 0, 0.01), r: [0.066, 0.064], paint: coat, is: 'cloth' }],
  ];

  for (const [i, out] of [-1, 1].entries()) {
    const hip = add(seat, way([0.095 * out * tall, -0.01, -0.04]));
    const [knee, ankle] = bend(hip, at(person.feet[i] as V), 0.43 * tall, 0.42 * tall, way([0.12 * out, 0.6, -1]));
    pieces.push(
      trousers(seat, hip, knee, ankle, legs),
      ...boot(knee, ankle, way([0.2 * out, ankle[1] > 0 ? 0 : -0.6, -1])),
    );

    const shoulder = back(0.43, 0.175 * out);
    const bent = way(person.elbows?.[i] ?? [0.7 * out, -0.5, 0.6]);
    const [elbow, wrist] = bend(shoulder, at(person.hands[i] as V), 0.28 * tall, 0.25 * tall, bent);
    const sleeve: Bone = {
      from: shoulder,
      to: elbow,
      r: [vest === coat ? 0.06 : 0.056, 0.052],
      paint: coat,
      is: 'cloth',
    };
    torso.push({
      from: back(0.505, 0.03 * out),
      to: shoulder,
      r: [0.055, 0.058],
      paint: vest,
      soft: 0.05,
      is: 'torso',
    });
    if (vest === coat) torso.push(sleeve);
    pieces.push([sleeve, { from: elbow, to: between(elbow, wrist, 0.9), r: [0.053, 0.042], paint: coat, is: 'cloth' }]);
    // A hand on the beam holds on to its edge.
    const reach = wrist[1] < 0.12 ? spin([0.15 * out, -0.25, -1], turn / 2) : sub(wrist, elbow);
    pieces.push(glove(wrist, unit(reach), way([-0.2 * out, -1, 0.3]), out));
  }

  const [yaw, pitch, tilt = 0] = look;
  const gaze = unit([Math.sin(yaw), pitch, -Math.cos(yaw)]);
  const faceSide = unit(cross([tilt, 1, 0], gaze));
  const faceUp = cross(gaze, faceSide);
  const face = add(add(back(0.6, 0, 0.03), [tilt * 0.1, 0.085 * tall, 0]), gaze, 0.015);
  pieces.push([{ from: back(0.48), to: add(face, faceUp, -0.05), r: [0.056, 0.05], paint: skin }]);
  if (person.ponytail) {
    const knot = add(add(face, gaze, -0.1), faceUp, -0.02);
    const fall = add(knot, [-0.05 * Math.sign(yaw), -0.1, 0]);
    pieces.push([
      { from: knot, to: fall, r: [0.028, 0.034], paint: hair },
      { from: fall, to: add(fall, [0, -0.1, -0.02]), r: [0.034, 0.012], paint: hair },
    ]);
  }
  return { pieces: [...pieces, ...(person.things ?? [])], seat, up, side, face, faceSide, faceUp };
}

function trousers(seat: V, hip: V, knee: V, ankle: V, paint: Paint): Piece {
  const calf = between(knee, ankle, 0.5);
  return [
    { from: seat, to: hip, r: [0.1, 0.105], paint, is: 'thigh' },
    { from: hip, to: knee, r: [0.1, 0.074], paint, is: 'thigh' },
    { from: knee, to: calf, r: [0.07, 0.066], paint, is: 'cloth' },
    { from: calf, to: between(knee, ankle, 0.93), r: [0.066, 0.068], paint, is: 'cloth' },
  ];
}

function boot(knee: V, ankle: V, way: V): Piece[] {
  const toe = unit(way);
  const under = aside([0, -1, 0], toe);
  const across = cross(toe, under);
  const heel = add(ankle, under, 0.045);
  const ball = add(heel, toe, 0.11);
  const tip = add(ball, toe, 0.06);
  const lace = (share: number): Piece => {
    const middle = add(between(add(heel, toe, 0.035), ball, share), under, -0.05 + 0.006 * share);
    return [{ from: add(middle, across, -0.018), to: add(middle, across, 0.018), r: [0.005, 0.005], paint: 'rope' }];
  };
  const sole = (out: number, long: number): Bone => {
    const [back, front] = [add(heel, under, 0.036), add(add(tip, toe, long), under, 0.03)];
    return { from: add(back, across, out), to: add(front, across, out * 0.8), r: [0.016, 0.016], paint: 'sole' };
  };
  return [
    [
      { from: between(ankle, knee, 0.14), to: heel, r: [0.05, 0.046], paint: 'leather' },
      { from: heel, to: ball, r: [0.046, 0.044], paint: 'leather' },
      { from: ball, to: tip, r: [0.044, 0.04], paint: 'leather' },
    ],
    [sole(-0.024, 0.012), sole(0, 0.026), sole(0.024, 0.012)],
    ...[0.2, 0.5, 0.8].map(lace),
  ];
}

function glove(wrist: V, way: V, down: V, out: number): Piece {
  const palm = aside(down, way);
  const wide = cross(way, palm);
  const finger = (i: number): Bone => {
    const knuckle = add(add(wrist, way, 0.085), wide, i * 0.019);
    const tip = add(add(knuckle, way, 0.04), palm, 0.035);
    return { from: knuckle, to: tip, r: [0.0125, 0.0105], paint: 'glove', soft: 0.012 };
  };
  const thumb = add(add(wrist, way, 0.075), wide, 0.045 * out);
  return [
    { from: wrist, to: add(wrist, way, 0.06), r: [0.03, 0.034], paint: 'glove' },
    ...[-1.5, -0.5, 0.5, 1.5].map(finger),
    { from: add(wrist, way, 0.02), to: thumb, r: [0.015, 0.012], paint: 'glove', soft: 0.015 },
  ];
}
