import { type Figure, reader } from '@/core/data/reader';

export type TeamArea = 'shop' | 'site';

export type TeamCertificate = {
  code: string;
  state: string;
  /** Empty for one that never expires; missing where nobody knows. */
  until?: string | null;
  /** False or 0 while it waits to be verified. */
  ok?: boolean;
};

export type TeamPerson = {
  worker_id: string;
  person_id: number;
  name: string;
  /** "sub" for a subcontractor without a name. */
  company?: string | null;
  sub?: boolean;
  trade_name?: string | null;
  /** Empty for both. */
  area?: string | null;
  abs?: { kind: string } | null;
  certs: TeamCertificate[];
  h_shop?: Figure;
  h_site?: Figure;
};

/** Somebody who was taken off the project. */
export type FormerMember = {
  worker_id: string;
  name: string;
  company?: string | null;
  trade_name?: string | null;
  area?: string | null;
  hours?: Figure;
  removed_at?: string | null;
  removed_by?: string | null;
};

type Lacking = { person_id: number; name: string; expired?: boolean };

export type TeamRequirement = {
  cert_code: string;
  area: string;
  /** "setup" when it comes from there. */
  source?: string | null;
  /** Codes with commas between them: it concerns these trades alone. */
  trade?: string | null;
  /** "all", or at least `min`. */
  scope: string;
  min?: Figure;
  holders?: Figure;
  in_area?: Figure;
  ok?: boolean;
  missing: Lacking[];
};

/** GET `/api/team.php?a=get`, and the reply to every change. */
export type TeamData = {
  members: TeamPerson[];
  passive: FormerMember[];
  requirements: TeamRequirement[];
  /** How far a certificate is that was asked for, by person and type: "104:height". */
  requests: Record<string, string>;
  cert_types: { code: string; name: string; off?: boolean }[];
  trades: { code: string; name: string }[];
  can: { areas: TeamArea[]; pdf?: boolean; request?: boolean; req?: boolean; pool?: boolean };
};

const readRights = reader<TeamData['can']>({ areas: [] });

export const readTeam = reader<TeamData>({
  members: [reader<TeamPerson>({ certs: [] })],
  passive: [],
  requirements: [reader<TeamRequirement>({ missing: [] })],
  requests: {},
  cert_types: [],
  trades: [],
  can: can => readRights(can ?? {}),
});

/** Somebody of the pool who may be taken into the team. */
export type Candidate = {
  id: number;
  name: string;
  company?: string | null;
  /** The code of his company. */
  co?: string | null;
  sub?: boolean;
  office?: boolean;
  /** Is in the team already. */
  in?: boolean;
  trade?: string | null;
  trade_name?: string | null;
  certs: TeamCertificate[];
};

/** `a=list` */
export type Candidates = {
  people: Candidate[];
  /** Whose companies work in which area; empty for all. */
  area_cos: Record<string, string[]>;
};

export const readCandidates = reader<Candidates>({
  people: [reader<Candidate>({ certs: [] })],
  area_cos: { each: [] },
});
