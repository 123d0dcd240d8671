import { type Figure, type Reader, reader } from '@/core/data/reader';
import { toNumber } from '@/core/figures';
import { type CertGap, readGap } from '../model/gaps';
import type { Flag } from '../model/records';

type Text = string | null;

/** Somebody has one of a type at most. */
export type HeldCertificate = {
  cert_code: string;
  /** "ok", "soon" or "expired", as the server says. */
  state: string;
  verified?: Flag;
  verified_by?: Text;
  updated_by?: Text;
  cert_no?: Text;
  issued_on?: Text;
  valid_until?: Text;
  note?: Text;
  /** Set when a document is stored. */
  file?: Text | Flag;
};

export type Holder = {
  id: number;
  name: string;
  trade?: Text;
  company?: Text;
  projects: { label: string; area?: Text }[];
  /** What nobody can apply for a certificate without. */
  apply_missing: string[];
  certs: HeldCertificate[];
  /** What a project asks of him and he lacks; of several projects, the same may stand here more than once. */
  missing: { code: string }[];
};

export type CertType = { code: string; name: string; validity_months?: Figure };

export type Requirement = {
  cert_code: string;
  area?: Text;
  /** "all": everybody needs it. */
  scope?: Text;
  min_count?: Figure;
  holders?: Figure;
  in_area?: Figure;
  ok?: Flag;
  missing: { name: string }[];
};

type ProjectOption = { id: number; label: string };

/** GET `/api/certs.php?a=list`, and the reply to each change. */
export type Register = {
  kpi?: Partial<Record<'expired' | 'soon' | 'missing' | 'pending', Figure>> | null;
  can?: Partial<Record<'write' | 'verify' | 'audit' | 'global', Flag>> | null;
  /** The whole worker pool. */
  all?: Flag;
  cert_types: CertType[];
  projects: ProjectOption[];
  requirements: Requirement[];
  people: Holder[];
};

export const readRegister = reader<Register>({
  cert_types: [],
  projects: [],
  requirements: [reader<Requirement>({ missing: [] })],
  people: [reader<Holder>({ projects: [], apply_missing: [], certs: [], missing: [] })],
});

/** A gap as seen from all projects. */
export type AuditRow = CertGap & { pid: number; project?: Text; can_request?: Flag };

export type AuditedProject = {
  id: number;
  label: string;
  members?: Figure;
  open?: Figure;
  /** So many of all `slots` are filled. */
  ok?: Figure;
  slots?: Figure;
};

/** GET `/api/certs.php?a=audit` */
export type Audit = {
  rows: AuditRow[];
  /** In percent; null when nothing is asked for. */
  rate?: Figure;
  today?: Text;
  can?: { action?: Flag } | null;
  all_projects: ProjectOption[];
  projects: AuditedProject[];
};

export const readAudit = reader<Audit>({
  rows: [readGap as Reader<AuditRow>],
  all_projects: [reader<ProjectOption>({ id: toNumber })],
  projects: [],
});
