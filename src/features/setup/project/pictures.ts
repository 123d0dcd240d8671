import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 1900 });

export const pictures: Picture[] = [
  { name: 'setup', path: '/projectsetup?pid=7', steps: tall },
  { name: 'setup-readonly', path: '/projectsetup?pid=7', user: 'emre' },
  {
    name: 'setup-steps',
    path: '/projectsetup?pid=15',
    user: 'selin',
    async steps(page) {
      await tall(page);
      await page.getByRole('button', { name: called('kur.steps_all') }).click();
    },
  },
  {
    name: 'setup-contact',
    path: '/projectsetup?pid=7',
    async steps(page) {
      await tall(page);
      await page.getByRole('button', { name: /Wiesmüller/ }).click();
    },
  },
];
