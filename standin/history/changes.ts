import { stamp } from '../days';
import type { Account, State } from '../state';
import { store } from '../store';
import type { Change } from './records';
import { sampleChanges } from './sample';

// log(state, user, {pid, module, entity, action, summary, …})    writes a line
// changedIn(before, after)                                       `before` and `after` of such a line; undefined when all is the same
// changesOf(state, {pid, module, entity})                        reads those that fit, the latest first
//
// The summary is Turkish, to the letter as the app's table of phrases has it: only so can it be translated. `before`
// and `after` hold the changed fields.

/** What was done since the start, the oldest first; the sample's story lies before it. */
export const changes = store((): Change[] => []);

type Line = Omit<Change, 'id' | 'at' | 'user' | 'pid' | 'entity_id'> & { pid?: number; entity_id?: string | number };

export function log(state: State, { name }: Account, { pid = 0, entity_id = '', ...line }: Line) {
  const all = changes(state);
  all.push({ ...line, id: all.length + 1, at: `${stamp()}:00`, user: name, pid, entity_id: String(entity_id) });
}

export type Values = Record<string, unknown>;

export function changedIn(before: Values, after: Values) {
  const keys = Object.keys({ ...before, ...after }).filter(
    key => JSON.stringify(before[key]) !== JSON.stringify(after[key]),
  );
  const only = (values: Values) => Object.fromEntries(keys.filter(key => key in values).map(key => [key, values[key]]));
  return keys.length ? { before: only(before), after: only(after) } : undefined;
}

const story = store(sampleChanges);

export const changesOf = (state: State, which: Partial<Pick<Change, 'pid' | 'module' | 'entity'>> = {}) =>
  [...story(state), ...changes(state)]
    .filter(change => Object.entries(which).every(([field, value]) => change[field as keyof Change] === value))
    .reverse();
