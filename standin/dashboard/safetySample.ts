import { HALL } from '../sample/projects';

/** `last` counts days from today. */
type Row = { key: string; month: number; open: number; prev: number; last?: number };

export const SAFETY: Record<number, Row[]> = {
  [HALL]: [
    { key: 'audit', month: 2, open: 0, prev: 3, last: -4 },
    { key: 'finding', month: 3, open: 1, prev: 5, last: -4 },
    { key: 'incident', month: 1, open: 0, prev: 0, last: -11 },
    { key: 'accident', month: 0, open: 0, prev: 0, last: -96 },
    { key: 'talk', month: 4, open: 0, prev: 4, last: -1 },
  ],
};
