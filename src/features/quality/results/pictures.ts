import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const tall = (page: Page, height: number) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height });
const press = (page: Page, name: string | RegExp, nth = 0) => page.getByRole('button', { name }).nth(nth).click();

export const pictures: Picture[] = [
  {
    name: 'inspections-do-part',
    path: '/inspections?pid=7',
    user: 'ingrid',
    async steps(page) {
      await tall(page, 1900);
      await press(page, /^Prüfen$/);
      await page
        .getByLabel(/^Messwert/)
        .first()
        .fill('900');
      await press(page, 'nicht OK', 1);
    },
  },
  {
    name: 'inspections-do-area',
    path: '/inspections',
    user: 'ayse',
    async steps(page) {
      await tall(page, 2400);
      await press(page, /^Prüfen$/);
      await press(page, 'Alles OK');
      await press(page, 'nicht OK', 1);
    },
  },
];
