export type V = [number, number, number];
export const add = (a: V, b: V, k = 1): V => [a[0] + b[0] * k, a[1] + b[1] * k, a[2] + b[2] * k];
const sub = (a: V, b: V): V => add(a, b, -1);
const dot = (a: V, b: V) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2];
const cross = (a: V, b: V): V => [
  a[1] * b[2] - a[2] * b[1],
  a[2] * b[0] - a[0] * b[2],
  a[0] * b[1] - a[1] * b[0],
];
const unit = (a: V): V => add([0, 0, 0], a, 1 / Math.hypot(...a));
const mid = (a: V, b: V, t: number): V => add(a, sub(b, a), t);
const spin = (v: V, a: number): V => [v[0] * Math.cos(a) - v[2] * Math.sin(a), v[1], v[0] * Math.sin(a) + v[2] * Math.cos(a)];

/** The elbow or knee between two ends, bent towards `to`; the far end comes nearer when the limb is too short. */
function bend(a: V, b: V, upper: number, lower: number, to: V): [V, V] {
  const way = unit(sub(b, a));
  const reach = Math.min(Math.hypot(...sub(b, a)), (upper + lower) * 0.995);
  const along = (upper * upper - lower * lower + reach * reach) / (2 * reach);
  const out = unit(add(to, way, -dot(to, way)));
  return [add(add(a, way, along), out, Math.sqrt(Math.max(0, upper * upper - along * along))), add(a, way, reach)];
}

export const PAINTS = {
  black: '#262627', silver: '#b9b6ae', sole: '#2a2826', glove: '#7d705a', white: '#cfccc4', grey: '#6d6e70', ochre: '#9a7434', red: '#8c2a20',
  navy: '#2c3644', denim: '#46525f', sand: '#857a68', olive: '#4d4f3f', coal: '#36363a', rust: '#8a5232', leather: '#4b3626',
  fair: '#b98a6e', tan: '#996a4b', deep: '#5f3e2a', brown: '#3a2a1e', dark: '#17130f', steel: '#8d8a84', paper: '#dcd8ce', rope: '#a39a86', canvas: '#5d5747', ash: '#5f564c',
};
export type Paint = keyof typeof PAINTS;
const id = (name: Paint) => Object.keys(PAINTS).indexOf(name);

/** A tapered capsule; `what` tells the shader how its surface looks. */
export const WHAT = { hard: 0, torso: 1, thigh: 2, cloth: 3, board: 5 };
export type Bone = { from: V; to: V; r: [number, number]; paint: Paint; soft?: number; what?: number };
/** Bones that melt into each other. */
export type Piece = Bone[];

export type Person = {
  x: number; tall?: number; wide?: number;
  turn?: number; lean: [number, number]; twist?: number; look: [number, number, number?];
  hands: [V, V]; feet: [V, V]; elbows?: [V, V];
  coat: Paint; vest?: Paint; legs: Paint; helmet: Paint; skin: Paint; hair: Paint; beard?: number; ponytail?: boolean;
  holds?: (at: (v: V) => V) => Piece[];
};

export const lists = { bone: [] as number[][], kind: [] as number[][], piece: [] as number[][], body: [] as number[][] };

function boxAround(bones: Bone[]) {
  const ends = bones.flatMap(({ from, to, r, what }) => {
    const pad = (what === WHAT.board ? Math.max(...r) : Math.max(...r)) + 0.01;
    return [from, to].map(p => ({ p, pad }));
  });
  const low = [0, 1, 2].map(i => Math.min(...ends.map(e => (e.p[i] ?? 0) - e.pad)));
  const high = [0, 1, 2].map(i => Math.max(...ends.map(e => (e.p[i] ?? 0) + e.pad)));
  return { middle: low.map((l, i) => (l + (high[i] ?? 0)) / 2), half: low.map((l, i) => ((high[i] ?? 0) - l) / 2) };
}

export function addBody(pieces: Piece[], frame: number[][], extra: Bone[] = []) {
  const first = lists.piece.length / 2;
  for (const bones of pieces) {
    const start = lists.kind.length;
    for (const b of bones) {
      lists.bone.push([...b.from, b.r[0]], [...b.to, b.r[1]]);
      lists.kind.push([id(b.paint), b.soft ?? 0.03, b.what ?? WHAT.hard, 0]);
    }
    const { middle, half } = boxAround(bones);
    lists.piece.push([...middle, start], [...half, lists.kind.length]);
  }
  const { middle, half } = boxAround([...pieces.flat(), ...extra]);
  lists.body.push([...middle, first], [...half, lists.piece.length / 2], ...frame);
}

