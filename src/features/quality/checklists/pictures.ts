import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

const path = '/checklists?pid=7';

const stage = (place: number) => async (page: Page) => {
  await page.getByRole('button', { name: called('ac.stage', ': ') }).click();
  await page.getByRole('radio').nth(place).click();
};

export const pictures: Picture[] = [
  { name: 'checklists', path, height: 2600 },
  {
    name: 'checklists-stage',
    path: `${path}&area=site`,
    user: 'emre',
    height: 2600,
    async steps(page) {
      await stage(2)(page);
      await press(page, called('ac.lang_add'));
    },
  },
  { name: 'checklists-readonly', path, user: 'ayse' },
  { name: 'checklists-plain', path: '/checklists?pid=15&area=shop', user: 'selin' },
  {
    name: 'checklists-details',
    path,
    steps: page =>
      page
        .getByRole('button', { name: called('ac.detail') })
        .first()
        .click(),
  },
];
