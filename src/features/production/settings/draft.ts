import { useMemo } from 'react';
import { useLive } from '@/core/liveStore';
import { ownWork } from '@/core/session/ownWork';
import type { ProductType } from '@/steel/records';
import { rebased } from '@/steel/typeList';

/** The edited types, and those that the server had then. */
type TypeDraft = { types: ProductType[]; from: ProductType[] };

const drafts = ownWork<TypeDraft | undefined>(undefined, 'types');

/** The product types with the edits that aren't saved yet. */
export function useTypeDraft(pid: number, saved: ProductType[]) {
  const own = drafts(pid);
  const kept = useLive(own);
  return {
    draft: useMemo(() => kept && rebased(kept.types, kept.from, saved), [kept, saved]),
    setDraft: (types?: ProductType[]) => own.write(types && { types, from: saved }),
    /** What was typed while these types were being saved stays. */
    dropDraft(sent: ProductType[]) {
      const now = own.read();
      own.write(now && now !== kept ? { ...now, from: sent } : undefined);
    },
  };
}
