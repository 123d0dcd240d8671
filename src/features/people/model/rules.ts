import { toNumber } from '@/core/figures';
import { groupedBy } from '@/core/groupedBy';
import { foldTr, sortNatural } from '@/core/order';
import { wt } from '@/core/server/webDict';
import type { Certificate, CertRequest, EmployerCompany, Person, PoolList } from './records';

export const isSub = (companyKey: string) => companyKey.startsWith('sub:');

export const poolCompanyKey = ({ employer, employer_name }: Person) =>
  employer === 'sub' ? `sub:${employer_name ?? ''}` : (employer ?? '');

/** People also work for companies that nobody has entered. */
export const poolCompany = ({ companies }: PoolList, key: string): EmployerCompany =>
  companies.find(company => company.key === key) ?? {
    key,
    short: key.replace(/^sub:/, ''),
    kind: isSub(key) ? 'sub' : 'own',
    sub_of: '',
  };

export const poolTypeName = ({ cert_types, cert_types_off }: PoolList, code: string) =>
  [...cert_types, ...cert_types_off].find(type => type.code === code)?.name || code;

/** For how long one of a type is valid, also of one that is no longer in use; 0 for ever. */
export const typeMonths = ({ cert_types, cert_types_off }: PoolList, code: string) =>
  toNumber([...cert_types, ...cert_types_off].find(type => type.code === code)?.months);

const DAY_MS = 86_400_000;
const MONTH_DAYS = 30.44;

const noon = (day: string) => new Date(`${day.slice(0, 10)}T12:00:00`).getTime();

/** For how many months a certificate is valid, at least one; 0 when it has no such time. */
export function poolMonths(from?: string | null, until?: string | null) {
  const days = from && until ? (noon(until) - noon(from)) / DAY_MS : 0;
  return days > 0 ? Math.max(1, Math.round(days / MONTH_DAYS)) : 0;
}

const PURCHASE: Record<string, string> = {
  requested: 'approval',
  approved: 'purchase',
  ordered: 'applied',
  delivered: 'arrived',
};

/** How far an open request is. */
export const poolRequestLabel = ({ from_sub, pst }: CertRequest) =>
  wt(`tm2.rq.${from_sub ? 'sub' : (PURCHASE[pst ?? ''] ?? 'open')}`);

export const openRequest = ({ requests }: PoolList, person: number, code: string) =>
  requests.find(({ person_id, cert_code, status }) => person_id === person && cert_code === code && status === 'open');

/** Where somebody works now. */
export const currentProjects = ({ projects }: Person) => projects.filter(({ active, done }) => active && !done);

export type PoolFilter = {
  /** Words in any order, each of them anywhere. */
  q: string;
  trade: string;
  company: string;
  /** Only people with an account, or with a certificate that isn't in order. */
  users: boolean;
  bad: boolean;
  /** Also people who have left, or who work in an office. */
  inactive: boolean;
  office: boolean;
};

export const NO_FILTER: PoolFilter = {
  q: '',
  trade: '',
  company: '',
  users: false,
  bad: false,
  inactive: false,
  office: false,
};

export const isInOrder = ({ state }: Certificate) => state === 'ok';

/** A person with what a search looks through. */
export type Searchable = { person: Person; company: string; text: string };

/** All people by company, trade and name, put in order once for each reply of the server. */
export function searchablePool(list: PoolList): Searchable[] {
  const types = new Map([...list.cert_types_off, ...list.cert_types].map(({ code, name }) => [code, name || code]));
  const trades = new Map(list.trades.map(({ code }, place) => [code, place]));
  const companies = new Map(list.companies.map(({ key, short }, place) => [key, { place, short }]));
  for (const company of new Set(list.people.map(poolCompanyKey))) {
    if (!companies.has(company))
      companies.set(company, { place: companies.size, short: poolCompany(list, company).short });
  }
  const tradeOf = ({ trade }: Person) => trades.get(trade ?? '') ?? trades.size;
  const placeOf = (company: string) => companies.get(company)?.place ?? 0;
  return sortNatural(list.people, ({ name }) => name)
    .map(person => {
      const { name, trade_name, certs } = person;
      const company = poolCompanyKey(person);
      const held = certs.map(({ code }) => types.get(code) ?? code);
      return { person, company, text: foldTr([name, trade_name, companies.get(company)?.short, ...held].join(' ')) };
    })
    .sort((a, b) => placeOf(a.company) - placeOf(b.company) || tradeOf(a.person) - tradeOf(b.person));
}

export type PoolCompanyGroup = { company: string; people: Person[] };

export function poolGroups(pool: readonly Searchable[], filter: PoolFilter): PoolCompanyGroup[] {
  const words = foldTr(filter.q).split(/\s+/).filter(Boolean);
  const shown = pool.filter(
    ({ person, company, text }) =>
      (!person.office || filter.office) &&
      (person.active || filter.inactive) &&
      (!filter.trade || filter.trade === person.trade) &&
      (!filter.company || filter.company === company) &&
      (!filter.users || person.user) &&
      (!filter.bad || !person.certs.every(isInOrder)) &&
      words.every(word => text.includes(word)),
  );
  const groups = groupedBy(shown, ({ company }) => company);
  return [...groups].map(([company, own]) => ({ company, people: own.map(({ person }) => person) }));
}

export type PoolExpiryRow = { person: Person; cert: Certificate };

const URGENCY: Certificate['state'][] = ['expired', 'soon', 'ok'];

/** The certificates that need something, the most urgent first; the last ones only wait to be verified. */
export const poolExpiry = ({ people }: PoolList): PoolExpiryRow[] =>
  people
    .filter(({ active }) => active)
    .flatMap(person => person.certs.filter(cert => !isInOrder(cert) || !cert.ok).map(cert => ({ person, cert })))
    .sort((a, b) => URGENCY.indexOf(a.cert.state) - URGENCY.indexOf(b.cert.state));

/** What can be said of a person in a form. Sensitive data are missing where the user may not see them. */
export type PersonDraft = {
  full_name: string;
  /** Of a company that isn't listed, too: he stays there until somebody moves him. */
  company: string;
  trade: string;
  phone: string;
  email: string;
  note: string;
  birth_date?: string;
  birth_place?: string;
  passport_no?: string;
};

export const poolPersonDraft = (person: Person): PersonDraft => ({
  full_name: person.name,
  company: poolCompanyKey(person),
  trade: person.trade ?? '',
  phone: person.phone ?? '',
  email: person.email ?? '',
  note: person.note ?? '',
  ...(person.sens && {
    birth_date: person.birth_date ?? '',
    birth_place: person.birth_place ?? '',
    passport_no: person.passport_no ?? '',
  }),
});
