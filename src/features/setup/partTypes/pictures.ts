import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 2300 });

export const pictures: Picture[] = [
  {
    name: 'parttypes',
    path: '/setuptypes?pid=7',
    async steps(page) {
      await tall(page);
      await page
        .getByRole('button', { name: called('kur.edit', ': ') })
        .nth(1)
        .click();
    },
  },
  {
    name: 'parttypes-colour',
    path: '/setuptypes?pid=7',
    async steps(page) {
      await page
        .getByRole('button', { name: called('kur.edit', ': ') })
        .nth(1)
        .click();
      await page.getByRole('button', { name: called('kur.ty.color') }).click();
    },
  },
  {
    name: 'parttypes-new',
    path: '/setuptypes?pid=7',
    steps: page => page.getByRole('button', { name: called('kur.ty.add') }).click(),
  },
  {
    name: 'parttypes-plain',
    path: '/setuptypes?pid=15',
    user: 'selin',
    async steps(page) {
      await tall(page);
      await page.getByRole('button', { name: /^(Fehlende|Eksik hızları|Suggest)/ }).click();
    },
  },
];
