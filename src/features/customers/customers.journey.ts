import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, startApp, userOf } from '../../../e2e/app';
import { addCustomer } from '../../../standin/customers/customers';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

test('whoever comes back to a list finds the row that he has opened, also in a long one', async () => {
  for (let no = 100; no < 300; no++) addCustomer(app.standin.state, `Kunde ${no}`);
  const { page, press } = await userOf(app, 'selin');
  await page.mouse.move(180, 500);
  for (const [path, name, back] of [
    ['/people', /^Stefan Oberhofer/, 'Pool'],
    ['/customers', /^Kunde 299/, 'Kundenliste'],
  ] as const) {
    await page.goto(path);
    const row = page.getByRole('link', { name });
    for (let turns = 0; turns < 100 && !(await row.count()); turns++) {
      await page.mouse.wheel(0, 500);
      await page.waitForTimeout(50);
    }
    await row.click();
    await press(back);
    const isInSight = async () => {
      const { y, height } = (await row.boundingBox()) ?? { y: -1, height: 0 };
      return y > 0 && y + height < (page.viewportSize()?.height ?? 0);
    };
    for (let tries = 0; tries < 100 && !(await isInSight()); tries++) await page.waitForTimeout(100);
    assert(await isInSight(), String(name));
  }
});