export function addPerson(p: Person) {
  const s = p.tall ?? 1;
  const w = p.wide ?? 1;
  const turn = p.turn ?? 0;
  const seat: V = [p.x, 0.1, 0.1];
  const at = (v: V) => add([p.x, 0, 0.1], spin(v, turn));
  const up = unit(spin([p.lean[0], 1, p.lean[1]], turn));
  const flat = spin([1, 0, 0], turn + (p.twist ?? 0));
  const side = unit(add(flat, up, -dot(flat, up)));
  const ahead = cross(up, side);
  const spine = (h: number, out = 0, front = 0): V =>
    add(add(add(seat, up, h * s), side, out * w * s), ahead, front - 0.4 * h * (0.6 - h));
  const vest = p.vest ?? p.coat;
  const pieces: Piece[] = [];
  const cloth = (from: V, to: V, r0: number, r1: number, paint: Paint, soft = 0.03, what = WHAT.cloth): Bone => ({ from, to, r: [r0, r1], paint, soft, what });
  const hard = (from: V, to: V, r0: number, r1: number, paint: Paint, soft = 0.03): Bone => ({ from, to, r: [r0, r1], paint, soft });

  const torso = (h: number, half: number, r: number) => cloth(spine(h, -half), spine(h, half), r, r, vest, 0.08, WHAT.torso);
  const trunk = [torso(0, 0.08, 0.12), torso(0.16, 0.062, 0.108), torso(0.32, 0.085, 0.106), torso(0.41, 0.115, 0.075)];
  pieces.push(trunk, [cloth(spine(0.5), spine(0.55, 0, 0.01), 0.066, 0.064, p.coat)]);

  for (const [i, way] of [-1, 1].entries()) {
    const hip = add(seat, spin([0.095 * way * s, -0.01, -0.04], turn));
    const [knee, ankle] = bend(hip, at(p.feet[i] as V), 0.43 * s, 0.42 * s, spin([0.12 * way, 0.6, -1], turn));
    pieces.push([
      cloth(seat, hip, 0.1, 0.105, p.legs, 0.03, WHAT.thigh),
      cloth(hip, knee, 0.1, 0.074, p.legs, 0.03, WHAT.thigh),
      cloth(knee, mid(knee, ankle, 0.5), 0.07, 0.066, p.legs),
      cloth(mid(knee, ankle, 0.5), mid(knee, ankle, 0.93), 0.066, 0.068, p.legs),
    ]);
    const down = unit(sub(ankle, knee));
    const isFlat = ankle[1] > 0;
    const toe = unit(spin([0.2 * way, isFlat ? 0 : -0.4, -1], turn));
    const under = unit(add([0, -1, 0], toe, toe[1]));
    const heel = add(ankle, under, 0.045);
    pieces.push([
      hard(add(ankle, down, -0.06), heel, 0.052, 0.045, 'leather'),
      hard(heel, add(heel, toe, 0.1), 0.043, 0.047, 'leather'),
      hard(add(heel, toe, 0.1), add(heel, toe, 0.17), 0.047, 0.043, 'leather'),
    ]);
    pieces.push([hard(add(add(heel, under, 0.022), toe, -0.01), add(add(heel, under, 0.02), toe, 0.165), 0.036, 0.04, 'sole')]);

    const shoulder = spine(0.43, 0.175 * way);
    const [elbow, wrist] = bend(shoulder, at(p.hands[i] as V), 0.28 * s, 0.25 * s, spin(p.elbows?.[i] ?? [0.7 * way, -0.5, 0.6], turn));
    trunk.push(cloth(spine(0.505, 0.03 * way), shoulder, 0.055, 0.058, vest, 0.05, WHAT.torso));
    const upper = cloth(shoulder, elbow, p.vest ? 0.056 : 0.06, 0.052, p.coat);
    pieces.push([upper, cloth(elbow, mid(elbow, wrist, 0.9), 0.053, 0.042, p.coat)]);
    if (!p.vest) trunk.push(upper);

    const rests = wrist[1] < 0.12;
    const on = rests ? unit(spin([0.15 * way, -0.25, -1], turn * 0.5)) : unit(sub(wrist, elbow));
    const palm = unit(add(spin([way * -0.2, -1, 0.3], turn), on, 0.01));
    const wide = unit(cross(on, palm));
    const fingers = [-1.5, -0.5, 0.5, 1.5].map(f => {
      const knuckle = add(add(wrist, on, 0.085), wide, f * 0.019);
      return hard(knuckle, add(add(knuckle, on, 0.04), palm, 0.035), 0.0125, 0.0105, 'glove', 0.012);
    });
    const thumb = hard(add(wrist, on, 0.02), add(add(wrist, on, 0.075), wide, 0.045 * way), 0.015, 0.012, 'glove', 0.015);
    pieces.push([hard(wrist, add(wrist, on, 0.06), 0.03, 0.034, 'glove'), ...fingers, thumb]);
  }

  const [yaw, pitch, tilt = 0] = p.look;
  const gaze = unit([Math.sin(yaw), pitch, -Math.cos(yaw)]);
  const headSide = unit(cross([tilt, 1, 0], gaze));
  const headUp = cross(gaze, headSide);
  const face = add(add(spine(0.6, 0, 0.03), [tilt * 0.1, 0.085 * s, 0]), gaze, 0.015);
  pieces.push([hard(spine(0.48), add(face, headUp, -0.05), 0.056, 0.05, p.skin)]);
  if (p.ponytail) {
    const knot = add(add(face, gaze, -0.1), headUp, -0.02);
    const fall = add(knot, [-0.05 * Math.sign(yaw), -0.1, 0]);
    pieces.push([hard(knot, fall, 0.028, 0.034, p.hair), hard(fall, add(fall, [0, -0.1, -0.02]), 0.034, 0.012, p.hair)]);
  }
  pieces.push(...(p.holds?.(at) ?? []));
  addBody(
    pieces,
    [
      [...seat, 0],
      [...up, 0],
      [...side, 0],
      [id(p.skin), id(p.hair), id(p.helmet), p.vest ? 1 : 0],
      [...face, s],
      [...headSide, p.beard ?? 0],
      [...headUp, 0],
    ],
    [hard(face, face, 0.19, 0.19, 'black')],
  );
}
