import { type Figure, reader } from '@/core/data/reader';
import { isYes } from '@/core/figures';
import type { SiteHref } from '@/shell/nav/records';

export type Risk = {
  id: number;
  no: string;
  title: string;
  cat: string;
  /** From 1 to 5, as is the impact. */
  prob: number;
  impact: number;
  score: number;
  level: string;
  status: 'open' | 'watch' | 'closed';
  owner?: string | null;
  owner_id?: Figure;
  review_on?: string | null;
  review_late?: boolean;
  measure?: string | null;
  /** Where it comes from: "meeting". */
  source: string;
  /** The record that it is about. */
  link_kind?: string | null;
  link_id?: Figure;
  link_label?: string | null;
  link_href?: SiteHref | null;
  tasks: { id: string; no: string; title: string; who?: string | null; due?: string | null; status: string }[];
  can_close?: boolean;
  created_by?: string | null;
  created_at?: string | null;
};

/** What the server has found in the project's records. */
export type RiskSuggestion = Pick<Risk, 'title' | 'cat' | 'score' | 'prob' | 'impact' | 'link_label' | 'link_href'> & {
  key: string;
};

export type RiskTemplate = {
  key: string;
  title: string;
  measure: string;
  prob: number;
  impact: number;
  added?: boolean;
};

/** GET `/api/risks.php?a=get`, and the reply to each change. */
export type RiskRegister = {
  rows: Risk[];
  suggestions: RiskSuggestion[];
  templates: RiskTemplate[];
  users: { id: number; name: string }[];
  /** Who manages the project. */
  pm_ids: number[];
  me: number;
  can: boolean;
  /** The item of a meeting that a new risk is made from. */
  from_item?: { id: number; text?: string | null; meeting?: string | null } | null;
  /** A risk has become red by the change. */
  turned_red?: boolean;
  added?: number;
  meeting_no?: string;
  meeting_id?: number;
};

export const readRegister = reader<RiskRegister>({
  rows: [reader<Risk>({ tasks: [], can_close: isYes })],
  suggestions: [],
  templates: [],
  users: [],
  pm_ids: [],
});
