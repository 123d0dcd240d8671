import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, signIn, startApp } from '../../../../e2e/app';
import { until } from '../../../../e2e/browser';
import { loadOf } from '../../../../standin/shipping/shipments';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

test('a truck that arrives where there is no signal is received with what is missing, though the app was closed', async () => {
  const { state } = app.standin;
  const list = state.steel(7).packlists.find(({ kind, status }) => kind === 'sevkiyat' && status === 'sevk');
  assert(list?.no);
  const phone = await app.openPhone({ locale: 'de-DE' });
  await signIn(phone, 'emre', { lang: 'de' });
  const { page, faults, cutOff } = phone;
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();

  await page.goto('/shipping?pid=7&tab=pack');
  await page.getByRole('button', { name: list.no }).click();
  const reconnect = await cutOff('/api/app_modules.php');
  await press('Wareneingang');
  await page.getByRole('button', { name: 'Fehlteil', exact: true }).first().click();
  const chooser = page.waitForEvent('filechooser');
  await press('Aus Galerie');
  await (await chooser).setFiles(['assets/icon.png', 'assets/splash.png']);
  await page.getByText('Foto des Lieferscheins (2)').waitFor();
  await press('Wareneingang speichern');
  await page.getByText('1 fehlend — Wareneingang speichern?').waitFor();
  await press('Wareneingang speichern');
  await press('OK');

  await page.reload();
  await page.getByRole('button', { name: list.no }).click();
  await page.getByText('Wird bei Verbindung gesendet').waitFor();
  assert.equal(list.status, 'sevk');

  await reconnect();
  await page.locator('[aria-busy=false]', { hasText: 'Jetzt senden' }).click();
  await until(() => list.status === 'teslim');
  await page.getByText('1 Position fehlt / beschädigt').waitFor();
  assert.equal(loadOf(state, 7, list.id).photos.length, 2);
  assert.deepEqual(faults, []);
});
