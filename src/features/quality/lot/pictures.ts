import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const path = '/lotinsp?pid=7';

const search = (page: Page, text: string) => page.getByPlaceholder('Teilenummer oder Name').fill(text);

async function fill(page: Page) {
  await search(page, 'st-1');
  const choose = (name: string, place: number) => page.getByRole('radio', { name, exact: true }).nth(place).click();
  await choose('Bestanden', 0);
  await choose('Nicht bestanden', 1);
  await page.getByPlaceholder('Was wurde festgestellt?').fill('Poren in der Naht am Kopfblech, nachschweißen');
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
      await page.getByRole('button', { name: /Messgerät/ }).click();
      await page.getByLabel('Messgerät').fill('Elcometer 456');
    },
  },
];
