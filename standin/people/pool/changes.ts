import type { Context } from 'hono';
import type { Certificate } from '@/shared/forms/team/records';
import { days } from '../../daily/days';
import { stamp, today } from '../../days';
import { type Env, refuse } from '../../protocol';
import type { Account, State } from '../../state';
import { companies } from '../../users/companies';
import { fold } from '../../words';
import { certOf, leave, people, personWith } from '../people';
import { type Person, tradeIn } from '../records';
import { labelOf } from './list';
import { poolRights } from './rights';

export const personOf = (c: Context<Env>, id: unknown) =>
  personWith(c.var.state, String(id)) ?? refuse('Bulunamadı.', 404);

export type PersonBody = {
  id?: number;
  full_name: string;
  company: string;
  trade: Person['trade'];
  force?: 1;
} & Partial<Pick<Person, 'phone' | 'email' | 'note' | 'birth_date' | 'birth_place' | 'passport_no'>>;

/** Others of the same name. */
export const namesakes = (state: State, lang: string | undefined, { id, full_name }: PersonBody) =>
  people(state)
    .filter(({ person_id, name }) => person_id !== id && fold(name) === fold(full_name.trim()))
    .map(({ person_id, name, trade, employer, employer_name, left_at }) => ({
      id: person_id,
      name,
      trade: tradeIn(lang, trade),
      active: !left_at,
      company: employer_name ?? companies(state).find(({ code }) => code === employer)?.name ?? '',
    }));

export function savePerson(c: Context<Env>, { id, full_name, company, force: _, ...rest }: PersonBody) {
  const all = people(c.var.state);
  const isSub = company.startsWith('sub:');
  const said = {
    ...rest,
    name: full_name.trim(),
    employer: (isSub ? 'sub' : company) as Person['employer'],
    employer_name: isSub ? company.slice(4) : undefined,
  };
  if (id) return Object.assign(personOf(c, id), said);
  const person_id = Math.max(...all.map(each => each.person_id)) + 1;
  const person: Person = { ...said, person_id, worker_id: `w${person_id}`, teams: [], certs: [] };
  all.push(person);
  return person;
}

export const verifiedBy = ({ name }: Account) => ({ verified_at: stamp(), verified_by: name });

/** What was renewed has to be verified again, unless whoever may do that has written it. */
export function saveCert(c: Context<Env>, person: Person, cert: Partial<Certificate> & { cert_code: string }) {
  const { user } = c.var;
  const verified = poolRights(user).verify ? verifiedBy(user) : { verified_at: undefined, verified_by: '' };
  const known = certOf(person, cert.cert_code);
  if (known) Object.assign(known, cert, verified, { updated_by: user.name });
  else person.certs.push({ ...cert, ...verified });
}

/** The hours that someone has booked, in all projects. */
export const hoursOf = (state: State, { worker_id }: Person) =>
  state.projects.flatMap(({ id: pid }) =>
    days(state, pid).flatMap(({ work_date, area, worker_hours, status }) => {
      const h = worker_hours[worker_id];
      return h ? { d: work_date, proj: labelOf(state, pid), pid, area, h, ro: status === 'approved' } : [];
    }),
  );

export function leaveCompany(c: Context<Env>, person: Person) {
  for (const { pid, removed_at } of person.teams) if (!removed_at) leave(person, pid, c.var.user.name);
  person.left_at = today();
}
