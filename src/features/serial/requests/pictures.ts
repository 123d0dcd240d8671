import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

/** So high that the whole page is on it. */
const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 2400 });

const press = (name: string) => async (page: Page) => {
  await page.getByRole('button', { name, exact: true }).first().click();
  await page.waitForTimeout(500);
};

export const pictures: Picture[] = [
  { name: 'requests-shop', path: '/serial?id=31&v=req', user: 'wolfgang', steps: tall },
  { name: 'requests-packed', path: '/serial?id=31&v=req&r=3', user: 'wolfgang', steps: tall },
  { name: 'requests-manager', path: '/serial?id=31&v=req&r=1', user: 'selin', steps: tall },
  { name: 'requests-public', path: '/serial?id=31', user: 'emre', steps: tall },
  { name: 'requests-new', path: '/serial?id=31', user: 'emre', steps: press('Vom Lager anfordern') },
  { name: 'requests-receipt', path: '/serial?id=31', user: 'emre', steps: press('Annehmen') },
  { name: 'requests-project', path: '/stdreq?pid=7&r=2', user: 'emre', steps: tall },
  { name: 'requests-project-new', path: '/stdreq?pid=7', user: 'emre', steps: press('Vom Lager anfordern') },
  { name: 'requests-reader', path: '/stdreq?pid=7', user: 'wolfgang', steps: tall },
];
