import type { PageWindow } from './records';

export const here = globalThis as unknown as PageWindow;

/** A phone, or anything as narrow as one. */
export function isPhone(): boolean {
  try {
    const { userAgent, maxTouchPoints } = here.navigator;
    return (
      Boolean(here.ReactNativeWebView) ||
      /android|iphone|ipad|ipod|mobile|; wv\)/i.test(userAgent) ||
      // An iPad says that it is a Mac.
      (userAgent.includes('Macintosh') && maxTouchPoints > 1) ||
      here.matchMedia('(max-width:760px)').matches
    );
  } catch {
    return false;
  }
}

/** In the app, which prints what its pages print. */
export const inApp = () => Boolean(here.ReactNativeWebView && here.__tavikHook);

/** The way to the app, for a page or one that it has opened. */
export function bridgeOf(view: PageWindow) {
  try {
    return [view, view.parent, view.opener].map((each: PageWindow | null) => each?.ReactNativeWebView).find(Boolean);
  } catch {
    // Around it is a page of another site.
    return undefined;
  }
}
