import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const press = (name: string | RegExp) => (page: Page) =>
  page.getByRole('button', { name, exact: true }).first().click();

const request = (id: number) => `/purchasedetail?pid=7&id=${id}`;

export const pictures: Picture[] = [
  { name: 'detail', path: request(425) },
  { name: 'detail-approval', path: request(427), user: 'selin', height: 2400 },
  { name: 'detail-delivered', path: request(413), user: 'okan', height: 2400 },
  { name: 'detail-rental', path: request(409), user: 'okan', height: 2400 },
  { name: 'detail-person', path: request(442), user: 'okan', height: 2400 },
  { name: 'detail-plain', path: '/purchasedetail?pid=15&id=439', user: 'selin', height: 2400 },
  { name: 'detail-series', path: '/purchasedetail?serial=31&id=441', user: 'okan', height: 2400 },
  { name: 'detail-rejected', path: request(434), height: 2400 },
  { name: 'detail-return', path: request(409), user: 'okan', steps: press(called('p5.buy.rent_ret_btn')) },
  { name: 'detail-short', path: request(413), user: 'okan', steps: press(called('p5.buy.short_btn')) },
];
