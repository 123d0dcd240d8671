import { useMemo } from 'react';
import { useData } from '@/core/data/useData';
import { foldTr } from '@/core/order';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { useDiary } from './host';
import type { DiaryPart } from './records';
import { partOk } from './rules';

const MOST = 6;

/** The parts that a photo may show. */
export function useParts() {
  const { pid } = useDiary();
  const query = useData(async () => {
    const { parts } = await api<{ parts?: DiaryPart[] | null }>(`/api/diary.php?a=parts&pid=${pid}`);
    return parts ?? [];
  }, [pid]);
  const { data, err, reload } = query;
  const known = useMemo(() => (data ?? []).map(part => ({ ...part, text: foldTr(part.p) })), [data]);
  return {
    err,
    reload,
    /** None once there is a part that is called so. */
    suggest(typed: string) {
      const wanted = foldTr(typed.trim());
      if (!wanted || partOk(known, typed)) return [];
      return known.filter(({ text }) => text.includes(wanted)).slice(0, MOST);
    },
    /** The number as the list writes it. One that was stored passes, whatever has become of its part. */
    check(typed: string, stored = ''): string {
      if (typed === stored) return typed;
      const part = partOk(known, typed);
      if (part === undefined) throw new Error(data ? wt('dy.err_part') : err || wt('dy.loading'));
      return part;
    },
  };
}
