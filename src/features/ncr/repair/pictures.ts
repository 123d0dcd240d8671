import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

/** About twelve parts. */
const path = '/ncr?pid=7&open=ncr:7-37&step=open';

const press = (page: Page, name: string | RegExp, role: 'button' | 'tab' = 'button') =>
  page.getByRole(role, { name }).last().click();

const tall = (page: Page) => page.setViewportSize({ width: 412, height: 2200 });

export const pictures: Picture[] = [
  {
    name: 'ncr-stages',
    path,
    async steps(page) {
      await press(page, 'Schritte ändern');
      await tall(page);
    },
  },
  { name: 'ncr-followers', path, steps: page => press(page, /^Ändern$/) },
  {
    name: 'ncr-part-photos',
    path,
    async steps(page) {
      await press(page, /^Fotos/, 'tab');
      await tall(page);
    },
  },
  {
    name: 'ncr-cost',
    path,
    async steps(page) {
      await press(page, 'Kosten', 'tab');
      await tall(page);
    },
  },
];
