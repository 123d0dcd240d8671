import type { Page } from 'playwright-core';
import type { Opening } from '../../../../e2e/bench';
import { scroll } from '../../../../e2e/scroll';
import { manyNcrs } from '../../../../standin/ncr/crowd';

/** A search, a filter, and a long way down. */
async function work(page: Page) {
  const search = page.locator('input').first();
  await search.pressSequentially('naht', { delay: 200 });
  await search.fill('');
  const counter = page.locator('[role=button][aria-selected]').first();
  await counter.click();
  await counter.click();
  await scroll(page);
}

const opening = {
  path: '/ncr',
  user: 'markus',
  until: '[aria-label*=NCR-]',
  prepare: ({ state }) => manyNcrs(state, 7, 3000),
} satisfies Partial<Opening>;

export const bench: Opening[] = [
  { name: 'register of 3,000 non-conformances', ...opening },
  { name: 'its search, filter and scrolling', ...opening, steps: work },
];
