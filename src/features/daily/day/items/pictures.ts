import type { Page } from 'playwright-core';
import { called } from '../../../../../e2e/called';
import type { Picture } from '../../../../../e2e/picture';
import { today, workday } from '../../../../../standin/days';

const path = `/daily?pid=7&hash=/kayit/${workday(today(), -1)}/site`;

/** Finds a part and takes one of its steps back to the half. */
async function pickPart(page: Page) {
  await page.getByPlaceholder(called('day.search')).fill('st-1');
  await page
    .getByRole('button', { name: /^ST-1\d/ })
    .first()
    .click();
  await page.getByRole('button', { name: '50', exact: true }).first().click();
}

/** Someone worked more hours on his items than he was there. */
async function splitWrongly(page: Page) {
  await page.getByRole('button', { name: /^(Stunden je Arbeit|Saatlerin işlere|Hours by job)/ }).click();
  const share = page.getByLabel(/^İbrahim Şahin · ST-/).first();
  await share.fill('7,5');
  await share.scrollIntoViewIfNeeded();
}

export const pictures: Picture[] = [
  { name: 'day-part', path, user: 'emre', steps: pickPart },
  { name: 'day-split', path, user: 'emre', steps: splitWrongly },
];
