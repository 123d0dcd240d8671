import type { Page } from 'playwright-core';
import type { Opening } from '../../../../e2e/bench';
import { scroll } from '../../../../e2e/scroll';
import { steelStore } from '../../../../standin/steel/store';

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

const opening = (name: string, steps: Opening['steps']): Opening => ({
  name: `work done: ${name} of 20,000`,
  path: '/workdone?pid=7&area=site',
  user: 'markus',
  until: '[role=checkbox]',
  prepare({ state }) {
    state.steel = steelStore(20_000);
  },
  steps,
});

export const bench: Opening[] = [
  opening('filter', filter),
  opening('scroll', scroll),
  opening('tick off a step', tick),
  opening('select all', page => page.locator('button', { hasText: 'seç (' }).first().click()),
];
