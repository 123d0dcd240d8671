import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

/** So high that the whole request is on it. */
const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 2400 });

const press = (name: string | RegExp) => (page: Page) =>
  page.getByRole('button', { name, exact: true }).first().click();

const request = (id: number) => `/purchasedetail?pid=7&id=${id}`;

export const pictures: Picture[] = [
  { name: 'detail', path: request(425) },
  { name: 'detail-approval', path: request(427), user: 'selin', steps: tall },
  { name: 'detail-delivered', path: request(413), user: 'okan', steps: tall },
  { name: 'detail-rental', path: request(409), user: 'okan', steps: tall },
  { name: 'detail-person', path: request(442), user: 'okan', steps: tall },
  { name: 'detail-plain', path: '/purchasedetail?pid=15&id=439', user: 'selin', steps: tall },
  { name: 'detail-series', path: '/purchasedetail?serial=31&id=441', user: 'okan', steps: tall },
  { name: 'detail-rejected', path: request(434), steps: tall },
  { name: 'detail-return', path: request(409), user: 'okan', steps: press(called('p5.buy.rent_ret_btn')) },
  { name: 'detail-short', path: request(413), user: 'okan', steps: press(called('p5.buy.short_btn')) },
];
