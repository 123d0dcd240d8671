import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const path = '/projectsetup?pid=7&step=resp';
const tall = (height: number) => (page: Page) =>
  page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height });
const press = (page: Page, name: RegExp) => page.getByRole('button', { name }).first().click();

export const pictures: Picture[] = [
  { name: 'setuppeople', path, steps: tall(2900) },
  {
    name: 'setuppeople-companies',
    path,
    async steps(page) {
      await tall(1500)(page);
      await press(page, called('kur.edit'));
    },
  },
  {
    name: 'setuppeople-person',
    path,
    steps: page => press(page, /^(Hinzufügen|Ekle|Add): .*(Baustelle|Şantiye|site)/),
  },
  { name: 'setuppeople-access', path: '/setupaccess?pid=7', steps: tall(2000) },
  {
    name: 'setuppeople-add',
    path: '/setupaccess?pid=7',
    steps: page => press(page, called('kur.acc.add')),
  },
];
