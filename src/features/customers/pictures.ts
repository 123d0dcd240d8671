import type { Page } from 'playwright-core';
import type { Picture } from '../../../e2e/picture';

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 1700 });

const press = (name: string | RegExp) => async (page: Page) => {
  await page.getByRole('button', { name }).first().click();
};

export const pictures: Picture[] = [
  { name: 'customers', record: /^Boğaziçi/, path: '/customers', user: 'selin' },
  { name: 'customers-projects', path: '/customers?tab=sum', user: 'selin', steps: tall },
  { name: 'customers-one', path: '/customers?id=1', user: 'selin', steps: tall },
  { name: 'customers-read', path: '/customers?id=1', user: 'emre', steps: tall },
  { name: 'customers-new', path: '/customers?id=new', user: 'selin' },
  { name: 'customers-contact', path: '/customers?id=1', user: 'selin', steps: press(/^Dipl.-Ing. Katharina/) },
];
