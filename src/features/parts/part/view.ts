import { createContext, useContext } from 'react';
import type { DataQuery } from '@/core/data/useData';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import type { PartFacts } from './facts';
import type { PartArea, PartDetail, PartInspection, PartKind } from './records';
import type { DefectCategory, PartTab } from './tables';

/** Where the composer stands: under the page's head, or inside the notes of a tab. */
export type ComposerPlace = 'top' | 'notes' | 'shop' | 'quality' | 'site';

export type ComposerTarget = {
  at: ComposerPlace;
  area: PartArea;
  check: '' | 'ok' | 'nok' | 'defect';
  /** Of a defect. */
  cat?: DefectCategory;
  /** Of missing material: the count as typed, a purchase request's number, and whether to make a new request. */
  qty?: string;
  pr?: string;
  prNew?: boolean;
};

/** What the tabs and cards of an open part share. */
export type PartView = {
  pid: number;
  kind: PartKind;
  id: string;
  /** The address of this part's own requests, up to their `&a=`. */
  base: string;
  D: PartDetail;
  X: PartFacts;
  query: DataQuery<PartDetail>;
  tab: PartTab;
  setTab: (tab: PartTab) => void;
  target: ComposerTarget | null;
  /** Opens the composer there; what was typed before stays. */
  compose: (target: ComposerTarget) => void;
  /** Says what became of something, for a moment. */
  say: (text: string) => void;
  /** The area that a note written on this tab is about, or a check result or defect. */
  defArea: (isResult?: boolean) => PartArea;
  reInsp: (inspection: PartInspection) => Promise<void>;
};

export const PartCtx = createContext<PartView | null>(null);

export function usePart(): PartView {
  const view = useContext(PartCtx);
  if (!view) throw new Error('No part is open here.');
  return view;
}

/** The server's text when there is one, else the app's own. */
export const partText = (key: string, text: string, params = {}) => wt(key, params) || t(text, params);
