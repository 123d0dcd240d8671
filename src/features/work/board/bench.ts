import type { Page } from 'playwright-core';
import type { Opening } from '../../../../e2e/bench';
import { onLargeSteel } from '../../../../e2e/largeSteel';
import { scroll } from '../../../../e2e/scroll';

// Found by CSS: looking for roles and texts on a long page would take longer than the app's own work.
async function filter(page: Page) {
  const search = page.locator('input').first();
  await search.pressSequentially('heb', { delay: 200 });
  await search.fill('');
  await page.waitForTimeout(500);
}

async function tick(page: Page) {
  const boxes = page.locator('[role=checkbox][aria-label]');
  await boxes.nth(5).click();
  await boxes.nth(6).click();
  const pass = page.locator('button:has-text("(2)")').last();
  await pass.click();
  await pass.waitFor({ state: 'detached' });
  await page.waitForTimeout(500);
}

const opening = onLargeSteel('workshop board', { path: '/awform?pid=7', until: '[role=checkbox][aria-label]' });

export const bench: Opening[] = [opening('filter', filter), opening('scroll', scroll), opening('tick steps', tick)];
