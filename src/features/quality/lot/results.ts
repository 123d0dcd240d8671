import { useSyncExternalStore } from 'react';
import type { LiveStore } from '@/core/liveStore';
import { ownWork } from '@/core/session/ownWork';
import type { LotResult, LotResults } from './rules';

/** What was found of the parts of a project so far. */
export const lotResults = ownWork<LotResults>({}, 'lot');

export type ResultStore = LiveStore<LotResults>;

/** What was found of one part: what changes on another one doesn't draw it again. */
export const useResult = (store: ResultStore, key: string): LotResult | undefined =>
  useSyncExternalStore(store.watch, () => store.read()[key]);

/** What was found, or found to be otherwise, since the results were read. */
export const foundSince = (now: LotResults, read: LotResults): LotResults =>
  Object.fromEntries(Object.entries(now).filter(([key, result]) => result !== read[key]));

/** Undefined: not decided. */
export function setResult(store: ResultStore, key: string, result: LotResult | undefined) {
  // Copied once: of thousands of parts, every letter of a finding comes through here.
  const results: Record<string, LotResult> = { ...store.read() };
  if (result) results[key] = result;
  else delete results[key];
  store.write(results);
}
