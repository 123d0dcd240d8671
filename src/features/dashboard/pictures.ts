import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';
import { tall } from '../../../e2e/steps';

const PATH = '/project?pid=7';

/** The dashboard again, after the platform has answered something else. */
async function again(page: Page, address: string, change: (reply: Record<string, object>) => object) {
  await page.route(address, async route => {
    const response = await route.fetch();
    await route.fulfill({ response, json: change(await response.json()) });
  });
  await page.reload();
  await tall(page, 6000);
}

const noSummary = (page: Page) => page.route('**/api/overview.php?a=summary*', route => route.abort());

const choose = (name: RegExp) => async (page: Page) => {
  await page.getByRole('button', { name }).click();
  await tall(page, 6000);
};

export const pictures: Picture[] = [
  { name: 'dashboard', path: PATH },
  { name: 'dashboard-narrow', path: PATH, width: 360 },
  { name: 'dashboard-whole', path: PATH, height: 6000 },
  { name: 'dashboard-quality', path: PATH, steps: choose(called('sh.g_quality')) },
  { name: 'dashboard-shop', path: PATH, steps: choose(called('sh.g_shop')) },
  { name: 'dashboard-foreman', path: PATH, user: 'emre', height: 6000 },
  { name: 'dashboard-buyer', path: PATH, user: 'okan', height: 6000 },
  { name: 'dashboard-safety', path: PATH, user: 'ayse', height: 6000 },
  { name: 'dashboard-tower', path: '/project?pid=12', height: 6000 },
  { name: 'dashboard-done', path: '/project?pid=3', user: 'selin', height: 6000 },
  {
    name: 'dashboard-plain',
    path: PATH,
    async steps(page) {
      await noSummary(page);
      await page.reload();
      await tall(page, 6000);
    },
  },
  {
    name: 'dashboard-other',
    path: PATH,
    async steps(page) {
      await noSummary(page);
      await again(page, '**/api/overview.php?a=get*', reply => ({ ...reply, project: { type: 'piping' } }));
    },
  },
  {
    name: 'dashboard-speed',
    path: PATH,
    steps: page =>
      page
        .getByRole('button', { name: called('ov.sp.cfg') })
        .last()
        .click(),
  },
  {
    name: 'dashboard-failed',
    path: PATH,
    async steps(page) {
      await page.route('**/api/overview.php*', route => route.abort());
      await page.reload();
    },
  },
  {
    name: 'dashboard-waiting',
    path: PATH,
    async steps(page) {
      await page.route('**/api/overview.php*', () => {});
      await page.reload();
    },
  },
];
