import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';
import { PASSWORD } from '../../../../standin/users/sample';

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 1900 });

const press = (name: string | RegExp) => async (page: Page) => {
  await page.getByRole('button', { name }).first().click();
};

/** The last one of several. */
const pressLast = (name: string) => async (page: Page) => {
  await page.getByRole('button', { name }).last().click();
};

/** The workshop's only account wants another password first. */
const inShop = (path: string, steps: (page: Page) => unknown) => async (page: Page) => {
  const next = `${PASSWORD}!`;
  await page.request.post('/api/account.php?a=password', { data: { current: PASSWORD, new: next, new2: next } });
  await page.goto(path);
  await page.getByRole('tab', { name: 'Einrichtung' }).waitFor();
  await steps(page);
};

const at = (query = '', id = 31) => `/serial?id=${id}&v=setup${query}`;

export const pictures: Picture[] = [
  { name: 'series-setup', path: at('&new=1'), user: 'selin', steps: tall },
  { name: 'series-setup-people', path: at('&step=resp'), user: 'selin', steps: tall },
  { name: 'series-setup-people-chosen', path: at('&step=resp', 32), user: 'selin' },
  { name: 'series-setup-person', path: at('&step=resp'), user: 'selin', steps: pressLast('Person hinzufügen') },
  { name: 'series-setup-products', path: at('&step=products'), user: 'selin' },
  { name: 'series-setup-prices', path: at('&step=prices'), user: 'selin' },
  { name: 'series-setup-close', path: at('&step=close'), user: 'selin' },
  { name: 'series-setup-closed', path: at('&step=close', 33), user: 'selin' },
  { name: 'series-setup-read', user: 'jonas', steps: inShop(at(), tall) },
  {
    name: 'series-rate',
    path: at('&step=prices'),
    user: 'selin',
    steps: async page => page.getByRole('button', { name: 'Stundensatz eintragen' }).click(),
  },
  {
    name: 'series-product',
    path: at('&step=products'),
    user: 'selin',
    steps: async page => {
      await tall(page);
      await press(/GP-1100/)(page);
    },
  },
  { name: 'series-product-new', user: 'jonas', steps: inShop(at('&step=products'), press('Produkt hinzufügen')) },
  {
    name: 'series-product-unit',
    path: at('&step=products'),
    user: 'selin',
    async steps(page) {
      await tall(page);
      await press(/GP-1100/)(page);
      await press(/^Gezählt in/)(page);
      await page.getByRole('radio', { name: 'm', exact: true }).click();
      await page.getByLabel('Meter je Stück').fill('1.1');
      await page.getByLabel('Material / m (€)').fill('1o');
      await pressLast('Speichern')(page);
    },
  },
];
