import type { V } from './vectors';

export const PAINTS = {
  ...{ black: '#262627', white: '#cfccc4', grey: '#6d6e70', coal: '#36363a', navy: '#2c3644', denim: '#46525f' },
  ...{ olive: '#4d4f3f', sand: '#857a68', ochre: '#9a7434', rust: '#8a5232', red: '#8c2a20', canvas: '#5d5747' },
  ...{ fair: '#b98a6e', tan: '#996a4b', deep: '#5f3e2a', brown: '#3a2a1e', dark: '#17130f', ash: '#5f564c' },
  ...{ glove: '#7d705a', leather: '#5a422f', sole: '#3b3733', steel: '#8d8a84', rope: '#a39a86', silver: '#b9b6ae' },
};
export type Paint = keyof typeof PAINTS;

/** Smooth; in folds under the harness, on torso or thigh; in folds. A board is flat, its second radius half its width. */
export const SURFACES = ['hard', 'torso', 'thigh', 'cloth', 'board'] as const;

/** A rod with round ends that tapers; `soft` is how far it melts into the others of its piece. */
export type Bone = { paint: Paint; from: V; to: V; r: [number, number]; is: (typeof SURFACES)[number]; soft: number };
export type Piece = Bone[];

export const bone = (
  paint: Paint,
  [from, r0]: [V, number],
  [to, r1]: [V, number],
  is: Bone['is'] = 'hard',
  soft = 0.03,
): Bone => ({ paint, from, to, r: [r0, r1], is, soft });
