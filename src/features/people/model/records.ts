import { reader } from '@/core/data/reader';

// People, their companies and their certificates, as the worker pool gets them.

export type Flag = boolean | 0 | 1 | null;

type Text = string | null;

/** The server says how soon is "soon". */
type CertState = 'ok' | 'soon' | 'expired';

/** A person has one of a type at most. */
export type Certificate = {
  /** Its type. */
  code: string;
  no?: Text;
  from?: Text;
  /** Empty for one that never expires. */
  until?: Text;
  state: CertState;
  /** Somebody has verified it. */
  ok?: Flag;
  /** The name of the stored document; "1" for one without a name. */
  file?: Text;
};

/** Any kind but "sick" is a leave. */
export type Absence = { kind: string; from: string; to: string };

export type PersonProject = {
  pid: number;
  label: string;
  /** Still in its team. */
  active?: Flag;
  /** The project is completed. */
  done?: Flag;
  hours?: number | null;
  removed_at?: Text;
};

export type Person = {
  id: number;
  name: string;
  /** A company of the group, or "sub" for a subcontractor. */
  employer: Text;
  employer_name?: Text;
  trade?: Text;
  trade_name?: Text;
  /** Has an account. */
  user?: Flag;
  office?: Flag;
  /** Hasn't left. */
  active?: Flag;
  phone?: Text;
  email?: Text;
  note?: Text;
  /** The user may see and change what follows. */
  sens?: Flag;
  birth_date?: Text;
  birth_place?: Text;
  passport_no?: Text;
  /** What nobody can apply for a certificate without. */
  apply_missing: string[];
  abs_now?: { kind: string } | null;
  abs: Absence[];
  projects: PersonProject[];
  certs: Certificate[];
};

export type EmployerCompany = {
  /** The code of a company of the group; for a subcontractor "sub:" and its name. */
  key: string;
  short: string;
  kind: 'own' | 'sub';
  legal?: Text;
  /** The company of the group that a subcontractor works for. */
  sub_of?: Text;
  address?: Text;
};

export type Trade = { code: string; name: string };

export type CertType = {
  code: string;
  name: string;
  tr?: Text;
  de?: Text;
  en?: Text;
  /** How long one is valid; 0 or empty for ever. */
  months?: number | string | null;
  /** Safety verifies each of them. */
  hse?: Flag;
  /** How many people hold one. */
  n?: number;
};

export type CertRequest = {
  id: number;
  person_id: number;
  name: string;
  cert_code: string;
  project?: Text;
  need?: Text;
  /** The subcontractor who gets it; empty when the company does. */
  from_sub?: Text;
  /** Anything but "open" and "done" is cancelled. */
  status: string;
  /** How far its purchase is: "requested", "approved", "ordered", "delivered". */
  pst?: Text;
};

export type PoolRights = Partial<
  Record<'pool' | 'pdf' | 'certs' | 'verify' | 'approve' | 'company' | 'account' | 'assign' | 'leave', Flag>
>;

/** GET `/api/pool.php?a=list`; the reply to a change has those of its fields that the change touched. */
export type PoolList = {
  people: Person[];
  companies: EmployerCompany[];
  trades: Trade[];
  cert_types: CertType[];
  /** No longer in use. */
  cert_types_off: CertType[];
  requests: CertRequest[];
  can?: PoolRights | null;
  today: string;
};

export const readPoolList = reader<PoolList>({
  people: [reader<Person>({ apply_missing: [], abs: [], projects: [], certs: [] })],
  companies: [],
  trades: [],
  cert_types: [],
  cert_types_off: [],
  requests: [],
});
