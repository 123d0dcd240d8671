import { type RefObject, useContext } from 'react';
import { ScreenCtx } from '@/core/leaving';

const refs = new Map<string, RefObject<unknown>>();

/**
 * A ref for what the screen's link still asks for, such as a sheet to open: one for each screen, a second one by its name.
 * It outlives a change of language or project, which mounts the screen again: a link counts once.
 */
export function useLinkRef<T>(first: T, name = ''): RefObject<T> {
  const key = `${useContext(ScreenCtx)} ${name}`;
  const ref = (refs.get(key) ?? { current: first }) as RefObject<T>;
  refs.set(key, ref);
  return ref;
}
