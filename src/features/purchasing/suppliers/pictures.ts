import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { tall } from '../../../../e2e/steps';

const open = (name: string | RegExp) => async (page: Page) => {
  await page.getByRole('button', { name }).first().click();
  await tall(page, 1900);
};

const path = '/purchase?pid=7&tab=sup';

const unfold = (page: Page) => page.getByRole('button', { name: called('p5.buy.spend_type', '') }).click();

export const pictures: Picture[] = [
  { name: 'suppliers', record: 'Stahlhandel Oberpfalz GmbH', path, user: 'okan', height: 3000 },
  { name: 'suppliers-year', path: '/purchase?tab=sup', user: 'selin', height: 3000 },
  { name: 'suppliers-one', path, user: 'okan', steps: open('Stahlhandel Oberpfalz GmbH') },
  { name: 'suppliers-read', path, user: 'markus', steps: open('Stahlhandel Oberpfalz GmbH') },
  { name: 'suppliers-spend', path, user: 'markus', steps: unfold },
  {
    name: 'suppliers-types',
    path,
    user: 'okan',
    async steps(page) {
      await unfold(page);
      await open(called('p5.buy.types'))(page);
    },
  },
  {
    name: 'suppliers-type',
    path,
    user: 'okan',
    async steps(page) {
      await unfold(page);
      await page.getByRole('button', { name: called('p5.buy.types') }).click();
      await page
        .getByRole('button', { name: called('common.edit') })
        .first()
        .click();
    },
  },
];
