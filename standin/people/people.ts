import type { Certificate } from '@/shared/forms/team/records';
import type { Area } from '@/steel/records';
import { addDays, today } from '../days';
import type { State } from '../state';
import { store } from '../store';
import type { Person } from './records';
import { samplePeople } from './sample';

// people(state)                     everybody who works with his hands, for whichever company
// personWith(state, id)             by his `person_id` or `worker_id`
// crewOf(state, pid, area)          who is in the team of a project and can be booked in that area
// memberIn(person, pid)             his place in that team, with the area; undefined when he is not in it, or no more
// join(person, pid, area)           takes him into a team, or moves him to another area
// leave(person, pid, by)            takes him off it
// certOf(person, code)              his certificate of a kind; validity(cert) says "ok", "soon" or "expired"
// holds(person, code)               whether he has a valid one
// applyMissing(person)              what he can't apply for a certificate without
//
// Beside this file: certTypes.ts, requirements.ts (what projects ask for), certGaps.ts (what is lacking),
// certRequests.ts (what was asked for, and its purchases), absences.ts.

export const people = store(() => samplePeople());

export const personWith = (state: State, id: string | number) =>
  people(state).find(({ person_id, worker_id }) => [String(person_id), worker_id].includes(String(id)));

export const memberIn = ({ teams }: Person, pid: number) => teams.find(each => each.pid === pid && !each.removed_at);

export const crewOf = (state: State, pid: number, area: Area) =>
  people(state).filter(person => {
    const member = memberIn(person, pid);
    return member && (member.area || area) === area;
  });

export function join(person: Person, pid: number, area: '' | Area) {
  person.teams = [...person.teams.filter(each => each.pid !== pid), { pid, area }];
}

export function leave(person: Person, pid: number, by: string) {
  Object.assign(memberIn(person, pid) ?? {}, { removed_at: today(), removed_by: by });
}

const WARNS_DAYS = 30;

/** A certificate without an end never expires. */
export function validity({ valid_until }: Certificate) {
  if (!valid_until || valid_until > addDays(today(), WARNS_DAYS)) return 'ok';
  return valid_until < today() ? 'expired' : 'soon';
}

export const certOf = ({ certs }: Person, code: string) => certs.find(({ cert_code }) => cert_code === code);

export function holds(person: Person, code: string) {
  const cert = certOf(person, code);
  return !!cert && validity(cert) !== 'expired';
}

export const applyMissing = ({ birth_date, birth_place }: Pick<Person, 'birth_date' | 'birth_place'>) =>
  Object.entries({ birth_place, birth_date }).flatMap(([field, value]) => (value ? [] : field));
