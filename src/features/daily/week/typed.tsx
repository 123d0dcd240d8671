import { type ComponentProps, useSyncExternalStore } from 'react';
import { sum } from '@/core/figures';
import type { LiveStore } from '@/core/liveStore';
import { UnsavedBar } from '@/kit/UnsavedBar';

/** What is typed into a table, by cell, as long as it is unsaved. */
type TypedStore = LiveStore<Record<string, unknown>>;

const countOf = (typed: TypedStore) => Object.keys(typed.read()).length;

/** Whether there is any: unlike the count, it rarely changes while someone types. */
export const useIsTyped = (typed: TypedStore) => useSyncExternalStore(typed.watch, () => countOf(typed) > 0);

type Props = Omit<ComponentProps<typeof UnsavedBar>, 'count'> & {
  typed: readonly TypedStore[];
  /** How many changes there are beside the tables. */
  more?: number;
};

/** Counts by itself, so that a page with large tables stands still while someone types. */
export function TypedBar({ typed, more = 0, ...bar }: Props) {
  function watch(onChange: () => void) {
    const ends = typed.map(table => table.watch(onChange));
    return () => {
      for (const end of ends) end();
    };
  }
  const count = useSyncExternalStore(watch, () => sum(typed, countOf));
  return <UnsavedBar count={count + more} {...bar} />;
}
