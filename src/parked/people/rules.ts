import { foldTr, sortNatural } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { groupCompany } from '@/shared/rich/companies';
import type { PeopleList, PeoplePerson } from './records';

export const personIn = ({ people }: PeopleList, id: number) => people.find(person => person.id === id);

export const nameIn = (all: readonly { code: string; name: string }[], code?: string | null) =>
  all.find(each => each.code === code)?.name || code || '';

export function employerOf({ employer, employer_name, sub_of }: PeoplePerson): string {
  if (employer !== 'sub') return employer ? wt(`people.emp.${employer}`) : '';
  const name = employer_name || wt('people.emp.sub');
  return sub_of ? wt('people.sub_of_lbl', { n: name, c: groupCompany(sub_of) }) : name;
}

/** What he lacks to apply for a certificate. */
export const applyText = (fields: readonly string[]) =>
  wt('people.apply_missing', { f: fields.map(field => wt(`people.${field}`)).join(', ') });

/** In the order of the trades, and by name; whoever has none of them comes last. */
export function byTrade({ people, trades }: PeopleList): PeoplePerson[] {
  const places = new Map(trades.map(({ code }, place) => [code, place]));
  const placeOf = ({ trade }: PeoplePerson) => places.get(trade ?? '') ?? trades.length + (trade ? 0 : 1);
  return sortNatural(people, ({ full_name }) => full_name).sort((a, b) => placeOf(a) - placeOf(b));
}

type Found = { person: PeoplePerson; text: string };

/** All people in their order, each with what the search looks through. */
export const searchable = (list: PeopleList): Found[] =>
  byTrade(list).map(person => {
    const { full_name, trade, employer_name, certs } = person;
    const held = certs.map(({ cert_code }) => nameIn(list.cert_types, cert_code));
    return { person, text: foldTr([full_name, nameIn(list.trades, trade), employer_name, ...held].join(' ')) };
  });

type PeopleFilter = { q: string; trade: string; cert: string; inactive: boolean };

export const filtered = (all: readonly Found[], { q, trade, cert, inactive }: PeopleFilter) =>
  all.flatMap(({ person, text }) => {
    const isShown =
      (inactive || person.active) &&
      (!trade || person.trade === trade) &&
      (!cert || person.certs.some(({ cert_code, state }) => cert_code === cert && state !== 'expired')) &&
      text.includes(foldTr(q.trim()));
    return isShown ? [person] : [];
  });

/** "due": whose certificates aren't all in order. Else those of an employer; empty for all. */
export const isOf = ({ employer, certs }: PeoplePerson, group: string) =>
  !group || (group === 'due' ? certs.some(({ state }) => state !== 'ok') : employer === group);

export type PersonForm = ReturnType<typeof personForm>;

/** Personal data that the user may not see are neither shown nor sent. */
export const personForm = (person: PeoplePerson) => ({
  full_name: person.full_name,
  employer: person.employer || 'tavik_tr',
  employer_name: person.employer_name ?? '',
  sub_of: person.sub_of ?? '',
  trade: person.trade ?? '',
  phone: person.phone ?? '',
  email: person.email ?? '',
  note: person.note ?? '',
  active: person.active ? 1 : 0,
  ...(person.birth_date !== undefined && {
    birth_date: person.birth_date ?? '',
    birth_place: person.birth_place ?? '',
    passport_no: person.passport_no ?? '',
  }),
});
