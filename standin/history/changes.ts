import { stamp } from '../days';
import type { Account, State } from '../state';
import { store } from '../store';

// log(state, user, {pid, module, entity, action, summary, …})    writes a line
// changesOf(state, {pid, module, entity})                        reads those that fit, the latest first
//
// The summary is Turkish, to the letter as the app's table of phrases has it: only so can it be translated. `before`
// and `after` hold the changed fields.

export type Change = {
  id: number;
  /** "2030-05-03 14:07:00" */
  at: string;
  user: string;
  /** 0 when it belongs to no project. */
  pid: number;
  module: string;
  entity: string;
  entity_id: string;
  action: 'create' | 'update' | 'delete' | 'status';
  summary: string;
  before?: Record<string, unknown>;
  after?: Record<string, unknown>;
};

/** The oldest first. */
export const changes = store((): Change[] => []);

type Line = Omit<Change, 'id' | 'at' | 'user' | 'pid' | 'entity_id'> & { pid?: number; entity_id?: string | number };

export function log(state: State, { name }: Account, { pid = 0, entity_id = '', ...line }: Line) {
  const all = changes(state);
  all.push({ ...line, id: all.length + 1, at: `${stamp()}:00`, user: name, pid, entity_id: String(entity_id) });
}

export const changesOf = (state: State, which: Partial<Pick<Change, 'pid' | 'module' | 'entity'>> = {}) =>
  changes(state)
    .filter(change => Object.entries(which).every(([field, value]) => change[field as keyof Change] === value))
    .reverse();
