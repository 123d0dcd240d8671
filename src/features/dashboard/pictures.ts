import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';

const PATH = '/project?pid=7';

/** Makes the phone so tall that the whole screen is seen at once. */
const unroll = (page: Page) => page.setViewportSize({ width: 412, height: 6000 });

/** The dashboard again, after the platform has answered something else. */
async function again(page: Page, address: string, change: (reply: Record<string, object>) => object) {
  await page.route(address, async route => {
    const response = await route.fetch();
    await route.fulfill({ response, json: change(await response.json()) });
  });
  await page.reload();
  await unroll(page);
}

const noSummary = (page: Page) => page.route('**/api/overview.php?a=summary*', route => route.abort());

const choose = (name: RegExp) => async (page: Page) => {
  await page.getByRole('button', { name }).click();
  await unroll(page);
};

export const pictures: Picture[] = [
  { name: 'dashboard', path: PATH },
  { name: 'dashboard-narrow', path: PATH, width: 360 },
  { name: 'dashboard-whole', path: PATH, steps: unroll },
  { name: 'dashboard-quality', path: PATH, steps: choose(called('sh.g_quality')) },
  { name: 'dashboard-shop', path: PATH, steps: choose(called('sh.g_shop')) },
  { name: 'dashboard-foreman', path: PATH, user: 'emre', steps: unroll },
  { name: 'dashboard-buyer', path: PATH, user: 'okan', steps: unroll },
  { name: 'dashboard-safety', path: PATH, user: 'ayse', steps: unroll },
  { name: 'dashboard-tower', path: '/project?pid=12', steps: unroll },
  { name: 'dashboard-done', path: '/project?pid=3', user: 'selin', steps: unroll },
  {
    name: 'dashboard-plain',
    path: PATH,
    async steps(page) {
      await noSummary(page);
      await page.reload();
      await unroll(page);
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
