import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

const path = '/awform?pid=7';

/** ST-8, of several pieces. */
const part = `${path}&part=g%3Ag16`;

const show = (text: RegExp) => (page: Page) => page.getByText(text).first().scrollIntoViewIfNeeded();

export const pictures: Picture[] = [
  { name: 'shopboard', path },
  {
    name: 'shopboard-parts',
    path,
    async steps(page) {
      await press(page, called('hg.aws_v_table'));
      await page.mouse.move(200, 500);
      await page.mouse.wheel(0, 500);
    },
  },
  { name: 'shopboard-part', path: part },
  { name: 'shopboard-plain', path: '/awform?pid=15', user: 'selin' },
  {
    name: 'shopboard-people',
    path: part,
    steps: page => press(page, /^(Schweißer wählen|Kaynakçı seç|Choose welders)$/),
  },
  {
    name: 'shopboard-certs',
    path: part,
    async steps(page) {
      await press(page, /^(Schweißer wählen|Kaynakçı seç|Choose welders)$/);
      await press(page, called('common.save'));
    },
  },
  {
    name: 'shopboard-dates',
    path: part,
    steps: page => press(page, called('hg.aw_dates_fix')),
  },
  { name: 'shopboard-pick', path, steps: page => press(page, called('hg.ncr_report')) },
  { name: 'shopboard-reports', path, steps: show(called('hg.aw_reports')) },
  { name: 'shopboard-ncrs', path, steps: show(called('hg.aw_ncrs')) },
];
