import type { Person } from '../people/records';
import type { Account, State } from '../state';
import { store } from '../store';

// companies(state)      the group's own and its partners
// employerOf(state, {employer, employer_name})    the code of a worker's company
// spokenBy(state, user) his language; before his first sign-in, that of his company
// COMPANIES[code]       how the two of the group are called for short

type Company = {
  code: string;
  name: string;
  legal_name: string;
  address: string;
  kind: 'internal' | 'partner';
  /** The company of the group that a partner works for; empty for none. */
  sub_of: string;
};

/** As they are named as contractors. */
export const COMPANIES: Record<string, string> = { tavik_de: 'TAVIK DE', tavik_tr: 'TAVIK TR' };

export const companies = store((): Company[] => [
  {
    code: 'tavik_tr',
    name: 'TAVIK Türkiye',
    legal_name: 'TAVIK Çelik Yapı San. ve Tic. A.Ş.',
    address: 'Gebze Organize Sanayi Bölgesi, 41480 Gebze, Kocaeli',
    kind: 'internal',
    sub_of: '',
  },
  {
    code: 'tavik_de',
    name: 'TAVIK Deutschland',
    legal_name: 'TAVIK Stahlbau GmbH',
    address: 'Budapester Straße 22, 93055 Regensburg',
    kind: 'internal',
    sub_of: '',
  },
  {
    code: 'donau_montagebau',
    name: 'Donau Montagebau GmbH & Co. KG',
    legal_name: '',
    address: '',
    kind: 'partner',
    sub_of: 'tavik_de',
  },
]);

export function spokenBy(state: State, { lang, company }: Account) {
  const { code, sub_of } = companies(state).find(each => each.code === company) ?? {};
  return lang ?? ((sub_of || code) === 'tavik_de' ? 'de' : 'tr');
}

/** The worker pool knows partners by their names. */
export const employerOf = (state: State, { employer, employer_name }: Pick<Person, 'employer' | 'employer_name'>) =>
  employer === 'sub' ? companies(state).find(({ name }) => name === employer_name)?.code : employer;
