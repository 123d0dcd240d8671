import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, startApp, userOf } from '../../../e2e/app';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

test('without signal the library opens, also for the first time, and weighs a beam', async () => {
  const { context, page, faults, open, press, type, reads } = await userOf(app, 'markus');
  await open('/');
  await press(/^Menü öffnen/);
  const link = page.getByRole('dialog').getByRole('link', { name: 'Bibliothek' });
  await link.waitFor();

  // A phone has the whole app; the browser still fetches the screen's code.
  await context.route(
    ({ pathname }) => !pathname.startsWith('/_expo/'),
    route => route.abort(),
  );
  await link.click();
  await reads('Schrauben HV 10.9 — Vorspannkraft und Anziehmoment');
  await press('Gewichtsrechner');
  await type('Länge (m)', '6,40');
  await reads('392,3 kg');
  assert.deepEqual(faults, []);
});
