import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const path = '/setupbom?pid=7';

const button = (page: Page, name: RegExp) => page.getByRole('button', { name }).first();

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 2000 });

async function type(page: Page) {
  await tall(page);
  await button(page, called('kur.bom.manual')).click();
  await page.getByRole('textbox').first().fill('T1');
}

export const pictures: Picture[] = [
  { name: 'setupbom', path, steps: tall },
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
