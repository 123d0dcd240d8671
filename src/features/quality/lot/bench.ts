import type { Page } from 'playwright-core';
import type { Opening } from '../../../../e2e/bench';
import { scroll } from '../../../../e2e/scroll';
import { steelStore } from '../../../../standin/steel/store';

/** Looking for roles and texts on a long page would take longer than the app's own work. */
async function work(page: Page) {
  const search = page.locator('input[placeholder="Parça no ya da ad"]');
  await search.pressSequentially('heb', { delay: 200 });
  await search.fill('');
  await page.locator('[aria-label="Kalanlar geçti"]').click();
  await scroll(page);
  await page.locator('[aria-label="Kaldı"]').nth(12).click();
  await page.locator('input[placeholder="Ne bulundu?"]').pressSequentially('Gözenek', { delay: 100 });
}

export const bench: Opening[] = [
  {
    name: 'lot inspection: search, pass all, scroll, write of one of 5,000',
    path: '/lotinsp?pid=7',
    user: 'ingrid',
    until: '[role=radio]',
    prepare({ state }) {
      state.steel = steelStore(5000);
    },
    steps: work,
  },
];
