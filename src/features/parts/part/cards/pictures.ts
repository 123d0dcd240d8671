import type { Page } from 'playwright-core';
import { called } from '../../../../../e2e/called';
import type { Picture } from '../../../../../e2e/picture';

const path = '/part?pid=7&kind=group&id=g16';

const scrollTo = (page: Page, text: RegExp) =>
  page
    .getByText(text)
    .first()
    .evaluate(element => element.scrollIntoView({ block: 'start' }));

export const pictures: Picture[] = [
  {
    name: 'part-pieces',
    path,
    async steps(page) {
      await page.getByRole('button', { name: /-2 / }).click();
      await scrollTo(page, called('part.pcs_title'));
    },
  },
  {
    name: 'part-place',
    path,
    async steps(page) {
      await page
        .getByRole('button', { name: /^(Ändern|Değiştir|Change|Planen|Plan gir|Set dates)$/ })
        .first()
        .click();
      await scrollTo(page, called('part.loc'));
    },
  },
];
