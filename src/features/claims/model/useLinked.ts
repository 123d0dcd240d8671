import { useEffect } from 'react';
import { toNumber } from '@/core/figures';
import { useRoute } from '@/shell/nav/route';
import { useLinkRef } from '@/shell/nav/useLinkRef';
import type { ClaimsData } from './records';

/**
 * The record that a link names in its hash, such as "hind/12", opens once and not at every return. Where `open` says false,
 * the next answer may have it.
 */
export function useLinked(data: ClaimsData | null, open: (id: number, data: ClaimsData) => unknown) {
  const { hash = '' } = useRoute().params;
  const linked = useLinkRef(toNumber(hash.split('/')[1]));
  useEffect(() => {
    const id = linked.current;
    if (!data || !id) return;
    if (open(id, data) !== false) linked.current = 0;
  }, [data]);
}
