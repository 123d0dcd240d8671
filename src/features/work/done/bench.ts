import type { Page } from 'playwright-core';
import type { Opening } from '../../../../e2e/bench';
import { steelStore } from '../../../../standin/steel/store';

async function work(page: Page) {
  const search = page.getByRole('textbox').first();
  await search.pressSequentially('heb', { delay: 200 });
  await search.fill('');
  await page.getByRole('button', { name: 'Bitmeyen' }).click();
  await page.mouse.move(200, 600);
  for (let i = 0; i < 20; i++) {
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(100);
  }
  await page
    .getByRole('button', { name: /· .+: %0$/ })
    .nth(10)
    .click();
  await page.getByRole('button', { name: '%50', exact: true }).click();
  await page.getByText('Kaydedildi.').waitFor();
}

export const bench: Opening[] = [
  {
    name: 'work done: search, scroll, tick off one of 20,000',
    path: '/workdone?pid=7&area=site',
    user: 'markus',
    until: '[role=checkbox]',
    prepare({ state }) {
      state.steel = steelStore(20_000);
    },
    steps: work,
  },
];
