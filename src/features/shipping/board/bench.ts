import type { Opening } from '../../../../e2e/bench';
import { onLargeSteel } from '../../../../e2e/largeSteel';

const opening = onLargeSteel('shipping board', { path: '/shipping?pid=7', until: '[placeholder^="Parça ara"]' });

export const bench: Opening[] = [
  opening('find a part', async page => {
    await page.locator('input').first().pressSequentially('hea', { delay: 300 });
    await page.waitForTimeout(500);
  }),
  opening('untick a part', async page => {
    await page.locator('[role=checkbox]').first().click();
    await page.waitForTimeout(500);
  }),
];
