import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 1900 });

const press = (name: string | RegExp) => async (page: Page) => {
  await page.getByRole('button', { name }).first().click();
};

const at = (query = '', id = 31) => `/serial?id=${id}&v=setup${query}`;

export const pictures: Picture[] = [
  { name: 'series-setup', path: at('&new=1'), user: 'selin', steps: tall },
  { name: 'series-setup-people', path: at('&step=resp'), user: 'selin', steps: tall },
  { name: 'series-setup-person', path: at('&step=resp'), user: 'selin', steps: press('Person hinzufügen') },
  { name: 'series-setup-products', path: at('&step=products'), user: 'selin' },
  { name: 'series-setup-prices', path: at('&step=prices'), user: 'selin' },
  { name: 'series-setup-close', path: at('&step=close'), user: 'selin' },
  { name: 'series-setup-closed', path: at('&step=close', 33), user: 'selin' },
  { name: 'series-setup-read', path: at(), user: 'wolfgang', steps: tall },
  {
    name: 'series-rate',
    path: at('&step=prices'),
    user: 'selin',
    steps: async page => page.getByRole('link', { name: 'Bearbeiten' }).click(),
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
  { name: 'series-product-new', path: at('&step=products'), user: 'wolfgang', steps: press('Produkt hinzufügen') },
];
