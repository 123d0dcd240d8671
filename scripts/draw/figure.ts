/*
 * Turns the description of a posture into tapered rods grouped in pieces, and answers them with
 * the axes by which the head is placed. `figure` first sets up the body's own directions, then
 * bends legs and arms towards the feet and hands asked for, and has `trousers`, `boot` and `glove`
 * cover them. Rods of one piece melt into each other, so whatever must keep its edge, such as a
 * sole or a lace, gets a piece of its own.
 */
import { type Bone, bone, type Paint, type Piece } from './bones';
import { add, aside, bend, between, cross, spin, sub, unit, type V } from './vectors';

/**
 * `hand` and `foot` are where wrist and ankle go, not fingertips and toes. They turn with the
 * body, and y counts from the beam's top: 0.05 is a wrist 5 cm above it.
 */
type Side = { hand: V; elbow?: V; foot: V };

/**
 * Somebody who sits on the beam. Metres from the seat: x to the viewer's right, y up, z away from the viewer; angles in
 * radians to the viewer's right. `left` is the viewer's left; `elbow` is the way in which it points.
 */
export type Person = {
  /**
   * `lean` is the shift to the right and away from the viewer per metre of height, before the
   * turn: -0.32 as its second number bends forward. `tall` scales lengths but no thickness, `wide`
   * only the breadth of the torso.
   */
  body: { x: number; turn?: number; lean: [number, number]; tall?: number; wide?: number };
  /** `look` is how far to the right, how far up, and the head's tilt. */
  head: { look: [number, number, number?]; skin: Paint; hair: Paint; beard?: number; ponytail?: boolean };
  left: Side;
  right: Side;
  wears: { helmet: Paint; coat: Paint; vest?: Paint; legs: Paint };
  /** What is held or hangs beside, measured from the middle of the beam's top edge. */
  things?: Piece[];
};

/** Puts flesh on a posture: all but the head, which the shader models. */
export function figure({ body, head, left, right, wears, things = [] }: Person) {
  const { x, turn = 0, lean, tall = 1, wide = 1 } = body;
  const { coat, vest = coat, legs } = wears;
  const seat: V = [x, 0.1, 0.1];
  const way = (v: V) => spin(v, turn);
  const at = (v: V) => add([x, 0, 0.1], way(v));
  const up = unit(way([lean[0], 1, lean[1]]));
  const side = aside(way([1, 0, 0]), up);
  const ahead = cross(up, side);
  /** A point of the rounded back: how high, how far to the side and to the front. */
  const back = (high: number, out = 0, front = 0) =>
    add(add(add(seat, up, high * tall), side, out * wide * tall), ahead, front - 0.4 * high * (0.6 - high));

  // The curve in `back` vanishes at heights 0 and 0.6 and is deepest at 0.3, where the spine lies
  // 3.6 cm behind the straight line.
  const torso = [
    [0, 0.08, 0.12],
    [0.16, 0.062, 0.108],
    [0.32, 0.085, 0.106],
    [0.41, 0.115, 0.075],
  ].map(([high = 0, out = 0, r = 0]) => bone(vest, [back(high, -out), r], [back(high, out), r], 'torso', 0.08));
  const collar = bone(coat, [back(0.5), 0.066], [back(0.55, 0, 0.01), 0.064], 'cloth');
  // Holds `torso` itself, not a copy: the shoulders and sleeves that the loop below pushes into it
  // still reach the result.
  const pieces: Piece[] = [torso, [collar], ...things];

  for (const [out, { hand, elbow: points, foot }] of [[-1, left] as const, [1, right] as const]) {
    const hip = add(seat, way([0.095 * out * tall, -0.01, -0.04]));
    const [knee, ankle] = bend(hip, at(foot), 0.43 * tall, 0.42 * tall, way([0.12 * out, 0.6, -1]));
    // A foot on the beam stays level; one that hangs points its toes down.
    const isOnBeam = ankle[1] > 0;
    pieces.push(
      trousers(seat, hip, knee, ankle, legs),
      ...boot(knee, ankle, way([0.2 * out, isOnBeam ? 0 : -0.6, -1])),
    );

    const shoulder = back(0.43, 0.175 * out);
    const [elbow, wrist] = bend(shoulder, at(hand), 0.28 * tall, 0.25 * tall, way(points ?? [0.7 * out, -0.5, 0.6]));
    const sleeve = bone(coat, [shoulder, vest === coat ? 0.06 : 0.056], [elbow, 0.052], 'cloth');
    torso.push(bone(vest, [back(0.505, 0.03 * out), 0.055], [shoulder, 0.058], 'torso', 0.05));
    // Without a vest the sleeve also belongs to the torso, so that coat and arm melt together at
    // the shoulder. Under a vest it stays apart and keeps its edge.
    if (vest === coat) torso.push(sleeve);
    pieces.push([sleeve, bone(coat, [elbow, 0.053], [between(elbow, wrist, 0.9), 0.042], 'cloth')]);
    // A wrist less than 12 cm above the beam rests on it: the fingers then reach forward and down,
    // following half of the body's turn. Any other hand continues the line of its forearm.
    const holdsBeam = wrist[1] < 0.12;
    const reach = holdsBeam ? spin([0.15 * out, -0.25, -1], turn / 2) : sub(wrist, elbow);
    pieces.push(glove(wrist, unit(reach), way([-0.2 * out, -1, 0.3]), out));
  }

  const [yaw, pitch, tilt = 0] = head.look;
  // Unlike the limbs, the gaze ignores `turn`: at yaw 0 it meets the viewer, however the body
  // sits.
  const gaze = unit([Math.sin(yaw), pitch, -Math.cos(yaw)]);
  // For a level gaze at the viewer this is [-1, 0, 0], the opposite of `side`. Swapping the
  // factors would turn `faceUp` upside down.
  const faceSide = unit(cross([tilt, 1, 0], gaze));
  const faceUp = cross(gaze, faceSide);
  const face = add(add(back(0.6, 0, 0.03), [tilt * 0.1, 0.085 * tall, 0]), gaze, 0.015);
  pieces.push([bone(head.skin, [back(0.48), 0.056], [add(face, faceUp, -0.05), 0.05])]);
  if (head.ponytail) {
    const knot = add(add(face, gaze, -0.1), faceUp, -0.02);
    const fall = add(knot, [-0.05 * Math.sign(yaw), -0.1, 0]);
    const end = add(fall, [0, -0.1, -0.02]);
    pieces.push([bone(head.hair, [knot, 0.028], [fall, 0.034]), bone(head.hair, [fall, 0.034], [end, 0.012])]);
  }
  return { pieces, seat, up, side, face, faceSide, faceUp };
}

