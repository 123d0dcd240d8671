import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 2200 });

export const pictures: Picture[] = [
  {
    name: 'plan',
    path: '/pruefplan?pid=7',
    user: 'ingrid',
    async steps(page) {
      await page.getByRole('button', { name: 'Deutsch und Englisch' }).first().click();
      await tall(page);
    },
  },
  { name: 'plan-top', path: '/pruefplan?pid=7', user: 'ingrid' },
  { name: 'plan-read', path: '/pruefplan?pid=7', user: 'petra', steps: tall },
];
