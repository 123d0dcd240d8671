import type { Page } from 'playwright-core';
import type { Opening } from '../../../../e2e/bench';
import { steelStore } from '../../../../standin/steel/store';

/** Looking for roles and texts on a long page would take longer than the app's own work. */
async function work(page: Page) {
  const press = (label: string) => page.locator(`[aria-label${label}]`).first().click();
  const search = page.locator('input').first();
  await search.pressSequentially('heb', { delay: 200 });
  await search.fill('');
  await page.locator('[role=button]', { hasText: 'Bitmeyen' }).click();
  await page.mouse.move(200, 600);
  for (let i = 0; i < 20; i++) {
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(100);
  }
  await press('$=": %0"');
  await press('="%50"');
  await page.locator('[aria-label="Geri al"]').waitFor();
}

export const bench: Opening[] = [
  {
    name: 'work done: search, scroll, tick off one of 20,000',
    path: '/workdone?pid=7&area=site',
    user: 'markus',
    until: '[role=checkbox]',
    prepare({ state }) {
      state.steel = steelStore(20_000);
    },
    steps: work,
  },
];
