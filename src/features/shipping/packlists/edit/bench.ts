import type { Page } from 'playwright-core';
import type { Opening } from '../../../../../e2e/bench';
import { onLargeSteel } from '../../../../../e2e/largeSteel';

// Found by CSS: a look for roles and texts in thousands of elements would be the longest task of all.
const press = (page: Page, name: string) => page.locator(`button:has-text("${name}")`).last().click();

async function choose(page: Page) {
  await press(page, 'Parça seçerek yükleme listesi');
  await page.locator('[role=dialog] input').first().pressSequentially('hea', { delay: 200 });
  await page.locator('[role=dialog] [role=checkbox]:has-text("kg")').first().click();
  await page.waitForTimeout(500);
}

const opening = onLargeSteel('packing list', {
  path: '/shipping?pid=7&tab=pack',
  until: 'text=Parça seçerek yükleme listesi',
});

export const bench: Opening[] = [
  opening('choose parts', choose),
  opening('type a quantity', async page => {
    await choose(page);
    await press(page, 'Yükleme listesi oluştur');
    const quantity = page.locator('[role=dialog] input[inputmode=decimal]').first();
    await quantity.pressSequentially('12', { delay: 200 });
    await page.waitForTimeout(500);
  }),
];
