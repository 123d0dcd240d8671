import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { tall } from '../../../../e2e/steps';

const path = '/ncr?pid=7&open=ncr:7-37';
const control = '/ncr?pid=7&ctl=ncr:7-37';
const user = 'ingrid';

const press = (page: Page, name: RegExp, role: 'button' | 'tab' | 'checkbox' = 'button') =>
  page.getByRole(role, { name }).last().click();

const toParts = async (page: Page) => {
  await press(page, called('ncr.p_h', ''), 'tab');
};

export const pictures: Picture[] = [
  { name: 'ncr-parts', path, user, steps: toParts },
  {
    name: 'ncr-parts-open',
    path,
    user,
    async steps(page) {
      await toParts(page);
      await press(page, /^PF-1/, 'checkbox');
      await press(page, /^PF-1/);
      await tall(page, 2000);
    },
  },
  {
    name: 'ncr-parts-many',
    path: '/ncr?pid=7&open=ncr:7-40',
    user,
    async steps(page) {
      await toParts(page);
      await page.mouse.move(200, 600);
      for (let i = 0; i < 40; i++) {
        await page.mouse.wheel(0, 900);
        await page.waitForTimeout(60);
      }
    },
  },
  {
    name: 'ncr-parts-add',
    path,
    user,
    async steps(page) {
      await toParts(page);
      await press(page, called('ncr.p_add'));
    },
  },
  {
    name: 'ncr-parts-selected',
    path,
    user,
    async steps(page) {
      await toParts(page);
      await press(page, /^PF-1/, 'checkbox');
      await press(page, /^(Ausgewählt|Seçili|Selected): 1$/);
    },
  },
  {
    name: 'ncr-parts-move',
    path,
    user,
    async steps(page) {
      await toParts(page);
      await press(page, /^PF-1/, 'checkbox');
      await press(page, /^(Ausgewählt|Seçili|Selected): 1$/);
      await press(page, called('ncr.mv_btn'));
    },
  },
  { name: 'ncr-check', path: control, user },
  {
    name: 'ncr-check-selected',
    path: '/ncr?pid=7&ctl=ncr:7-40',
    user,
    async steps(page) {
      await page.mouse.move(200, 600);
      for (let i = 0; i < 5; i++) {
        await page.mouse.wheel(0, 300);
        await page.waitForTimeout(100);
      }
      await press(page, /^1/, 'checkbox');
    },
  },
  { name: 'ncr-check-part', path: control, user, steps: page => press(page, /^WR-5/) },
  {
    name: 'ncr-check-repair',
    path: control,
    user: 'ingrid',
    async steps(page) {
      await press(page, /^(Deckbeschichten|Son kat|Top coat)/, 'tab');
      await press(page, /^PF-1/);
    },
  },
];
