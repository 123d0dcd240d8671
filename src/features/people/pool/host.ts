import type { PageHost } from '@/core/data/host';
import type { NewAccount } from '@/shared/forms/AccountSheet';
import type { CertRequest, CertType, Person, PoolList, PoolRights } from '../model/records';
import type { HoursRow, Target, TypeUsage } from './lookups';
import type { PoolReply } from './requests';

/** What lies over the page. */
export type Open =
  | { sheet: 'person' | 'company' }
  | { sheet: 'certificate'; person: Person; code?: string }
  | { sheet: 'arrived'; request: CertRequest }
  | { sheet: 'request'; person: Person; code: string; pid: number }
  | { sheet: 'type'; type?: CertType }
  | { sheet: 'dropType'; code: string; usage: TypeUsage }
  | { sheet: 'absence'; person: Person }
  | { sheet: 'hours'; person: Person; rows: HoursRow[] }
  | { sheet: 'assign'; person: Person; targets: Target[] }
  | { sheet: 'account'; account: NewAccount };

/** What the parts of the pool's screen work with. */
export type PoolHost = PageHost<PoolList, PoolReply> & {
  can: PoolRights;
  /** Sends a change to another service, and loads the pool again. */
  sendElsewhere: (request: () => Promise<object>) => Promise<object | undefined>;
  open: (sheet: Open) => void;
  /** Shows somebody's page, in the place of what lies over this one. */
  show: (person: number) => void;
};

export const personIn = ({ people }: PoolList, id: number) => people.find(person => person.id === id);

export const certIn = (list: PoolList, id: number, code: string) =>
  personIn(list, id)?.certs.find(cert => cert.code === code);
