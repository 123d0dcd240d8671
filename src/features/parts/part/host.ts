import { createContext, type Dispatch, type SetStateAction, useContext } from 'react';
import type { DataQuery } from '@/core/data/useData';
import type { PartFacts } from './facts';
import type { PartArea, PartDetail } from './records';
import type { PartTab } from './tables';
import type { PartEvent } from './tabs/events';

export type PartFilters = { notes: PartArea | 'all'; history: string };

/** What the tabs and cards of an open part share. */
export type PartHost = {
  pid: number;
  /** As the link names the part: both go back to the server unchanged. */
  kind: string;
  id: string;
  /** The address of this part's own requests, up to their `&a=`. */
  base: string;
  data: PartDetail;
  derived: PartFacts;
  /** All that happened to it, the newest first. */
  events: readonly PartEvent[];
  query: DataQuery<PartDetail>;
  /** The server tells him everything about the part. */
  isTold: boolean;
  tab: PartTab;
  setTab: Dispatch<SetStateAction<PartTab>>;
  /** What the lists of notes and events are narrowed to, also while another tab shows. */
  filters: PartFilters;
  setFilters: Dispatch<SetStateAction<PartFilters>>;
  /** Says what became of something, for a moment. */
  tell: (text: string) => void;
  /** The area that a note written on this tab is about, or a check result or defect. */
  defArea: (isResult?: boolean) => PartArea;
};

export const PartCtx = createContext<PartHost | null>(null);

export function usePart(): PartHost {
  const host = useContext(PartCtx);
  if (!host) throw new Error('No part is open here.');
  return host;
}
