import { days, hoursOf } from '../daily/days';
import { lastWorkday, stamp } from '../days';
import { photos } from '../photoBrowser/photos';
import type { Account, State } from '../state';
import { store } from '../store';
import type { Entry, Note } from './records';
import { sampleEntries } from './sample';

// entryOf(state, pid, date)        what people have written into a day; the rest of it follows from other records
// isDiaryDue(state, pid)           nobody has written anything about the last working day
// diaryPhotos(state, pid, date)    they are kept with all others of the project, the earliest first
// photoFacts(state, pid)           what only the diary knows of them, by their key

/** By day. */
export const diary = store((_, pid: number) => new Map<string, Entry>(Object.entries(sampleEntries(pid))));

export function entryOf(state: State, pid: number, date: string): Entry {
  const all = diary(state, pid);
  const entry = all.get(date) ?? { extra: [], work_print: false, notes: [] };
  all.set(date, entry);
  return entry;
}

/** Not before the site has begun: a day that somebody has only looked at is no diary. */
export function isDiaryDue(state: State, pid: number) {
  const yesterday = lastWorkday();
  const hasBegun =
    [...diary(state, pid)].some(([day, { notes }]) => day < yesterday && notes.length) ||
    days(state, pid).some(day => day.area === 'site' && day.work_date === yesterday && hoursOf(day));
  return hasBegun && !diary(state, pid).get(yesterday)?.notes.length;
}

export const noteWith = (state: State, pid: number, id: number) =>
  [...diary(state, pid).values()].flatMap(({ notes }) => notes).find(note => note.id === id);

export function addNote(
  state: State,
  by: Account,
  pid: number,
  date: string,
  form: Pick<Note, 'kind' | 'body' | 'internal' | 'src' | 'tr'> & { ev_time: string },
) {
  const ids = [...diary(state, pid).values()].flatMap(({ notes }) => notes.map(({ id }) => id));
  const wrote = stamp();
  const { ev_time, ...text } = form;
  const at = ev_time || wrote.slice(11);
  entryOf(state, pid, date).notes.push({ ...text, id: Math.max(0, ...ids) + 1, by: by.name, at, ev: !!ev_time, wrote });
}

export const diaryPhotos = (state: State, pid: number, date: string) =>
  photos(state, pid)
    .filter(({ s, d }) => s === 'diary' && d === date)
    .sort((a, b) => (a.at < b.at ? -1 : 1));

export const photoFacts = store((_, __: number) => new Map<string, { part?: string; pdf?: boolean; ev?: string }>());
