import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, startApp, userOf } from '../../../../e2e/app';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

test('from the foot of a long page a link leads to the top of the next', async () => {
  const { faults, open, page, press, reads } = await userOf(app, 'friederike');
  await open('/management?tab=risk');
  await press(/^2503/);
  await page.getByText('1 NCR über der Frist').click();
  await reads('Alle Risiken');
  const { y = 0 } = (await page.getByText('Alle Risiken').last().boundingBox()) ?? {};
  assert(y > 150, `It stands at ${y}`);
  assert.deepEqual(faults, []);
});
