import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const path = '/checklists?pid=7';

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 2600 });
const stage = (place: number) => async (page: Page) => {
  await page.getByRole('button', { name: called('ac.stage', ': ') }).click();
  await page.getByRole('radio').nth(place).click();
};

export const pictures: Picture[] = [
  { name: 'checklists', path, steps: tall },
  {
    name: 'checklists-stage',
    path: `${path}&area=site`,
    user: 'emre',
    async steps(page) {
      await tall(page);
      await stage(2)(page);
      await page.getByText(/^\+ /).first().click();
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
