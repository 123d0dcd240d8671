import type { Page } from 'playwright-core';

/** Presses a button. Of several that are called so, `place` tells which: -1 is the last, in a sheet over the page. */
export const press = (page: Page, name: string | RegExp, place = 0) =>
  page.getByRole('button', { name }).nth(place).click();

/** Makes the phone so tall that the whole screen is seen at once. */
export const tall = (page: Page, height: number) =>
  page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height });
