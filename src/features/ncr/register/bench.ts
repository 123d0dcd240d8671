import type { Page } from 'playwright-core';
import type { Opening } from '../../../../e2e/bench';
import { manyNcrs } from '../../../../standin/ncr/crowd';

/** A search, a filter, and a long way down. */
async function work(page: Page) {
  const search = page.locator('input').first();
  await search.pressSequentially('naht', { delay: 200 });
  await search.fill('');
  const counter = page.locator('[role=button][aria-selected]').first();
  await counter.click();
  await counter.click();
  await page.mouse.move(200, 600);
  for (let i = 0; i < 20; i++) {
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(100);
  }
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
