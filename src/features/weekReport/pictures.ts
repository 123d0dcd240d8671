import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';

const path = '/ilerleme?pid=7';

/** Makes the phone so tall that the whole screen is seen at once. */
const unroll = (page: Page) => page.setViewportSize({ width: 412, height: 3600 });

const press = (page: Page, name: RegExp) => page.getByRole('button', { name }).last().click();

export const pictures: Picture[] = [
  { name: 'report', path },
  { name: 'report-whole', path, steps: unroll },
  {
    name: 'report-internal',
    path,
    async steps(page) {
      await press(page, called('ir.k_int'));
      await unroll(page);
    },
  },
  {
    name: 'report-written',
    path,
    async steps(page) {
      await press(page, called('rk.lang_tr'));
      await unroll(page);
      await page.getByRole('textbox').last().fill('Vinç pazartesi geliyor.');
    },
  },
  {
    name: 'report-unsaved',
    path,
    async steps(page) {
      await page.getByRole('textbox').last().fill('Vinç pazartesi geliyor.');
      await press(page, /^PDF$/);
    },
  },
  { name: 'report-foreman', path, user: 'emre', steps: unroll },
  { name: 'report-tower', path: '/ilerleme?pid=12', steps: unroll },
  { name: 'report-send', path, steps: page => press(page, called('ir.send_now')) },
  {
    name: 'report-other-week-failed',
    path,
    async steps(page) {
      await press(page, called('ir.week', ':'));
      await page.route('**/api/progrep.php*', route => route.abort());
      await page.getByRole('radio').nth(2).click();
      await unroll(page);
    },
  },
  {
    name: 'report-failed',
    path,
    async steps(page) {
      await page.route('**/api/progrep.php*', route => route.abort());
      await page.reload();
    },
  },
  { name: 'report-page', path, steps: page => press(page, /^PDF$/) },
];
