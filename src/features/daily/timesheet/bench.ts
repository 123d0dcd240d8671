import type { Page } from 'playwright-core';
import type { Opening } from '../../../../e2e/bench';
import { crowd } from '../../../../standin/daily/crowd';
import { freshState } from '../../../../standin/state';

const HALL = 7;

async function openMonth(page: Page) {
  await page.getByRole('button', { name: /^Görünüm/ }).click();
  await page.getByRole('radio', { name: 'Ay', exact: true }).click();
}

/** A foreman fills in a month, cell by cell, and looks through it. */
async function work(page: Page) {
  // By its attribute: to find it by its role, the browser would work out the names of thousands.
  await page.locator('[aria-label*=" 03."]').nth(4).click();
  for (const hours of ['8', '7,5', '9', '6', '8,25', '10']) {
    await page.keyboard.type(hours, { delay: 60 });
    await page.keyboard.press('Enter');
    await page.waitForTimeout(250);
  }
  await page.mouse.move(250, 600);
  for (const [x, y] of [
    [0, 300],
    [300, 0],
    [0, 300],
    [300, 0],
    [0, 400],
    [-300, 0],
  ] as const) {
    await page.mouse.wheel(x, y);
    await page.waitForTimeout(100);
  }
}

export const bench: Opening[] = [
  {
    name: 'timesheet: a month of 60 people, cells, scroll',
    path: `/puantaj?pid=${HALL}&area=site&date=${crowd(freshState(), HALL)}`,
    user: 'markus',
    until: 'text=Günlük toplam',
    prepare: ({ state }) => crowd(state, HALL),
    lead: openMonth,
    steps: work,
  },
];
