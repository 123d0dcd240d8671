import type { Page } from 'playwright-core';
import type { Opening } from '../../../../e2e/bench';
import { steelStore } from '../../../../standin/steel/store';

/** Looking for roles and texts on a long page would take longer than the app's own work. */
async function work(page: Page) {
  const search = page.locator('input').first();
  await search.pressSequentially('heb', { delay: 200 });
  await search.fill('');
  const boxes = page.locator('[role=checkbox][aria-label]');
  await boxes.nth(5).click();
  await boxes.nth(6).click();
  await page.mouse.move(200, 600);
  for (let i = 0; i < 20; i++) {
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(100);
  }
}

export const bench: Opening[] = [
  {
    name: 'workshop board: search, tick two of 20,000, scroll',
    path: '/awform?pid=7',
    user: 'markus',
    until: '[role=checkbox][aria-label]',
    prepare({ state }) {
      state.steel = steelStore(20_000);
    },
    steps: work,
  },
];
