import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';
import { press } from '../../../e2e/steps';

const path = '/photos?pid=7';

const PARTS = called('fo.t_parts', '');
const CHECKS = /^(Prüfungen|Denetim|Inspections)/;
const OTHERS = called('fo.t_other', '');

const tab = (name: RegExp) => (page: Page) => page.getByRole('tab', { name }).click();

const PHOTO = /^\d\d[./]\d\d[./]\d{4} \d\d:\d\d$/;

export const pictures: Picture[] = [
  { name: 'photos', path },
  { name: 'photos-narrow', path, width: 360 },
  { name: 'photos-wide', path, width: 800 },
  { name: 'photos-shop', path, steps: tab(called('fo.t_shop', '')) },
  { name: 'photos-parts', path, steps: tab(PARTS) },
  {
    name: 'photos-part',
    path,
    async steps(page) {
      await tab(PARTS)(page);
      await press(page, /AP-2/);
    },
  },
  { name: 'photos-checks', path, steps: tab(CHECKS) },
  {
    name: 'photos-check',
    path,
    async steps(page) {
      await tab(CHECKS)(page);
      await press(page, /^200\s/);
    },
  },
  { name: 'photos-others', path, steps: tab(OTHERS) },
  { name: 'photos-open', path, steps: page => press(page, PHOTO) },
  {
    name: 'photos-open-shop',
    path,
    async steps(page) {
      await tab(called('fo.t_shop', ''))(page);
      await press(page, PHOTO);
    },
  },
  { name: 'photos-projects', path: '/photos', user: 'selin' },
  {
    name: 'photos-failed',
    path,
    async steps(page) {
      await page.request.post('/_standin/fault', { data: { path: '/api/fotograflar.php', fault: 'broken' } });
      await page.reload();
    },
  },
];
