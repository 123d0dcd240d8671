import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { tall } from '../../../../e2e/steps';

const tab = (name: RegExp) => async (page: Page) => {
  await page.getByRole('tab', { name }).click();
  await tall(page, 2200);
};

const project = '/purchase?pid=7';

export const pictures: Picture[] = [
  { name: 'purchases', record: /^(ST|BA)-\d+/, path: project, height: 2200 },
  { name: 'purchases-open', path: `${project}&tab=open`, height: 2200 },
  {
    name: 'purchases-reject',
    path: `${project}&tab=open`,
    async steps(page) {
      await page.getByRole('checkbox').first().click();
      await page.getByRole('button', { name: called('p5.buy.rej_sel') }).click();
    },
  },
  { name: 'purchases-projects', path: '/purchase?tab=proj', user: 'selin', height: 2200 },
  { name: 'purchases-to-order', path: '/purchase?tab=saord', user: 'okan', height: 2200 },
  { name: 'purchases-ordered', path: '/purchase?tab=ord', user: 'okan', height: 2200 },
  { name: 'purchases-mine', path: project, user: 'emre', steps: tab(called('p5.buy.tab.mine', '')) },
  { name: 'purchases-plain', path: '/purchase?pid=15', user: 'selin', height: 2200 },
];
