import { type Figure, optional, reader } from '@/core/data/reader';
import type { Certificate, CertType, TeamMember } from '@/shared/forms/team/records';

/** Somebody on a project's team, with the certificates that he holds. */
export type CrewMember = Omit<TeamMember, 'certs' | 'req_missing'> & {
  worker_id: string;
  /** Missing for who isn't in the pool. */
  person_id?: number | null;
  certs: Certificate[];
  /** What the project asks of him and he doesn't hold, or no longer. */
  req_missing: string[];
  hours?: Figure;
};

/** A certificate that the project asks for in an area. */
export type CrewRequirement = {
  cert_code: string;
  area?: string | null;
  /** "all", or so many as `min_count`. */
  scope: string;
  min_count?: Figure;
  in_area?: Figure;
  holders?: Figure;
  ok?: boolean;
};

/** GET `/api/people.php?a=team` */
export type CrewReply = {
  members: CrewMember[];
  cert_types: CertType[];
  companies: Record<string, string>;
  requirements: CrewRequirement[];
  /** One for each requirement that isn't met. */
  gaps: unknown[];
  can_write?: boolean;
  can_pool?: boolean;
};

export const readCrew = reader<CrewReply>({
  members: [reader<CrewMember>({ certs: [], req_missing: [] })],
  cert_types: [],
  companies: optional({}),
  requirements: [],
  gaps: [],
});
