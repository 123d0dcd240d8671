import { createContext, useContext, useSyncExternalStore } from 'react';
import { loadedStore } from './data/cache';
import { ScreenCtx } from './leaving';
import { liveStore } from './liveStore';

/** The link of the page in front, told by the shell: what waits there leads back to it. */
export const frontPage = liveStore('');

/** The key of its screen, as `ScreenCtx` has it. */
export const frontScreen = liveStore('');

/** Whether the page around it is the one that its user sees. */
export function useIsInFront(): boolean {
  const screen = useContext(ScreenCtx);
  const look = () => !screen || frontScreen.read() === screen;
  return useSyncExternalStore(frontScreen.watch, look, look);
}

/** The link of the form in front that stays full when it is left: what it holds is before its user's eyes. */
export const frontForm = liveStore('');

/** For a part of a page that its address doesn't name, such as a day that the user has turned to: the link that does. */
export const PlaceCtx = createContext('');

/** A sheet that can be opened again: a name that finds it, and what it is about. */
type PageSheet = { name: string; subject: object };

/** Those that are open, the topmost last. */
export const pageSheets = liveStore<readonly (PageSheet & { screen: string })[]>([]);

/** One that its user wants to see again: it opens once its page is in front, and not on the screen that he leaves for it. */
export const wantedSheet = loadedStore<(PageSheet & { left?: string }) | null>(null);

/** The name of the work in it, as `waitingWork` has it. */
export const wantedWork = loadedStore('');

/** Where something waits for its user. */
export type Place = { href: string; sheet?: PageSheet };

/** Tells where the part around it is found again. */
export function usePlace(): () => Place {
  const href = useContext(PlaceCtx);
  const screen = useContext(ScreenCtx);
  return () => {
    const open = pageSheets.read().findLast(sheet => sheet.screen === screen);
    return { href: href || frontPage.read(), ...(open && { sheet: { name: open.name, subject: open.subject } }) };
  };
}
