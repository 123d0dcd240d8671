import type { Unit } from '../steel/figures';

/** From here on a piece counts as finished. */
export const FINISHED = 99.95;

/** Of more than that nobody keeps a record one by one. */
export const MOST_PIECES = 60;

export const round = (value: number) => Math.round(value * 100) / 100;

export const stageOf = ({ record }: Pick<Unit, 'record'>) => (record.stage == null ? '' : String(record.stage));

/** "g:g3", "p:p12" */
export const keyOf = ({ kind, record }: Pick<Unit, 'kind' | 'record'>) =>
  `${kind === 'group' ? 'g' : 'p'}:${record.id}`;
