import type { Page } from 'playwright-core';
import type { Opening } from '../../../../../e2e/bench';
import { scroll } from '../../../../../e2e/scroll';
import { crowd } from '../../../../../standin/daily/crowd';
import { today } from '../../../../../standin/days';
import { steelStore } from '../../../../../standin/steel/store';

// Found by CSS: looking for roles and texts on a long page would take longer than the app's own work.
const search = (page: Page) => page.locator('[placeholder^="Parça"]').pressSequentially('st-1', { delay: 200 });

async function tick(page: Page) {
  await search(page);
  await page.locator('button:has-text("ST-1")').first().click();
  await page.locator('button:has(:text-is("75"))').first().click();
  await page.waitForTimeout(500);
}

/** Everyone is there; then one leaves, and another one goes earlier. */
async function tickPeople(page: Page) {
  await page.locator('button:has-text("Herkes burada")').click();
  await page.waitForTimeout(500);
  await page.locator('[role=checkbox]').last().click();
  await page.locator('input[aria-label$="sa"]').first().fill('7,25');
}

const opening = (name: string, steps: Opening['steps']): Opening => ({
  name: `day: ${name}, with 60 people and 20,000 parts`,
  path: `/daily?pid=7&hash=/kayit/${today()}/site`,
  user: 'markus',
  until: '[role=checkbox]',
  prepare({ state }) {
    // Positions of an assembly are no parts of their own here.
    state.steel = steelStore(93_000);
    crowd(state, 7);
  },
  steps,
});

export const bench: Opening[] = [
  opening('search', search),
  opening('tick a step', tick),
  opening('tick people', tickPeople),
  opening('scroll', scroll),
];
