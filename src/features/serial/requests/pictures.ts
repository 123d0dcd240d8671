import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { tall } from '../../../../e2e/steps';
import { PASSWORD } from '../../../../standin/users/sample';

const press = (name: string | RegExp) => async (page: Page) => {
  await page.getByRole('button', { name, exact: true }).first().click();
  await page.waitForTimeout(500);
};

/** The workshop's only account wants another password first. */
const inShop = (path: string) => async (page: Page) => {
  const next = `${PASSWORD}!`;
  await page.request.post('/api/account.php?a=password', { data: { current: PASSWORD, new: next, new2: next } });
  await page.request.post('/user_settings.php', { data: { lang: await page.evaluate(() => navigator.language) } });
  await tall(page, 2400);
  await page.goto(path);
  await page.getByText(called('p5.ser.comments', '')).first().waitFor();
  await page.waitForTimeout(500);
};

export const pictures: Picture[] = [
  { name: 'requests-shop', user: 'jonas', steps: inShop('/serial?id=31&v=req') },
  { name: 'requests-packed', user: 'jonas', steps: inShop('/serial?id=31&v=req&r=3') },
  { name: 'requests-manager', path: '/serial?id=31&v=req&r=1', user: 'selin', height: 2400 },
  { name: 'requests-public', path: '/serial?id=31', user: 'emre', height: 2400 },
  { name: 'requests-new', path: '/serial?id=31', user: 'emre', steps: press(called('p5.ser.req_new')) },
  { name: 'requests-receipt', path: '/serial?id=31', user: 'emre', steps: press(called('p5.buy.recv_btn')) },
  { name: 'requests-project', path: '/stdreq?pid=7&r=2', user: 'emre', height: 2400 },
  { name: 'requests-link', path: '/stdreq?pid=7&r=1', user: 'emre' },
  { name: 'requests-project-new', path: '/stdreq?pid=7', user: 'emre', steps: press(called('p5.ser.req_new')) },
  {
    name: 'requests-next-series',
    path: '/stdreq?pid=7',
    user: 'emre',
    async steps(page) {
      const choose = async (series: RegExp) => {
        await page.getByRole('button', { name: called('p5.ser.list', '') }).click();
        await page.getByRole('radio', { name: series }).click();
      };
      await press(called('p5.ser.req_new'))(page);
      await page.getByLabel(/^GP-1100\s/).fill('24');
      await choose(/^KK/);
      await page.getByLabel(/^DB-40\s/).fill('2');
      await choose(/^TG/);
      await page.getByRole('button', { name: called('p5.ser.need', '') }).click();
      await press(called('Bugün'))(page);
      await press(called('p5.ser.req_send'))(page);
      await page.waitForTimeout(1000);
    },
  },
  { name: 'requests-reader', user: 'jonas', steps: inShop('/stdreq?pid=7') },
];
