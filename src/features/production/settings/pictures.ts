import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const path = '/boardcfg?pid=7';

const headed = (title: RegExp) => async (page: Page) => {
  await page
    .getByRole('heading', { name: title })
    .last()
    .evaluate(heading => heading.scrollIntoView());
};
const press = (page: Page, name: RegExp) => page.getByRole('button', { name }).click();

// The other pictures are of other projects, which stay as they are.
const importPath = '/boardcfg?pid=15&rozuve=setup';

async function chooseSheet(page: Page) {
  const chooser = page.waitForEvent('filechooser');
  await press(page, /^(Rozuve-Excel|Excel neu|Rozuve Progress|Excel'i yeniden|Import Rozuve|Re-import)/);
  await (await chooser).setFiles('src/shared/files/fixtures/customer.xlsx');
  await page.getByText('customer.xlsx').waitFor();
}

export const pictures: Picture[] = [
  { name: 'boardcfg', path },
  {
    name: 'boardcfg-readonly',
    path,
    user: 'ingrid',
    steps: headed(/^(Produktarten und|Ürün Türleri ve|Product Types and)/),
  },
  {
    name: 'boardcfg-edited',
    path,
    async steps(page) {
      await page
        .getByLabel(/^(Projektanteil|Proje payı|Project share)/)
        .first()
        .fill('40');
      await press(page, called('Tür Ekle', ''));
      await headed(/^(Plan-Stunden|Plan Saat|Plan Hours)/i)(page);
      await page.mouse.wheel(0, -420);
    },
  },
  {
    name: 'boardcfg-colour',
    path,
    steps: page =>
      page
        .getByRole('button', { name: called('Renk', '') })
        .first()
        .click(),
  },
  {
    name: 'boardcfg-reclassify',
    path,
    async steps(page) {
      await press(page, called('Önizle', ''));
      await headed(/^(Produktarten neu|Ürün Türlerini|Reclassify)/)(page);
    },
  },
  {
    name: 'boardcfg-import',
    path: importPath,
    user: 'selin',
    async steps(page) {
      await chooseSheet(page);
    },
  },
  {
    name: 'boardcfg-half',
    path: importPath,
    user: 'selin',
    async steps(page) {
      await chooseSheet(page);
      await page.request.post('/_standin/fault', {
        data: { path: '/api.php?action=steel_save_progress', fault: 'lostRequest' },
      });
      await press(page, called('common.yes'));
    },
  },
  {
    name: 'boardcfg-rozuve',
    path: importPath,
    user: 'selin',
    async steps(page) {
      await chooseSheet(page);
      await press(page, called('common.yes'));
    },
  },
];
