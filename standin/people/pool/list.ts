import type { Context } from 'hono';
import type {
  CertRequest,
  CertType,
  EmployerCompany,
  PersonProject,
  PoolList,
  Person as Shown,
} from '@/features/people/model/records';
import { days } from '../../daily/days';
import { today } from '../../days';
import type { Env } from '../../protocol';
import { allPurchases } from '../../purchasing/purchases';
import type { State } from '../../state';
import { COMPANIES, companies } from '../../users/companies';
import { joined, say } from '../../words';
import { absences } from '../absences';
import { certRequests, type CertRequest as Request } from '../certRequests';
import { certTypes } from '../certTypes';
import { applyMissing, memberIn, people, validity } from '../people';
import { type Person, tradeIn, trades } from '../records';
import { poolRights } from './rights';

/** How many hours someone has booked in a project, for all of them at once. */
function bookedHours(state: State) {
  const hours = new Map<string, number>();
  for (const { id } of state.projects) {
    for (const { worker_hours } of days(state, id)) {
      for (const [worker, own] of Object.entries(worker_hours)) {
        const key = `${id} ${worker}`;
        hours.set(key, (hours.get(key) ?? 0) + own);
      }
    }
  }
  return hours;
}

export const labelOf = (state: State, pid: number) => {
  const { number = '', name = '' } = state.projects.find(({ id }) => id === pid) ?? {};
  return joined(number, name);
};

/** A project in the bin or in the archive has no people, as long as it lies there. */
const isThere =
  ({ projects }: State) =>
  ({ pid }: { pid: number }) =>
    projects.some(({ id }) => id === pid);

function shownPeople({ var: { state, user } }: Context<Env>): Shown[] {
  const hours = bookedHours(state);
  const sens = !!poolRights(user).pool;
  const accounts = new Set(state.users.map(({ person }) => person));
  const projectsOf = (person: Person) =>
    person.teams.filter(isThere(state)).map(
      ({ pid, removed_at }): PersonProject => ({
        pid,
        label: labelOf(state, pid),
        removed_at,
        active: !!memberIn(person, pid),
        done: state.projects.find(({ id }) => id === pid)?.completed,
        hours: hours.get(`${pid} ${person.worker_id}`) ?? 0,
      }),
    );
  const fileOf = (id?: number | null) => (id == null ? '' : state.files[id]?.name || '1');
  return people(state).map(person => {
    const { person_id, name, employer, employer_name, trade, office, left_at, phone, email, note, certs } = person;
    const { birth_date = '', birth_place = '', passport_no = '' } = person;
    const abs = absences(state).filter(each => each.person_id === person_id);
    return {
      id: person_id,
      name,
      employer,
      employer_name,
      trade,
      trade_name: tradeIn(user.lang, trade),
      office,
      phone,
      email,
      note,
      sens,
      ...(sens && { birth_date, birth_place, passport_no }),
      user: accounts.has(person_id),
      active: !left_at,
      apply_missing: applyMissing(person),
      abs_now: abs.find(({ from, to }) => from <= today() && to >= today()),
      abs: abs.map(({ kind, from, to }) => ({ kind, from, to })).reverse(),
      projects: projectsOf(person),
      certs: certs.map(cert => ({
        code: cert.cert_code,
        no: cert.cert_no,
        from: cert.issued_on,
        until: cert.valid_until,
        state: validity(cert),
        ok: !!cert.verified_at,
        file: fileOf(cert.file_id),
      })),
    };
  });
}

export const companyKey = ({ kind, code, name }: Pick<ReturnType<typeof companies>[0], 'kind' | 'code' | 'name'>) =>
  kind === 'internal' ? code : `sub:${name}`;

const shownCompanies = ({ var: { state } }: Context<Env>) =>
  companies(state).map(
    (company): EmployerCompany => ({
      key: companyKey(company),
      short: COMPANIES[company.code] ?? company.name,
      kind: company.kind === 'internal' ? 'own' : 'sub',
      legal: company.legal_name,
      sub_of: company.sub_of,
      address: company.address,
    }),
  );

function typesOf({ var: { state, user } }: Context<Env>, isOff: boolean): CertType[] {
  const holders = (type: string) => people(state).filter(({ certs }) => certs.some(each => each.cert_code === type));
  return certTypes(state)
    .filter(({ off }) => !!off === isOff)
    .map(({ code, name, validity_months, hse }) => ({
      code,
      name: say(user.lang, name),
      tr: name[0],
      de: name[1],
      en: name[2],
      months: validity_months || '',
      hse: hse ? 1 : 0,
      n: holders(code).length,
    }));
}

const PURCHASE: Record<string, string> = {
  req: 'requested',
  quote: 'requested',
  appr: 'approved',
  ord: 'ordered',
  recv: 'delivered',
};

function shownRequests({ var: { state } }: Context<Env>): CertRequest[] {
  const bought = new Map(allPurchases(state).map(({ id, st }) => [id, st]));
  const names = new Map(people(state).map(person => [person.person_id, person]));
  const stateOf = ({ status, purchase }: Request) =>
    ['rej', 'can'].includes(bought.get(purchase ?? 0) ?? '') ? 'cancelled' : status;
  return certRequests(state).flatMap(request => {
    const { id, person_id, cert_code, needed_by, from, pid, purchase } = request;
    const person = names.get(person_id);
    if (!person || !isThere(state)(request)) return [];
    return {
      id,
      person_id,
      name: person.name,
      cert_code,
      project: labelOf(state, pid),
      need: needed_by,
      status: stateOf(request),
      pst: PURCHASE[bought.get(purchase ?? 0) ?? ''],
      from_sub: from === 'sub' ? person.employer_name : '',
    };
  });
}

const FIELDS: { [Name in keyof PoolList]-?: (c: Context<Env>) => PoolList[Name] } = {
  people: shownPeople,
  companies: shownCompanies,
  trades: ({ var: { state, user } }) => trades(state).map(code => ({ code, name: tradeIn(user.lang, code) })),
  cert_types: c => typesOf(c, false),
  cert_types_off: c => typesOf(c, true),
  requests: shownRequests,
  can: ({ var: { user } }) => poolRights(user),
  today: () => today(),
};

/** These fields of the list; a change answers with those that it touched. */
export const poolFields = (c: Context<Env>, ...names: (keyof PoolList)[]): Partial<PoolList> =>
  Object.fromEntries(names.map(name => [name, FIELDS[name](c)]));

export const wholePool = (c: Context<Env>) => poolFields(c, ...(Object.keys(FIELDS) as (keyof PoolList)[]));
