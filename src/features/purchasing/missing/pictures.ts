import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const path = '/purchase?pid=7';
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).first().click();

const unfold = (page: Page) => page.getByRole('button', { name: called('ncr.miss_title', '') }).click();

export const pictures: Picture[] = [
  {
    name: 'missing',
    path,
    user: 'emre',
    async steps(page) {
      await unfold(page);
      await press(page, called('ncr.miss_pr_new'));
      await press(page, called('Tamam'));
      await page
        .getByRole('button', { name: called('ncr.miss_close'), exact: true })
        .last()
        .click();
      await press(page, called('common.yes'));
      await page.getByText(called('ncr.miss_show_done')).click();
    },
  },
  {
    name: 'missing-number',
    path,
    user: 'emre',
    async steps(page) {
      await unfold(page);
      await press(page, called('ncr.miss_pr_ref'));
    },
  },
];
