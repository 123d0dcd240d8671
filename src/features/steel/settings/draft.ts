import { useMemo } from 'react';
import { liveStore, useLive } from '@/core/liveStore';
import { workKey } from '@/core/session/workKey';
import type { ProductType } from '../records';
import { rebased } from './typeList';

/** The edited types, and those that the server had then. */
type Draft = { types: ProductType[]; from: ProductType[] };

const drafts = liveStore<Record<string, Draft | undefined>>({});

/** The product types with the edits that aren't saved yet. They are still there when the user leaves and comes back. */
export function useTypeDraft(pid: number, saved: ProductType[]) {
  const key = workKey(pid);
  const kept = useLive(drafts)[key];
  const keep = (next?: Draft) => drafts.write({ ...drafts.read(), [key]: next });
  return {
    draft: useMemo(() => kept && rebased(kept.types, kept.from, saved), [kept, saved]),
    setDraft: (types?: ProductType[]) => keep(types && { types, from: saved }),
    /** What was typed while these types were being saved stays. */
    dropDraft(sent: ProductType[]) {
      const now = drafts.read()[key];
      keep(now && now !== kept ? { ...now, from: sent } : undefined);
    },
  };
}
