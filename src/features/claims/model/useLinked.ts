import { useEffect, useRef } from 'react';
import { toNumber } from '@/core/figures';
import { useRoute } from '@/shell/nav/route';
import type { ClaimsData } from './records';

/** The record that a link names in its hash, such as "hind/12", opens once and not at every return. */
export function useLinked(data: ClaimsData | null, open: (id: number, data: ClaimsData) => unknown) {
  const { hash = '' } = useRoute().params;
  const linked = useRef(toNumber(hash.split('/')[1]));
  useEffect(() => {
    const id = linked.current;
    if (!data || !id) return;
    linked.current = 0;
    open(id, data);
  }, [data]);
}
