import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const path = '/hourssummary?pid=7';

const press = (page: Page, name: RegExp) => page.getByRole('button', { name }).first().click();

const unroll = (height: number) => (page: Page) => page.setViewportSize({ width: 412, height });

export const pictures: Picture[] = [
  { name: 'hours', path, steps: unroll(3000) },
  {
    name: 'hours-all',
    path,
    async steps(page) {
      await press(page, called('hg.hs_all'));
      await press(page, /^(So entsteht|Plan nasıl|How the plan)/);
      await unroll(4200)(page);
    },
  },
  {
    name: 'hours-few',
    path: '/hourssummary?pid=12',
    async steps(page) {
      await press(page, called('hg.month'));
      await unroll(2000)(page);
    },
  },
  { name: 'hours-shop', path: '/hourssummary?pid=15&area=shop', user: 'selin', steps: unroll(2000) },
];
