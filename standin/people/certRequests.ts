import type { PurchaseCertificate } from '@/features/purchasing/records';
import { addDays, today } from '../days';
import { addPurchase, allPurchases } from '../purchasing/purchases';
import { tellNew } from '../purchasing/told';
import { HALL } from '../sample/projects';
import type { Account, State } from '../state';
import { store } from '../store';
import { certName } from './certTypes';
import { applyMissing, certOf, memberIn, people } from './people';
import type { Person } from './records';

// certRequests(state)                               the certificates that were asked for, in all projects
// requestCert(state, by, person, { pid, cert_code, … })    asks for one; while it is on its way, it stays the same
// requestOf(state, person_id, code)                 the one on its way
// certificateOf(state, purchase, lang)              for whom a purchase gets a certificate; undefined for all others

export type CertRequest = {
  id: number;
  /** For whose work it was asked. */
  pid: number;
  person_id: number;
  cert_code: string;
  /** Empty when nobody said. */
  needed_by: string;
  note: string;
  /** Who gets it: his employer, or the company, which then buys it. */
  from: 'sub' | 'tavik';
  purchase?: number;
  status: 'open' | 'done' | 'cancelled';
  done_at?: string;
};

type NewRequest = Pick<CertRequest, 'pid' | 'cert_code'> & Partial<Pick<CertRequest, 'needed_by' | 'note' | 'from'>>;

export const certRequests = store((): CertRequest[] => {
  const common = { pid: HALL, needed_by: addDays(today(), 6), note: '', status: 'open' } as const;
  return [
    { ...common, id: 1, person_id: 105, cert_code: 'mobile_crane', from: 'tavik', purchase: 442 },
    { ...common, id: 2, person_id: 107, cert_code: 'height', from: 'sub' },
  ];
});

export const requestOf = (state: State, person: number, code: string) =>
  certRequests(state).find(({ person_id, cert_code, status, purchase }) => {
    const bought = allPurchases(state).find(({ id }) => id === purchase);
    return (
      person_id === person && cert_code === code && status === 'open' && !['rej', 'can'].includes(bought?.st ?? '')
    );
  });

export function requestCert(state: State, by: Account, person: Person, request: NewRequest): CertRequest {
  const { pid, cert_code, needed_by = '', note = '' } = request;
  const { person_id, name, employer } = person;
  const known = requestOf(state, person_id, cert_code);
  if (known) return known;
  const from = request.from ?? (employer === 'sub' ? 'sub' : 'tavik');
  const title = `${certName(state, cert_code, by.lang)}, ${name}`;
  const order = { title, pid, note, qty: 1, unit: 'hizmet', service: true, at: today(), need: needed_by } as const;
  const all = certRequests(state);
  const row =
    from === 'tavik'
      ? addPurchase(
          state,
          { ...order, dest: memberIn(person, pid)?.area || 'site', by: by.name, by_id: by.id },
          by.name,
        )
      : undefined;
  if (row) tellNew({ state, user: by, row });
  const added: CertRequest = {
    id: all.length + 1,
    pid,
    person_id,
    cert_code,
    needed_by,
    note,
    from,
    status: 'open',
    purchase: row?.id,
  };
  all.push(added);
  return added;
}

export function certificateOf(state: State, purchase: number, lang?: string): PurchaseCertificate | undefined {
  const request = certRequests(state).find(each => each.purchase === purchase);
  const person = people(state).find(({ person_id }) => person_id === request?.person_id);
  if (!request || !person) return;
  const { cert_code, status, done_at } = request;
  const { name, birth_date, birth_place } = person;
  return {
    person: name,
    cert_name: certName(state, cert_code, lang),
    cert: certOf(person, cert_code),
    personal: true,
    birth_date,
    birth_place,
    apply_missing: applyMissing(person),
    status,
    done_at,
  };
}
