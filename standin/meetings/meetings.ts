import { stamp } from '../days';
import type { Account, State } from '../state';
import { nextId, store } from '../store';
import type { Meeting } from './records';
import { sampleMeetings, samplePins } from './sample';

// meetings(state, pid)                   those of a project, the earliest first
// openMeetings(state, pid)               those whose minutes aren't closed
// kickOffOf(state, pid)                  the first of all; undefined until there is one
// weekly(state, pid)                     when the weekly meeting takes place, and whether there is one: change it in place
// addMeeting(state, by, pid, { kind, date, … })    numbers it; with `risk` it is about that one
// moveMeeting(state, pid, meeting, { date, … })    to another day, time or place
// pinned(state, pid)                     decisions and notes that belong to no meeting

export const meetings = store((_, pid: number): Meeting[] => sampleMeetings(pid));

export const openMeetings = (state: State, pid: number) => meetings(state, pid).filter(({ closed }) => !closed);

export const kickOffOf = (state: State, pid: number) => meetings(state, pid).find(({ kind }) => kind === 'kickoff');

/** `dow` runs from 1 for Monday to 7. */
export const weekly = store((state, pid: number) => {
  const last = meetings(state, pid).findLast(({ kind }) => kind === 'weekly');
  return { on: !!last, dow: 2, time: last?.time ?? '09:00', teams: last?.teams ?? '' };
});

export const pinned = store((_, pid: number) => samplePins(pid));

type NewMeeting = Pick<Meeting, 'kind' | 'date'> &
  Partial<Pick<Meeting, 'time' | 'teams' | 'people' | 'guests' | 'held_by' | 'risk'>>;

export function addMeeting(state: State, by: Account, pid: number, form: NewMeeting) {
  const all = meetings(state, pid);
  const id = nextId(all);
  const meeting: Meeting = {
    time: '',
    teams: '',
    people: [by.id],
    guests: [],
    held_by: by.id,
    entries: [],
    ...form,
    id,
    no: `B-${String(id).padStart(2, '0')}`,
    created_by: by.name,
    created_at: stamp(),
    closed: false,
  };
  all.push(meeting);
  sort(all);
  return meeting;
}

export function moveMeeting(state: State, pid: number, meeting: Meeting, to: Pick<Meeting, 'date'> & Partial<Meeting>) {
  Object.assign(meeting, to);
  sort(meetings(state, pid));
}

const sort = (all: Meeting[]) => all.sort((a, b) => (a.date < b.date ? -1 : 1));
