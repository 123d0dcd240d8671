import type { Page } from 'playwright-core';
import type { Opening } from '../../../../e2e/bench';
import { onLargeSteel } from '../../../../e2e/largeSteel';
import { scroll } from '../../../../e2e/scroll';

// Found by CSS: a look for roles and texts in thousands of elements would be the longest task of all.
const press = (page: Page, name: string) => page.locator(`:is(button, [role=tab]):has-text("${name}")`).click();
const searchOf = (page: Page) => page.locator('input').first();

async function filter(page: Page) {
  const search = searchOf(page);
  await search.pressSequentially('heb', { delay: 200 });
  await search.fill('');
  await press(page, 'Süzgeçler');
  await press(page, 'Gecikenler');
  await press(page, 'Gecikenler');
}

/** Another value each time: the runs share a server. */
let pct = 30;

async function tick(page: Page) {
  const search = searchOf(page);
  const sheet = page.locator('[role=dialog]');
  await search.fill('TR-4');
  await page.waitForTimeout(1000);
  await page.locator('text="TR-4"').click();
  await sheet.waitFor();
  await search.fill('');
  await sheet.locator('input').last().fill(String(++pct));
  await sheet.locator('button').last().click();
  await sheet.waitFor({ state: 'detached' });
  await page.waitForTimeout(500);
}

const opening = onLargeSteel('tracking', { path: '/tracking?pid=7', until: 'text=Takip tablosu' });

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
