import type { Page } from 'playwright-core';
import { called } from '../../../../../e2e/called';
import type { Picture } from '../../../../../e2e/picture';
import { press } from '../../../../../e2e/steps';

const path = '/shipping?pid=7&tab=pack';

const inSheet = (page: Page) => page.getByRole('dialog').last();

async function choose(page: Page) {
  await press(page, called('Parça seçerek yükleme listesi'));
  for (const place of [0, 1, 3]) await inSheet(page).getByRole('checkbox', { name: /kg$/ }).nth(place).click();
}

export const pictures: Picture[] = [
  { name: 'packlist-picker', path, steps: choose },
  {
    name: 'packlist-new',
    path,
    height: 2600,
    async steps(page) {
      await choose(page);
      await inSheet(page)
        .getByRole('button', { name: called('Yükleme listesi oluştur') })
        .click();
      await inSheet(page).getByLabel(called('Adet {no}', '')).first().fill('900');
    },
  },
  {
    name: 'packlist-coating',
    path,
    height: 2600,
    async steps(page) {
      await press(page, /^PL-001/);
      await press(page, called('Düzenle'));
    },
  },
  {
    name: 'packlist-changed',
    path,
    height: 2600,
    async steps(page) {
      await press(page, /^L-09/);
      await press(page, called('Düzenle'));
      await inSheet(page).getByLabel(called('Araç / Plaka')).fill('R-TK 2417 mit Auflieger');
      await page.evaluate(async () => {
        const packlist = { id: '14', no: 'L-09', truck: 'R-PV 9', name: 'Dachbinder', status: 'hazirlik' };
        const body = JSON.stringify({ packlist, items: [{ position_id: 'p1', qty: 4, note: '' }] });
        await fetch('/api.php?action=steel_save_packlist&pid=7', { method: 'POST', body });
      });
      await inSheet(page)
        .getByRole('button', { name: called('shp.save') })
        .click();
    },
  },
];
