import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, signIn, startApp } from './app';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

const PHOTO = 'assets/icon.png';

test('a note with a photo and a defect are written without signal, outlive a restart and arrive once', async () => {
  const phone = await app.openPhone({ locale: 'de-DE' });
  await signIn(phone, 'markus', { lang: 'de' });
  const { page, faults, cutOff } = phone;
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const text = page.getByLabel('Text', { exact: true });
  const arrived = (action: string) =>
    app.standin.received.filter(({ path, status }) => path.includes(`a=${action}`) && status === 200).length;

  await page.goto('/project?pid=7');
  await page.getByText('Notiz zu ST-8').first().click();
  await press('Notiz zum Teil');
  // The rest of the app has its connection.
  const reconnect = await cutOff('/api/part.php', '/api/app_modules.php');

  await text.fill('Kopfplatte gerichtet');
  const chooser = page.waitForEvent('filechooser');
  await press('Aus Galerie');
  await (await chooser).setFiles(PHOTO);
  await press('Speichern (1 Foto)');
  await page.getByText('Keine Verbindung — Eintrag auf dem Telefon').waitFor();

  await press('Mangel melden');
  await press('Fehlteil');
  await text.fill('Vier Muttern M24');
  await press('Speichern');
  const waiting = page.getByText(/^2 Einträge warten/);
  await waiting.waitFor();

  await page.reload();
  await waiting.waitFor();
  assert.equal(arrived('comment'), 0);

  await reconnect();
  await press('Jetzt senden');
  await page.getByText(/^(2 Einträge warten|1 Eintrag wartet)/).waitFor({ state: 'hidden' });
  // The open page loads by itself what has arrived.
  await page.getByText('Kopfplatte gerichtet').first().waitFor();

  // From far down the overview, the next tab shows from its beginning.
  await page.getByRole('button', { name: /^Gesamter/ }).click();
  await page.waitForFunction(() => (document.querySelector('[role=tab]')?.getBoundingClientRect().top ?? 0) > 0);
  await page.getByRole('tab', { name: /^Qualität/ }).click();
  await page.getByText('Vier Muttern M24').first().waitFor();
  assert.deepEqual([arrived('upload'), arrived('comment'), arrived('defect')], [1, 1, 1]);
  await page.goBack();
  await page.waitForURL(/\/project\?/);
  assert.deepEqual(faults, []);
});
