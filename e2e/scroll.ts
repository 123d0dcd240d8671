import type { Page } from 'playwright-core';

/** Down a long page, as a thumb does it. */
export async function scroll(page: Page) {
  await page.mouse.move(200, 600);
  for (let i = 0; i < 20; i++) {
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(100);
  }
}
