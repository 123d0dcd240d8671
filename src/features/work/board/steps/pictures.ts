import type { Page } from 'playwright-core';
import type { Picture } from '../../../../../e2e/picture';

const path = '/awform?pid=7';

async function toRows(page: Page) {
  await page.getByRole('tablist').first().scrollIntoViewIfNeeded();
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 500);
}

export const pictures: Picture[] = [
  {
    name: 'steps-selected',
    path,
    async steps(page) {
      await toRows(page);
      for (const place of [2, 3]) await page.getByRole('checkbox').nth(place).click();
    },
  },
  {
    name: 'steps-piece',
    path,
    async steps(page) {
      await page.getByRole('textbox').nth(1).fill('ST-1');
      await page.getByRole('button', { name: /^ST-1/ }).first().click();
    },
  },
];
