import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

const path = '/tracking?pid=7';

const TABS = [called('Takip tablosu'), /^(Programm|Haftalık|Schedule)/, called('Parça ayrıntısı')];
const tab = (page: Page, place: number) => page.getByRole('tab', { name: TABS[place] }).click();
const open = async (page: Page, label: string) => {
  await page.getByRole('textbox').first().fill(label);
  await page
    .getByText(new RegExp(`^${label}(\\W|$)`))
    .first()
    .click();
};

export const pictures: Picture[] = [
  { name: 'tracking', path, steps: page => tab(page, 0) },
  {
    name: 'tracking-table',
    path,
    height: 2000,
    async steps(page) {
      await press(page, called('Süzgeçler'));
      await press(page, called('Yeni'));
    },
  },
  { name: 'tracking-entry', path, steps: page => open(page, 'DB-1') },
  {
    name: 'tracking-piece',
    path,
    async steps(page) {
      await open(page, 'DB-1');
      await press(page, /^DB-1-2$/);
      await press(page, /: 100$/);
    },
  },
  {
    name: 'tracking-week',
    path,
    height: 2000,
    steps: page => tab(page, 1),
  },
  {
    name: 'tracking-detail',
    path,
    height: 2000,
    async steps(page) {
      await tab(page, 2);
      await open(page, 'DB-1');
    },
  },
  {
    name: 'tracking-new',
    path,
    async steps(page) {
      await press(page, called('Yeni'));
      await press(page, called('Yeni poz', ''));
    },
  },
  {
    name: 'tracking-group',
    path,
    async steps(page) {
      await press(page, called('Yeni'));
      await press(page, called('Yeni takip grubu', ''));
    },
  },
  { name: 'tracking-plain', path: '/tracking?pid=15', user: 'selin', steps: page => tab(page, 0) },
];
