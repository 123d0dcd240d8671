import type { Page } from 'playwright-core';
import type { Opening } from '../../../../e2e/bench';
import { steelStore } from '../../../../standin/steel/store';

// By CSS: looking through thousands of elements for their roles would be the longest task of all.
const press = (page: Page, text: string) => page.locator(`text="${text}"`).first().click();
const searchOf = (page: Page) => page.locator('input').first();

async function scroll(page: Page) {
  await page.mouse.move(200, 600);
  for (let i = 0; i < 20; i++) {
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(100);
  }
}

async function filter(page: Page) {
  const search = searchOf(page);
  await search.pressSequentially('heb', { delay: 200 });
  await search.fill('');
  await press(page, 'Gecikenler');
  await press(page, 'Gecikenler');
}

async function tick(page: Page) {
  const search = searchOf(page);
  await search.fill('TR-4');
  await press(page, 'TR-4');
  const sheet = page.locator('text=/^İlerleme.gir/');
  await sheet.waitFor();
  await search.fill('');
  await page.locator('input').last().fill('37');
  await page.locator('text=/^Kaydet/').last().click();
  await sheet.waitFor({ state: 'detached' });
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
      await press(page, name);
      await scroll(page);
      await page.mouse.wheel(0, -20_000);
    }
  }),
];
