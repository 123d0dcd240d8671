import type { Page } from 'playwright-core';
import type { Opening } from '../../../../e2e/bench';
import { steelStore } from '../../../../standin/steel/store';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();

async function scroll(page: Page) {
  await page.mouse.move(200, 600);
  for (let i = 0; i < 20; i++) {
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(100);
  }
}

async function filter(page: Page) {
  const search = page.getByRole('textbox').first();
  await search.pressSequentially('heb', { delay: 200 });
  await search.fill('');
  await press(page, 'Gecikenler');
  await press(page, 'Gecikenler');
}

async function tick(page: Page) {
  const search = page.getByRole('textbox').first();
  await search.fill('TR-4');
  await page.getByText('TR-4', { exact: true }).click();
  await search.fill('');
  await page.getByRole('textbox').last().fill('37');
  await press(page, /^Kaydet \(/);
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await page.waitForTimeout(500);
}

const opening = (name: string, steps: Opening['steps']): Opening => ({
  name: `tracking: ${name} of 20,000`,
  path: '/tracking?pid=7',
  user: 'markus',
  until: 'text=Takip tablosu',
  prepare({ state }) {
    state.steel = steelStore(20_000);
  },
  steps,
});

export const bench: Opening[] = [
  opening('filter', filter),
  opening('scroll', scroll),
  opening('tick a step', tick),
  opening('week and details', async page => {
    for (const name of ['Haftalık program', 'Parça ayrıntısı']) {
      await page.getByRole('tab', { name }).click();
      await scroll(page);
      await page.mouse.wheel(0, -20_000);
    }
  }),
];
