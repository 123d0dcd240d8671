import type { PartArea } from '@/features/parts/part/records';
import { photos } from '../photoBrowser/photos';
import { HALL, isSample } from '../sample/projects';
import type { State } from '../state';
import { store } from '../store';
import type { Note } from './records';
import { storyNotes } from './sample/story';

/** The newest first. */
export const notes = store((state, pid: number) => {
  const all = [
    ...withPhotos(state, pid),
    ...(isSample(pid) ? recheckedIn(state, pid) : []),
    ...(pid === HALL ? storyNotes(state.steel(pid)) : []),
  ].sort((a, b) => (a.created_at < b.created_at ? 1 : -1));
  return all.map((note, place): Note => ({ ...note, id: all.length - place }));
});

/** The photo browser shows its photos too. */
export function addNote(state: State, pid: number, note: Omit<Note, 'id'>) {
  const all = notes(state, pid);
  const { unit: u, area: x, check_result, body: c, created_at: at, created_by, client_key } = note;
  // A phone that never heard the answer sends the same note again.
  if (client_key && all.some(each => each.client_key === client_key)) return;
  all.unshift({ ...note, id: (all[0]?.id ?? 0) + 1 });
  const a = x === 'shop' || x === 'site' ? x : '';
  const photo = { at, by: created_by ?? '', s: 'part', x, a, u, st: check_result ?? '', c: c ?? '' } as const;
  photos(state, pid).unshift(...note.photos.map(k => ({ k, ...photo })));
}

/** What was written with the photos that the photo browser shows as those of a part. */
function withPhotos(state: State, pid: number) {
  const found = new Map<string, Omit<Note, 'id'>>();
  for (const { k, s, u, x = 'general', st, c: body, at: created_at, by: created_by } of photos(state, pid)) {
    if (s !== 'part' || !u) continue;
    const key = `${u} ${created_at} ${x} ${st}`;
    const check_result = st === 'ok' || st === 'nok' ? st : '';
    const note = found.get(key) ?? {
      unit: u,
      area: x as PartArea,
      check_result,
      body,
      photos: [],
      created_at,
      created_by,
    };
    note.photos.push(k);
    found.set(key, note);
  }
  return [...found.values()];
}

/** What the workshop found wrong has been looked at again before the part passed. */
function recheckedIn(state: State, pid: number) {
  const passed = state.steel(pid).changes.filter(({ step_key, new_pct }) => step_key === 'kal' && new_pct === 100);
  return passed.map(({ group_id, position_id, changed_at, changed_by }) => ({
    unit: group_id ? `group:${group_id}` : `pos:${position_id}`,
    area: 'quality' as const,
    check_result: 'ok' as const,
    body: 'Nähte nach dem Schleifen geprüft.',
    photos: [],
    created_at: changed_at,
    created_by: changed_by,
  }));
}
