import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const path = '/lotinsp?pid=7';

const search = (page: Page, text: string) => page.getByPlaceholder(called('in.parts_ph')).fill(text);

async function fill(page: Page) {
  await search(page, 'st-1');
  const choose = (name: string | RegExp, place: number) =>
    page.getByRole('radio', { name, exact: true }).nth(place).click();
  await choose(called('in.pass'), 0);
  await choose(called('in.fail'), 1);
  await page.getByPlaceholder(called('in.qx_lot_finding')).fill('Poren in der Naht am Kopfblech, nachschweißen');
}

export const pictures: Picture[] = [
  { name: 'lot', path, user: 'petra' },
  { name: 'lot-choose', path: '/lotinsp', user: 'ingrid' },
  { name: 'lot-none', path, user: 'petra', steps: page => search(page, 'xyz') },
  { name: 'lot-filled', path, user: 'petra', steps: fill },
  {
    name: 'lot-evidence',
    path,
    user: 'petra',
    async steps(page) {
      await page.getByRole('button', { name: /Messgerät|Ölçü aleti|Instrument/ }).click();
      await page.getByLabel(called('in.qx_instr')).fill('Elcometer 456');
    },
  },
];
