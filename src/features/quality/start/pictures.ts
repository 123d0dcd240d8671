import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();
const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 1900 });

export const pictures: Picture[] = [
  { name: 'inspections-start', path: '/inspections', user: 'ingrid', steps: page => press(page, called('in.start')) },
  {
    name: 'inspections-part',
    path: '/inspections',
    user: 'ingrid',
    steps: page => press(page, called('in.qx_start_part')),
  },
  {
    name: 'inspections-assign',
    path: '/inspections?pid=7',
    user: 'markus',
    async steps(page) {
      await tall(page);
      await press(page, called('in.assign'));
      await press(page, called('in.qx_all_groups'));
      await page
        .getByRole('button', { name: /(Entfernen|Kaldır|Remove)$/ })
        .first()
        .waitFor();
    },
  },
];
