import type { Page } from 'playwright-core';
import type { Opening } from '../../../../e2e/bench';
import { scroll } from '../../../../e2e/scroll';
import { manyPurchases } from '../../../../standin/purchasing/crowd';

/** Another tab, and a long way down. */
async function work(page: Page) {
  await page.getByRole('tab').nth(2).click();
  await scroll(page);
}

const opening = {
  path: '/purchase',
  user: 'selin',
  until: '[role=tab]',
  prepare: ({ state }) => manyPurchases(state),
} satisfies Partial<Opening>;

export const bench: Opening[] = [
  { name: 'list of 3,000 purchase requests', ...opening },
  { name: 'its tabs and scrolling', ...opening, steps: work },
];
