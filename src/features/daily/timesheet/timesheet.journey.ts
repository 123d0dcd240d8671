import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Locator } from 'playwright-core';
import { type App, signIn, startApp } from '../../../../e2e/app';
import { until } from '../../../../e2e/browser';
import { crowd } from '../../../../standin/daily/crowd';
import { days } from '../../../../standin/daily/days';
import { addDays } from '../../../../standin/days';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

const [RADU, TOMASZ] = ['w107', 'w108'];

test('a month is filled in with the arrow keys, under its days and beside its names', async () => {
  const first = crowd(app.standin.state, 7);
  const phone = await app.openPhone({ locale: 'de-DE' });
  await signIn(phone, 'markus', { lang: 'de' });
  const { page, faults } = phone;
  const hours = (worker: string, day: number) =>
    days(app.standin.state, 7).find(({ area, work_date }) => area === 'site' && work_date === addDays(first, day - 1))
      ?.worker_hours[worker];
  async function keys(text: string, ...leave: string[]) {
    await page.keyboard.type(text);
    for (const key of leave) await page.keyboard.press(key);
  }
  // By its attribute: to find it by its role, the browser would work out the names of thousands.
  const cell = page.locator('[aria-label^="Radu Ionescu 01."]');

  await page.goto(`/puantaj?pid=7&area=site&date=${first}`);
  await page.getByRole('button', { name: 'Ansicht: Woche' }).click();
  await page.getByRole('radio', { name: 'Monat', exact: true }).click();
  await cell.click();
  await keys('4', 'ArrowRight');
  await keys('5,25', 'ArrowDown');
  await keys('17', 'ArrowDown');
  await page.getByRole('alert').getByText('Stunden von 0 bis 16').waitFor();
  await keys('', 'Backspace', 'Backspace');
  await keys('6', 'Home', 'ArrowLeft');
  await keys('7', 'Enter');
  await until(() => hours(TOMASZ, 1) === 7);
  assert.deepEqual([hours(RADU, 1), hours(RADU, 2), hours(TOMASZ, 2)], [4, 5.25, 6]);

  const topOf = async (element: Locator) => (await element.boundingBox())?.y ?? 0;
  await page.mouse.move(300, 600);
  await page.mouse.wheel(0, 1500);
  while ((await topOf(cell)) > 0) await page.waitForTimeout(50);
  assert.ok((await topOf(page.locator('[role=button][aria-selected=true]'))) > 0);

  // Gone with a cell in hand.
  await page.getByText('Stundenübersicht').click();
  await page.goBack();
  await cell.click();
  await page.keyboard.type('3');
  await page.goForward();
  await until(() => hours(RADU, 1) === 3);
  assert.deepEqual(faults, []);
});
