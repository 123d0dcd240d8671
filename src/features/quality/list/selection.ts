import { useSyncExternalStore } from 'react';
import { type LiveStore, liveStore, useLive } from '@/core/liveStore';
import type { Inspection } from '../records';

/** The ids of the selected inspections, apart from the page's state: a press draws its own card again, and no other. */
export type Selection = LiveStore<ReadonlySet<number>>;

export const newSelection = (): Selection => liveStore<ReadonlySet<number>>(new Set());

export const deselect = (selection: Selection, ids: readonly number[]) =>
  selection.write(new Set([...selection.read()].filter(id => !ids.includes(id))));

export function toggle(selection: Selection, id: number) {
  if (selection.read().has(id)) deselect(selection, [id]);
  else selection.write(new Set([...selection.read(), id]));
}

export const useIsSelected = (selection: Selection, id: number) =>
  useSyncExternalStore(selection.watch, () => selection.read().has(id));

/** Those of the list: others may have gone from it since they were selected. */
export function useSelected(selection: Selection, list: readonly Inspection[]) {
  const ids = useLive(selection);
  return list.filter(({ id }) => ids.has(id));
}

export const useHasSelected = (selection: Selection, list: readonly Inspection[]) =>
  useSyncExternalStore(selection.watch, () => list.some(({ id }) => selection.read().has(id)));
