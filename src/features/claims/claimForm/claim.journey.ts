import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, startApp, userOf } from '../../../../e2e/app';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

test('a claim, opened from a notification, to its document', async () => {
  // Notifications are written in the language of whom they tell.
  const selin = await userOf(app, 'selin');
  const markus = await userOf(app, 'markus');
  await markus.open('/ntform?pid=7');
  await markus.press('Weiter zum Nachtrag');
  await markus.type('Nachtragsnummer', 'NT-007');
  await markus.type('Beschreibung', 'Geländer auf Wunsch des Bauherrn versetzt');
  await markus.type('Name', 'Emre Çağlayan');
  await markus.type('Stunden', '14,5');
  await markus.type('Stundensatz', '154,67');
  const chooser = markus.page.waitForEvent('filechooser');
  await markus.press('+ Foto');
  await (await chooser).setFiles(['assets/icon.png']);
  await markus
    .button('Fotoğrafı kaldır')
    .or(markus.button(/Foto entfernen/))
    .waitFor();
  await markus.press('Speichern');
  await markus.reads('Gespeichert');

  // The management hears of it, corrects the number and prints it.
  const { page, open, press, type, reads } = selin;
  await open('/notifications');
  await page.getByRole('link', { name: /Neuer Nachtrag/ }).click();
  await reads('Summe: 2.242,72 €');
  await type('Nachtragsnummer', 'NT-07');
  await press('PDF');
  const paper = page.frameLocator('iframe[title=web]');
  await paper.getByText('NT-07', { exact: true }).waitFor();
  await paper.getByText('2.242,72 €').first().waitFor();
  await paper.getByText('Foto 1').waitFor();

  await page.goBack();
  await press('Alle Nachträge');
  await page.getByRole('button', { name: /^NT-07 · Geländer/ }).waitFor();
  // In the claim's own page no script may run, nor may the one that the browser build puts there.
  const faults = [...markus.faults, ...selin.faults].filter(fault => !fault.includes('Content Security Policy'));
  assert.deepEqual(faults, []);
});
