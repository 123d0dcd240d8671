import { useMemo } from 'react';
import { useFound } from '@/kit/useFound';
import type { ShippingBoot } from '../records';

const GROUPS = ['ready', 'oos', 'waiting'] as const;

/** What can be planned and is called as typed, with the list that it stands in. */
export function useOffered(boot: ShippingBoot, typed: string) {
  const offered = useMemo(() => GROUPS.flatMap(group => boot[group].map(unit => ({ group, unit }))), [boot]);
  return useFound(offered, typed, { nameOf: ({ unit }) => unit.label, textOf: ({ unit }) => unit.name });
}
