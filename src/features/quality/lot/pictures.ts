import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const path = '/lotinsp?pid=7';

async function fill(page: Page) {
  await page.getByRole('textbox').first().fill('st');
  const choose = (name: string, place: number) => page.getByRole('radio', { name, exact: true }).nth(place).click();
  await choose('Bestanden', 0);
  await choose('Nicht bestanden', 1);
  await page.getByPlaceholder('Was wurde festgestellt?').fill('Poren in der Naht am Kopfblech, nachschweißen');
}

export const pictures: Picture[] = [
  { name: 'lot', path, user: 'petra' },
  { name: 'lot-choose', path: '/lotinsp', user: 'ingrid' },
  { name: 'lot-filled', path, user: 'petra', steps: fill },
  {
    name: 'lot-end',
    path,
    user: 'petra',
    async steps(page) {
      await page.getByRole('textbox').first().fill('st 1');
      await page.getByRole('textbox').last().scrollIntoViewIfNeeded();
    },
  },
];
