import { liveStore, useLive } from '@/core/liveStore';
import type { ProductType } from '../records';
import { workKey } from '../rozuve/sending';

const drafts = liveStore<Record<string, ProductType[] | undefined>>({});

/** The product types with the edits that aren't saved yet. They are still there when the user leaves and comes back. */
export function useTypeDraft(pid: number) {
  const key = workKey(pid);
  const setDraft = (next?: ProductType[]) => drafts.write({ ...drafts.read(), [key]: next });
  return {
    draft: useLive(drafts)[key],
    setDraft,
    /** What was typed while it was being saved stays. */
    dropDraft: (saved?: ProductType[]) => drafts.read()[key] === saved && setDraft(),
  };
}
