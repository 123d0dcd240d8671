import { toNumber } from '@/core/figures';
import { isSame } from '@/core/isSame';
import type { Guest, Meeting, MeetingsBoot } from '../records';
import { latestOf } from '../rules';

export type MeetingForm = {
  kind: string;
  date: string;
  time: string;
  teams: string;
  people: number[];
  guests: Guest[];
  held_by_id: number;
  /** Typed, but not put on the list yet: he is asked all the same. */
  guest: string;
  email: string;
};

export const meetingForm = (meeting: Meeting): MeetingForm => ({
  kind: meeting.kind,
  date: meeting.date,
  time: meeting.time ?? '',
  teams: meeting.teams ?? '',
  people: meeting.people,
  guests: meeting.guests,
  held_by_id: toNumber(meeting.held_by_id),
  guest: '',
  email: '',
});

/** The next weekly meeting is mostly like the last. */
export function newMeeting({ meetings, me, today }: MeetingsBoot): MeetingForm {
  const last = latestOf(meetings);
  return {
    kind: 'weekly',
    date: today,
    time: last?.time ?? '',
    teams: last?.teams ?? '',
    held_by_id: me.id,
    people: last?.people ?? [me.id],
    guests: [],
    guest: '',
    email: '',
  };
}

/** With the guest who is still being typed. After a lost answer he is there already. */
export function guestsIn({ guests, guest, email }: MeetingForm): Guest[] {
  const typed = { name: guest.trim(), email: email.trim() };
  return !typed.name || guests.some(known => isSame(known, typed)) ? guests : [...guests, typed];
}

export const meetingBody = (form: MeetingForm) => {
  const { kind, date, time, teams, people, held_by_id } = form;
  return { kind, date, time, teams: teams.trim(), people, guests: guestsIn(form), held_by_id };
};

/** Whom the user has put on a list or taken off it, laid over what others have made of the list. */
export function mergePeople<T>(known: T[][], mine: T[], now: T[]) {
  const has = (list: T[], one: T) => list.some(other => isSame(other, one));
  const [opened = []] = known;
  const kept = now.filter(one => has(mine, one) || !has(opened, one));
  return { value: [...kept, ...mine.filter(one => !has(opened, one) && !has(now, one))], isClash: false };
}
