import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const apply = (page: Page) => page.getByRole('button', { name: called('kp.apply') }).click();

export const pictures: Picture[] = [
  {
    name: 'inclusion',
    path: '/setupkapsam?pid=7',
    height: 4200,
    async steps(page) {
      await page.getByRole('button', { name: called('Kaplama', ': 12') }).click();
      await apply(page);
      await page.getByRole('button', { name: called('kp.undo') }).waitFor();
      await page.getByRole('checkbox').nth(2).click();
      await page.getByRole('checkbox').nth(3).click();
    },
  },
  {
    name: 'inclusion-group',
    path: '/setupkapsam?pid=7',
    steps: page => page.getByRole('button', { name: called('Montaj', ': 13') }).click(),
  },
  {
    name: 'inclusion-chosen',
    path: '/setupkapsam?pid=7',
    async steps(page) {
      await page.getByRole('button', { name: called('kp.sel_vis') }).click();
      await page.getByRole('button', { name: called('Seçilenlerin işleri ({n})') }).click();
      await page
        .getByRole('button', { name: called('kp.out') })
        .nth(1)
        .click();
      await page
        .getByRole('button', { name: called('kp.in') })
        .nth(2)
        .click();
    },
  },
  { name: 'inclusion-readonly', path: '/setupkapsam?pid=7', user: 'emre', height: 3700 },
];
