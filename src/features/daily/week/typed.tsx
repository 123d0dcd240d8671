import { type ComponentProps, useSyncExternalStore } from 'react';
import type { LiveStore } from '@/core/liveStore';
import { UnsavedBar } from '@/kit/UnsavedBar';

/** What is typed into a table, by cell, as long as it is unsaved. */
type TypedStore = LiveStore<Record<string, unknown>>;

const countOf = (typed: TypedStore) => Object.keys(typed.read()).length;

/** Whether there is any: unlike the count, it rarely changes while someone types. */
export const useIsTyped = (typed: TypedStore) => useSyncExternalStore(typed.watch, () => countOf(typed) > 0);

type Props = Omit<ComponentProps<typeof UnsavedBar>, 'count'> & {
  typed: TypedStore;
  /** How many changes there are beside the table. */
  more?: number;
};

/** Counts by itself, so that a page with large tables stands still while someone types. */
export const TypedBar = ({ typed, more = 0, ...bar }: Props) => (
  <UnsavedBar count={useSyncExternalStore(typed.watch, () => countOf(typed)) + more} {...bar} />
);
