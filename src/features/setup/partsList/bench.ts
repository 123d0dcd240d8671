import type { Page } from 'playwright-core';
import { onLargeSteel } from '../../../../e2e/largeSteel';

const measure = onLargeSteel('parts list', { path: '/setupbom?pid=7', until: 'text=Elle gir' });

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

async function type(page: Page, no: string) {
  await page.getByLabel('Poz', { exact: true }).pressSequentially(no, { delay: 100 });
  await page.getByLabel('Bir parçanın miktarı').fill('80');
}

export const bench = [
  measure('type a line, save it and begin the next one', async page => {
    await press(page, 'Elle gir');
    await type(page, 'Z1');
    await press(page, 'Kaydet ve satır ekle');
    await page.getByText('Kaydedilen satır: 1.').waitFor();
    await type(page, 'Z2');
  }),
];
