import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const path = '/purchase?pid=7';
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).first().click();

const unfold = (page: Page) => page.getByRole('button', { name: /^Fehlendes Material/ }).click();

export const pictures: Picture[] = [
  {
    name: 'missing',
    path,
    user: 'emre',
    async steps(page) {
      await unfold(page);
      await press(page, 'Anfordern');
      await press(page, 'OK');
      await page.getByRole('button', { name: 'Ist da', exact: true }).last().click();
      await press(page, 'Ja');
      await page.getByText('Erledigte zeigen').click();
    },
  },
  {
    name: 'missing-number',
    path,
    user: 'emre',
    async steps(page) {
      await unfold(page);
      await press(page, 'Nr. eintragen');
    },
  },
];
