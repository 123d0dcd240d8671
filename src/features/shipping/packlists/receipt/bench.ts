import type { Opening } from '../../../../../e2e/bench';
import { itemsOf } from '../../../../../standin/shipping/content';
import { unitsOf } from '../../../../../standin/steel/figures';

export const bench: Opening[] = [
  {
    name: 'packing list receipt: type a note among 124 units',
    path: '/shipping?pid=7&tab=pack',
    user: 'emre',
    until: 'text=Paketsiz sevkiyat',
    prepare({ state }) {
      const steel = state.steel(7);
      const list = steel.packlists.find(({ status }) => status === 'sevk');
      if (list)
        steel.packlist_items[list.id] = unitsOf(steel)
          .slice(0, 124)
          .flatMap(unit => itemsOf(unit, 1));
    },
    async lead(page) {
      await page.locator('button:has-text("Yolda"), button:has-text("Sevk edildi")').first().click();
      await page.locator('button:has-text("Teslim al")').last().click();
      await page.locator('[role=dialog] button:has-text("Eksik")').first().click();
    },
    async steps(page) {
      await page
        .locator('[role=dialog] input[maxlength="300"]')
        .first()
        .pressSequentially('Platte fehlt', { delay: 200 });
      await page.waitForTimeout(500);
    },
  },
];
