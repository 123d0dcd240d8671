import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';
import { press, tall } from '../../../e2e/steps';

const path = '/ilerleme?pid=7';

export const pictures: Picture[] = [
  { name: 'report', path },
  { name: 'report-whole', path, height: 3600 },
  {
    name: 'report-internal',
    path,
    async steps(page) {
      await press(page, called('ir.k_int'), -1);
      await tall(page, 3600);
    },
  },
  {
    name: 'report-written',
    path,
    async steps(page) {
      await press(page, called('rk.lang_tr'), -1);
      await tall(page, 3600);
      await page.getByRole('textbox').last().fill('Vinç pazartesi geliyor.');
    },
  },
  {
    name: 'report-unsaved',
    path,
    async steps(page) {
      await page.getByRole('textbox').last().fill('Vinç pazartesi geliyor.');
      await press(page, /^PDF$/, -1);
    },
  },
  { name: 'report-foreman', path, user: 'emre', height: 3600 },
  { name: 'report-tower', path: '/ilerleme?pid=12', height: 3600 },
  { name: 'report-send', path, steps: page => press(page, called('ir.send_now'), -1) },
  {
    name: 'report-other-week-failed',
    path,
    async steps(page) {
      await press(page, called('ir.week', ':'), -1);
      await page.route('**/api/progrep.php*', route => route.abort());
      await page.getByRole('radio').nth(2).click();
      await tall(page, 3600);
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
  { name: 'report-page', path, steps: page => press(page, /^PDF$/, -1) },
];
