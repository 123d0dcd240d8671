import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';
import { tall } from '../../../e2e/steps';

const path = '/demontaj?pid=7';

const row = (text: string) => (page: Page) => page.getByText(text).first().click();

/** Types a piece into the open form. */
const piece =
  (profile: string, length: string, kg = '') =>
  async (page: Page) => {
    await tall(page, 1500);
    await page.getByLabel(called('dm.f_prof')).fill(profile);
    await page.getByLabel(/\(mm\)$/).fill(length);
    if (kg) await page.getByLabel(/\(kg\)$/).fill(kg);
  };

export const pictures: Picture[] = [
  { name: 'dismantling', record: /^D-\d+/, path },
  {
    name: 'dismantling-plain',
    path: '/demontaj?pid=15',
    user: 'selin',
    height: 1500,
    steps: page => page.getByRole('button', { name: called('dm.weeks') }).click(),
  },
  { name: 'dismantling-readonly', path, user: 'okan' },
  { name: 'dismantling-detail', path, user: 'okan', steps: row('HEB 160') },
  { name: 'dismantling-new', path: `${path}&new=1`, steps: piece('heb 300', '6400') },
  { name: 'dismantling-pick', path: `${path}&new=1`, steps: piece('ipe', '') },
  { name: 'dismantling-weight', path: `${path}&new=1`, steps: piece('Fl 100x10', '1250', '12') },
  {
    name: 'dismantling-edit',
    path,
    height: 1500,
    steps: row('HEB 160'),
  },
  { name: 'dismantling-checked', path, steps: row('Regenrinne') },
];
