import { useMemo } from 'react';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { useDiary } from './host';
import type { DiaryPart } from './records';
import { knownParts, partOk, suggested } from './rules';

/** The parts that a photo may show. */
export function useParts() {
  const { pid } = useDiary();
  const { data, err, reload } = useData(
    () => api<{ parts?: DiaryPart[] | null }>(`/api/diary.php?a=parts&pid=${pid}`),
    [pid],
    // From photo to photo, nobody waits for them again.
    { key: `diary parts ${pid}` },
  );
  const known = useMemo(() => knownParts(data?.parts ?? []), [data]);
  return {
    err,
    reload,
    suggest: (typed: string) => suggested(known, typed),
    /** The number as the list writes it. One that was stored passes, whatever has become of its part. */
    check(typed: string, stored = ''): string {
      if (typed === stored) return typed;
      const part = partOk(known, typed);
      if (part === undefined) throw new Error(data ? wt('dy.err_part') : err || wt('dy.loading'));
      return part;
    },
  };
}
