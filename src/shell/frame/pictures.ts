import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';

const openMenu = (page: Page) => page.locator('[role=tablist] [aria-expanded]').click();

export const pictures: Picture[] = [
  { name: 'page', path: '/ncr?pid=7' },
  { name: 'page-admin', path: '/users', user: 'selin' },
  { name: 'no-access', path: '/project?pid=7', user: 'petra' },
  { name: 'menu-main', steps: openMenu },
  { name: 'menu-project', path: '/ncr?pid=12', steps: openMenu },
  { name: 'menu-admin', user: 'selin', steps: openMenu },
  {
    name: 'feedback',
    path: '/ncr?pid=7',
    steps: page => page.getByRole('button', { name: called('Geri bildirim') }).click(),
  },
];
