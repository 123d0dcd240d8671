import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';

const openMenu = (page: Page) => page.locator('[role=tablist] [aria-expanded]').click();

async function loseMenu(page: Page) {
  await page.route('**/api/app_inbox.php?a=side*', route => route.abort());
  await page.reload();
}

export const pictures: Picture[] = [
  { name: 'page', path: '/ncr?pid=7' },
  { name: 'page-admin', path: '/users', user: 'selin' },
  { name: 'no-access', path: '/project?pid=7', user: 'petra' },
  { name: 'no-menu', path: '/project?pid=7', user: 'petra', steps: loseMenu },
  {
    name: 'menu-failed',
    path: '/ncr?pid=12',
    async steps(page) {
      await loseMenu(page);
      await openMenu(page);
    },
  },
  { name: 'menu-main', steps: openMenu },
  { name: 'menu-project', path: '/ncr?pid=12', steps: openMenu },
  { name: 'menu-admin', user: 'selin', steps: openMenu },
  {
    name: 'feedback',
    path: '/ncr?pid=7',
    steps: page => page.getByRole('button', { name: called('Geri bildirim') }).click(),
  },
];
