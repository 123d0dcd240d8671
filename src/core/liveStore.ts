import { useSyncExternalStore } from 'react';

export type LiveStore<T> = {
  read(): T;
  write(next: T): void;
  /** Calls the listener after every write, until the returned function is called. */
  watch(listener: () => void): () => void;
};

/** State that lives as long as the app and that screens follow. */
export function liveStore<T>(first: T): LiveStore<T> {
  let value = first;
  const listeners = new Set<() => void>();
  return {
    read: () => value,
    write(next) {
      value = next;
      for (const listener of [...listeners]) listener();
    },
    watch(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

export const useLive = <T>(store: LiveStore<T>): T => useSyncExternalStore(store.watch, store.read, store.read);
