import { type Figure, reader } from '@/core/data/reader';
import type { CrewMember, CrewReply, CrewRequirement } from '@/features/people/crew/records';
import type { Trade } from '@/features/people/model/records';
import type { Certificate, CertType } from '@/shared/forms/team/records';

type Text = string | null;

export type PersonCert = Certificate & { verified_by?: Text };

/** Somebody as `people.php` gives him. */
export type PeoplePerson = {
  id: number;
  full_name: string;
  /** A company of the group, or "sub" for a subcontractor. */
  employer?: Text;
  employer_name?: Text;
  /** The company of the group that his subcontractor works for. */
  sub_of?: Text;
  trade?: Text;
  /** Also of a trade that is no longer in the list. */
  trade_name?: Text;
  phone?: Text;
  email?: Text;
  note?: Text;
  /** Missing, with the next two, where the user may not see them. */
  birth_date?: Text;
  birth_place?: Text;
  passport_no?: Text;
  active?: boolean | 0 | 1;
  /** Of his account. */
  user_id?: number | null;
  /** What nobody can apply for a certificate without. */
  apply_missing: string[];
  certs: PersonCert[];
  projects: { id: number; number?: Text; name: string; area?: Text }[];
};

/** `a=list` */
export type PeopleList = {
  people: PeoplePerson[];
  trades: Trade[];
  cert_types: CertType[];
  can_write?: boolean;
  can_add_trade?: boolean;
  can_verify?: boolean;
  is_admin?: boolean;
};

export const readPeople = reader<PeopleList>({
  people: [reader<PeoplePerson>({ apply_missing: [], certs: [], projects: [] })],
  trades: [],
  cert_types: [],
});

export type PersonAbsence = {
  id: number;
  kind: string;
  date_from: string;
  date_to: string;
  note?: Text;
  created_by?: Text;
};

/** `a=absences` */
export type AbsenceList = { absences: PersonAbsence[]; can_write?: boolean };

export const readAbsences = reader<AbsenceList>({ absences: [] });

export type Member = Omit<CrewMember, 'certs'> & {
  certs: PersonCert[];
  /** False for who isn't in the pool. */
  linked?: boolean;
  /** Its code, for one without a name. */
  trade?: Text;
  phone?: Text;
  apply_missing: string[];
};

export type Requirement = CrewRequirement & { missing: { name: string; expired?: boolean }[] };

/** `a=team`, and the reply to every change of it. */
export type TeamReply = Omit<CrewReply, 'members' | 'requirements'> & {
  members: Member[];
  requirements: Requirement[];
  can_verify?: boolean;
  /** How many were taken into it. */
  assigned?: Figure;
};

export const readTeam = reader<TeamReply>({
  members: [reader<Member>({ certs: [], req_missing: [], apply_missing: [] })],
  requirements: [reader<Requirement>({ missing: [] })],
  cert_types: [],
  companies: {},
  gaps: [],
});
