import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const path = '/worklog?pid=7';

const press = (page: Page, name: RegExp) => page.getByRole('button', { name }).first().click();

export const pictures: Picture[] = [
  { name: 'worklog', path },
  { name: 'worklog-end', path, steps: page => press(page, /^(Ältere|Eskiler|Older)$/) },
  {
    name: 'worklog-none',
    path,
    async steps(page) {
      await press(page, /^(Von|Başlangıç|From):/);
      await press(page, /^(Heute|Bugün|Today)$/);
      await press(page, /^(Eingetragen von|Giren|Entered by):/);
      await page.getByRole('radio').last().click();
    },
  },
];
