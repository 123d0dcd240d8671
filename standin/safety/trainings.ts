import { addDays } from '../days';
import { certTypes } from '../people/certTypes';
import { certOf, personWith } from '../people/people';
import type { State } from '../state';
import { store } from '../store';
import type { Training } from './records';
import { sampleTrainings } from './sampleTrainings';

// trainings(state)                    all of them, planned and held, in the order in which they were entered
// grantCerts(state, training)         gives its people the certificate that it is for; how many have got one
// trained(state)                      the ids of those who have been introduced to safety at work

export const trainings = store(sampleTrainings);

/** The last day of so many months. */
function endOf(from: string, months: number) {
  const date = new Date(from);
  date.setUTCMonth(date.getUTCMonth() + months);
  return addDays(date.toISOString().slice(0, 10), -1);
}

export function grantCerts(state: State, { cert_code, people, held_on, code }: Training): number {
  if (!cert_code) return 0;
  const months = Number(certTypes(state).find(type => type.code === cert_code)?.validity_months);
  const valid_until = months ? endOf(held_on, months) : '';
  const cert = { cert_code, cert_no: code, issued_on: held_on, valid_until, verified_at: undefined };
  const known = people.flatMap(({ person_id }) => (person_id && personWith(state, person_id)) || []);
  // A training may be entered late: who has renewed his certificate since keeps that.
  const getting = known.filter(person => !valid_until || (certOf(person, cert_code)?.valid_until ?? '') <= valid_until);
  for (const person of getting) {
    const old = certOf(person, cert_code);
    if (old) Object.assign(old, cert);
    else person.certs.push({ ...cert });
  }
  return getting.length;
}

export const trained = (state: State) =>
  new Set(
    trainings(state)
      .filter(({ status, topic }) => status === 'held' && topic === 'general')
      .flatMap(({ people }) => people.map(({ person_id }) => person_id)),
  );