function trousers(seat: V, hip: V, knee: V, ankle: V, paint: Paint): Piece {
  const calf = between(knee, ankle, 0.5);
  return [
    bone(paint, [seat, 0.1], [hip, 0.105], 'thigh'),
    bone(paint, [hip, 0.1], [knee, 0.074], 'thigh'),
    bone(paint, [knee, 0.07], [calf, 0.066], 'cloth'),
    bone(paint, [calf, 0.066], [between(knee, ankle, 0.93), 0.068], 'cloth'),
  ];
}

function boot(knee: V, ankle: V, way: V): Piece[] {
  const toe = unit(way);
  const under = aside([0, -1, 0], toe);
  const across = cross(toe, under);
  const heel = add(ankle, under, 0.045);
  const ball = add(heel, toe, 0.11);
  const tip = add(ball, toe, 0.06);
  const lace = (share: number) => {
    const middle = add(between(add(heel, toe, 0.035), ball, share), under, -0.05 + 0.006 * share);
    return [bone('rope', [add(middle, across, -0.018), 0.005], [add(middle, across, 0.018), 0.005])];
  };
  // At the heel the underside lies 4.5 + 3.6 + 1.6 = 9.7 cm below the ankle, about the height to
  // give a foot that stands on the beam. The middle rod reaches furthest, which rounds the toe.
  const sole = (out: number, long: number) => {
    const front = add(add(tip, toe, long), under, 0.03);
    return bone('sole', [add(add(heel, under, 0.036), across, out), 0.016], [add(front, across, out * 0.8), 0.016]);
  };
  return [
    [
      bone('leather', [between(ankle, knee, 0.14), 0.05], [heel, 0.046]),
      bone('leather', [heel, 0.046], [ball, 0.044]),
      bone('leather', [ball, 0.044], [tip, 0.04]),
    ],
    [sole(-0.024, 0.012), sole(0, 0.026), sole(0.024, 0.012)],
    ...[0.2, 0.5, 0.8].map(lace),
  ];
}

function glove(wrist: V, way: V, down: V, out: number): Piece {
  const palm = aside(down, way);
  const across = cross(way, palm);
  const finger = (i: number): Bone => {
    const knuckle = add(add(wrist, way, 0.085), across, i * 0.019);
    const tip = add(add(knuckle, way, 0.04), palm, 0.035);
    return bone('glove', [knuckle, 0.0125], [tip, 0.0105], 'hard', 0.012);
  };
  // `out` puts the thumb on the inner side: for a right hand that points at the viewer, palm down,
  // `across` is [-1, 0, 0], towards the other hand.
  const thumb = add(add(wrist, way, 0.075), across, 0.045 * out);
  return [
    bone('glove', [wrist, 0.03], [add(wrist, way, 0.06), 0.034]),
    ...[-1.5, -0.5, 0.5, 1.5].map(finger),
    bone('glove', [add(wrist, way, 0.02), 0.015], [thumb, 0.012], 'hard', 0.015),
  ];
}
