import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 3000 });

const open = (name: string) => async (page: Page) => {
  await page.getByRole('button', { name }).first().click();
  await page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 1900 });
};

const path = '/purchase?pid=7&tab=sup';

export const pictures: Picture[] = [
  { name: 'suppliers', record: 'Stahlhandel Oberpfalz GmbH', path, user: 'okan', steps: tall },
  { name: 'suppliers-year', path: '/purchase?tab=sup', user: 'selin', steps: tall },
  { name: 'suppliers-one', path, user: 'okan', steps: open('Stahlhandel Oberpfalz GmbH') },
  { name: 'suppliers-read', path, user: 'markus', steps: open('Stahlhandel Oberpfalz GmbH') },
  { name: 'suppliers-types', path, user: 'okan', steps: open('Einkaufsarten') },
  {
    name: 'suppliers-type',
    path,
    user: 'okan',
    async steps(page) {
      await page.getByRole('button', { name: 'Einkaufsarten' }).click();
      await page.getByRole('button', { name: 'Bearbeiten' }).first().click();
    },
  },
];
