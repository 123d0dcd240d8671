import type { Page } from 'playwright-core';
import type { Opening } from '../../../../e2e/bench';
import { steelStore } from '../../../../standin/steel/store';

// Found by CSS: a look for roles and texts on a long page would be the longest task of all.
async function load(page: Page) {
  await page.locator('button:has-text("L-288")').first().click();
  await page.locator('[role=checkbox]').first().click();
  await page.waitForTimeout(500);
}

const opening: Opening = {
  name: 'packing lists',
  path: '/shipping?pid=7&tab=pack',
  user: 'markus',
  until: 'text=Parça seçerek yükleme listesi',
  prepare({ state }) {
    state.steel = steelStore(20_000);
    // The one that is being loaded comes first.
    state.steel(7).packlists.reverse();
  },
};

export const bench: Opening[] = [
  { ...opening, name: 'packing lists of 20,000 positions' },
  { ...opening, name: 'packing lists of 20,000: open one, tick a part', steps: load },
];
