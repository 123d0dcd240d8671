import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

/** About twelve parts. */
const path = '/ncr?pid=7&open=ncr:7-37&step=open';

const press = (page: Page, name: RegExp, role: 'button' | 'tab' = 'button') => page.getByRole(role, { name }).click();

export const pictures: Picture[] = [
  { name: 'ncr-followers', path, steps: page => press(page, called('ncr.fol_edit')) },
  {
    name: 'ncr-part-photos',
    path,
    async steps(page) {
      await press(page, called('ncr.photos', ''), 'tab');
      await page.getByText('WR-3').last().scrollIntoViewIfNeeded();
    },
  },
];
