import type { Page } from 'playwright-core';

/** A screen to photograph. */
export type Picture = {
  name: string;
  path?: string;
  /** Whose screen; an empty text for nobody's. */
  user?: string;
  width?: number;
  /** So high that all of the page is on it, in place of a phone's. */
  height?: number;
  /** On a page that lists records: how their texts begin. `npm run heads` measures where the first one stands. */
  record?: string | RegExp;
  /** On a page on which people enter something every day: the button or field for it, which is measured as well. */
  entry?: string | RegExp;
  /** What to do before the picture is taken, in any language: `called` knows the words of buttons and fields. */
  steps?: (page: Page) => Promise<unknown>;
};
