import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, signIn, startApp } from '../../../../e2e/app';
import { until } from '../../../../e2e/browser';
import { ncrs } from '../../../../standin/ncr/ncrs';
import { inspections } from '../../../../standin/quality/inspections';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

test('a column that fails without signal is stored once, with its photos and one non-conformance', async () => {
  const { state, fail } = app.standin;
  const check = inspections(state, 7).find(each => each.target_label === 'ST-8' && each.status === 'open');
  assert(check);
  const photosBefore = check.photos.length;
  const phone = await app.openPhone({ locale: 'de-DE' });
  await signIn(phone, 'petra', { lang: 'de' });
  const { page, faults, cutOff } = phone;
  const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last().click();
  /** Once the try before has ended: until then a press does nothing. */
  const send = () => page.locator('[aria-busy=false]', { hasText: 'Jetzt senden' }).click({ timeout: 5000 });
  async function take(photo: string) {
    const chooser = page.waitForEvent('filechooser');
    await press('Aus Galerie');
    await (await chooser).setFiles(photo);
    await page.getByText('Foto in Warteschlange').waitFor();
    await press('OK');
  }

  await page.goto(`/inspect?id=${check.id}`);
  await page.getByText('Abweichung vom Lot').waitFor();
  const reconnect = await cutOff('/api/inspections.php');
  await take('assets/icon.png');
  await take('assets/splash.png');
  await page.getByLabel('Messwert').fill('9,5');
  await press('Maß');
  await press('Prüfung speichern');
  await page.getByText('Ergebnis in Warteschlange', { exact: true }).waitFor();
  await press('OK');

  await page.reload();
  await page.getByText(/^3 Einträge warten/).waitFor();
  assert.equal(check.status, 'open');

  // The connection is back for the photos, and breaks before the result; then with the result, before its answer.
  fail('/api/inspections.php?a=result', 'lostRequest');
  fail('/api/inspections.php?a=result', 'lostReply');
  await reconnect();
  await send();
  await page.getByText(/^1 Eintrag wartet/).waitFor();
  assert.equal(check.photos.length, photosBefore + 2);
  // The app tries again by itself too.
  const waiting = page.getByText(/wartet/);
  for (let tries = 0; tries < 5 && (await waiting.isVisible()); tries++) await send().catch(() => undefined);
  await waiting.waitFor({ state: 'hidden' });
  await until(() => check.status === 'failed');

  assert.equal(check.photos.length, photosBefore + 2);
  assert.equal(check.checklist[0]?.value, 9.5);
  const found = ncrs(state, 7).filter(({ insp }) => insp?.id === check.id);
  assert.equal(found.length, 1);
  assert.deepEqual(faults, []);

  // The inspector may not see the register: the quality manager takes over.
  const office = await app.openPhone({ locale: 'de-DE' });
  await signIn(office, 'ingrid', { lang: 'de' });
  await office.page.goto('/ncr?pid=7');
  await office.page.getByRole('button', { name: `${found[0]?.code} Offen` }).click();
  await office.page.getByRole('tab', { name: `Fotos ${check.photos.length}` }).waitFor();
  await office.page.getByRole('button', { name: `Prüfung D-${check.seq}`, exact: true }).waitFor();
  assert.deepEqual(office.faults, []);
});
