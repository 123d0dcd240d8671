import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';

const tall = (page: Page, height = 2600) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height });

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first().click();

const at = (hash: string) => `/meetings?pid=7&hash=${encodeURIComponent(hash)}`;

export const pictures: Picture[] = [
  { name: 'meetings', record: /^A-\d+/, path: '/meetings?pid=7', steps: page => tall(page) },
  { name: 'meetings-own', path: '/meetings?pid=7', user: 'okan', steps: page => tall(page) },
  { name: 'meetings-list', record: /^B-\d+/, path: at('toplantilar'), steps: page => tall(page, 1400) },
  { name: 'meetings-open', path: at('m5'), steps: page => tall(page, 4200) },
  { name: 'meetings-closed', path: at('m4'), steps: page => tall(page, 3000) },
  { name: 'meetings-risk', path: at('m6'), steps: page => tall(page, 2400) },
  { name: 'meetings-pinned', path: at('sabit'), steps: page => tall(page, 1400) },
  { name: 'meetings-topics', path: at('basliklar'), steps: page => tall(page, 1200) },
  {
    name: 'meetings-new',
    path: at('toplantilar'),
    async steps(page) {
      await tall(page, 1400);
      await press(page, called('meet.new'));
    },
  },
  {
    name: 'meetings-add',
    path: '/meetings?pid=7',
    async steps(page) {
      await tall(page, 1400);
      await press(page, called('meet.add_action'));
    },
  },
  {
    name: 'meetings-note',
    path: at('sabit'),
    async steps(page) {
      await tall(page, 1200);
      await press(page, called('meet.pin_add'));
    },
  },
];
