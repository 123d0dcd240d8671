import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { tall } from '../../../../e2e/steps';

const path = '/setupbom?pid=7';

const button = (page: Page, name: RegExp) => page.getByRole('button', { name }).first();

async function type(page: Page) {
  await tall(page, 2000);
  await button(page, called('kur.bom.manual')).click();
  await page.getByRole('textbox').first().fill('T1');
}

export const pictures: Picture[] = [
  { name: 'setupbom', path, height: 2000 },
  {
    name: 'setupbom-refused',
    path,
    async steps(page) {
      await type(page);
      await button(page, called('kur.save')).click();
      await page.getByRole('alert').first().waitFor();
    },
  },
  { name: 'setupbom-readonly', path, user: 'emre' },
];
