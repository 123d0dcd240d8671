import type { Page } from 'playwright-core';
import type { Opening } from '../../../../e2e/bench';
import { scroll } from '../../../../e2e/scroll';
import { crowd } from '../../../../standin/quality/crowd';

/** Looking for roles and texts on a long page would take longer than the app's own work. */
async function work(page: Page) {
  await scroll(page);
  const boxes = page.locator('[role=checkbox]');
  for (const place of [8, 9, 10]) await boxes.nth(place).click();
}

const opening = (name: string, path: string, steps?: Opening['steps']): Opening => ({
  name: `inspections: ${name} 3,000`,
  path,
  user: 'ingrid',
  until: '[role=checkbox]',
  prepare: ({ state }) => crowd(state, 7),
  steps,
});

export const bench: Opening[] = [
  opening('open', '/inspections?pid=7'),
  opening('scroll, select three of', '/inspections?pid=7', work),
  opening('by project, scroll, select three of', '/inspections', work),
];
