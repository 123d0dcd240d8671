import { type Figure, reader } from '@/core/data/reader';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import type { Flag } from './records';

type Text = string | null;

/** A certificate that was asked for: the company buys it, or a subcontractor gets it for his own people ("sub"). */
export type GapRequest = {
  /** On its way. */
  active?: Flag;
  pr_status: string;
  /** The number of its purchase. */
  seq?: number | Text;
  at?: Text;
  needed_by?: Text;
  reject_reason?: Text;
};

/** Someone who could get it. */
export type Candidate = {
  person_id: number;
  name: string;
  /** What nobody can apply without. */
  apply_missing: string[];
  /** The subcontractor whom he works for. */
  sub?: Text;
};

/** What a project asks for and somebody lacks, or, without a person, too few have. */
export type CertGap = {
  key: string;
  person_id?: number | null;
  name?: Text;
  cert_code: string;
  cert_name: string;
  /** "short" (too few people hold it), "missing", "expired" or "soon". */
  kind: string;
  min?: Figure;
  have?: Figure;
  need?: Figure;
  valid_until?: Text;
  area?: Text;
  req?: Flag;
  /** The person's own. */
  request?: GapRequest | null;
  /** Without a person: those on their way. */
  requests: GapRequest[];
  candidates: Candidate[];
  apply_missing: string[];
  sub?: Text;
  /** Where the list is about several projects. */
  pid?: number;
  /** Who looks after it. */
  action?: { who?: Text; due?: Text } | null;
};

const readCandidate = reader<Candidate>({ apply_missing: [] });

export const readGap = reader<CertGap>({ requests: [], candidates: [readCandidate], apply_missing: [] });

export type CertGapsReply = {
  rows: CertGap[];
  /** The project asks for certificates at all. */
  requirements?: boolean;
  /** The area that the reply is about; empty for all. */
  area?: Text;
  counts?: { requests?: Figure };
  /** It is the viewer's own area: the gaps come first. */
  my_area?: boolean | Text;
  can?: { request?: Flag; action?: Flag; personal?: Flag } | null;
  today?: Text;
};

export const readCertGaps = reader<CertGapsReply>({ rows: [readGap] });

export const gapTone = (kind: string) => (kind === 'soon' ? 'soon' : 'bad');

export function gapLine({ kind, min, have, need, valid_until }: CertGap) {
  if (kind === 'short') return wt('cg.line.short', { m: toNumber(min), h: toNumber(have), n: toNumber(need) });
  if (kind === 'missing' || (kind === 'expired' && !valid_until)) return wt('cg.line.missing');
  const d = fmtD(valid_until);
  return kind === 'expired' ? wt('cg.line.expired', { d }) : wt('cg.line.soon', { d });
}
