import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 2300 });

export const pictures: Picture[] = [
  {
    name: 'parttypes',
    path: '/setuptypes?pid=7',
    async steps(page) {
      await tall(page);
      await page
        .getByRole('button', { name: /^(Bearbeiten|Düzenle|Edit): / })
        .nth(1)
        .click();
    },
  },
  {
    name: 'parttypes-new',
    path: '/setuptypes?pid=7',
    steps: page => page.getByRole('button', { name: /^(Art hinzufügen|Tür ekle|Add a type)$/ }).click(),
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
