import type { Page } from 'playwright-core';
import type { Opening } from '../../../../e2e/bench';
import { onLargeSteel } from '../../../../e2e/largeSteel';
import { scroll } from '../../../../e2e/scroll';

// Found by CSS: looking for roles and texts on a long page would take longer than the app's own work.
const press = (page: Page, label: string) => page.locator(`[aria-label${label}]`).first().click();

async function showUnfinished(page: Page) {
  await page.locator('[role=button]', { hasText: 'Bitmeyen' }).click();
  await page.waitForTimeout(500);
}

async function filter(page: Page) {
  const search = page.locator('input').first();
  await search.pressSequentially('heb', { delay: 200 });
  await search.fill('');
  await showUnfinished(page);
}

async function tick(page: Page) {
  await showUnfinished(page);
  await press(page, '$=": %0"');
  await press(page, '="%50"');
  await page.locator('[aria-label="Geri al"]').waitFor();
}

const opening = onLargeSteel('work done', { path: '/workdone?pid=7&area=site', until: '[role=checkbox]' });

export const bench: Opening[] = [
  opening('filter', filter),
  opening('scroll', scroll),
  opening('tick off a step', tick),
  opening('select all', page => page.locator('button', { hasText: 'seç (' }).first().click()),
];
