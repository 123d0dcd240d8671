import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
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
      await press(page, called('in.do'));
      await page.getByLabel(called('in.qx_value', '')).first().fill('900');
      await press(page, called('in.nok'), 1);
    },
  },
  {
    name: 'inspections-do-area',
    path: '/inspections',
    user: 'ayse',
    async steps(page) {
      await tall(page, 2400);
      await press(page, called('in.do'));
      await press(page, called('in.qx_allok'));
      await press(page, called('in.nok'), 1);
    },
  },
];
