import type { Page } from 'playwright-core';
import type { Opening } from '../../../../e2e/bench';
import { crowd } from '../../../../standin/daily/crowd';
import { steelStore } from '../../../../standin/steel/store';

/** A part is searched and gets ahead; the list is looked through; everyone gets his hours. */
async function work(page: Page) {
  await page.getByPlaceholder('Parça ara').pressSequentially('bt-1', { delay: 200 });
  const percent = page.locator('input[aria-label*=" · "]').first();
  await percent.click();
  await page.keyboard.type('55', { delay: 60 });
  await page.getByPlaceholder('Parça ara').fill('');
  await page.getByRole('button', { name: /^Daha fazla göster/ }).click();
  await page.mouse.move(250, 500);
  for (let i = 0; i < 8; i++) {
    await page.mouse.wheel(0, 600);
    await page.waitForTimeout(100);
  }
}

/** Hours of a crew, person by person. */
async function fill(page: Page) {
  await page.getByRole('button', { name: 'Pzt–Cum 8 sa' }).click();
  const [hours] = await page.locator('[aria-label^="Radu"]:not([readonly])').all();
  await hours?.click();
  await page.keyboard.type('7,25', { delay: 60 });
}

const big: Pick<Opening, 'path' | 'user' | 'until' | 'prepare'> = {
  path: '/daily?pid=7&hash=/hafta',
  user: 'markus',
  until: '[placeholder="Parça ara"]',
  prepare({ state }) {
    state.steel = steelStore(93_000);
    crowd(state, 7);
  },
};

export const bench: Opening[] = [
  { name: 'week: progress among 20,000 parts', ...big, steps: work },
  { name: 'week: hours of 60 people', ...big, steps: fill },
];
