import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, startApp, userOf } from '../../../e2e/app';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

test('a change order from hours to the client’s decision', async () => {
  const markus = await userOf(app, 'markus');
  const { page, open, press, type, reads } = markus;
  const choose = async (field: RegExp, option: RegExp | string) => {
    await press(field);
    await page.getByRole('radio', { name: option }).click();
  };
  const openOrder = () => press(/^NT-06 · Vordach/);

  // Crews have booked hours on the extra work: they become its lines.
  await open('/nachtrag?pid=7');
  await press('Neuer Nachtrag');
  await type('Gegenstand und Beschreibung', 'Vordach: mehr Rückbau als vereinbart');
  await choose(/^Gebuchte Stunden/, /^NT-02/);
  await press('Stunden als Zeilen übernehmen');
  await press('Material hinzufügen');
  await type('Was', 'Container');
  await type('Betrag (€)', '1.250,50');
  await press('Speichern');
  await openOrder();
  await press('Freigabe anfragen');
  await reads('Die Leitung ist gefragt');

  const selin = await userOf(app, 'selin');
  await selin.open('/nachtrag?pid=7');
  await selin.press(/^NT-06 · Vordach/);
  await selin.press('Entscheiden');
  await selin.press('Freigeben');
  await selin.reads('Freigegeben');

  await open('/nachtrag?pid=7');
  await openOrder();
  await reads('Freigegeben von Selin');
  await press('PDF');
  await page.frameLocator('iframe[title=web]').getByText('1.250,50 €').waitFor();
  await page.goBack();
  await openOrder();
  await choose(/^Entscheidung des Kunden/, 'Teilweise beauftragt');
  await type('Beauftragter Betrag (€)', '1.000');
  await press('Speichern');
  await reads('Beauftragt: 1.000,00 €');
  assert.deepEqual([...markus.faults, ...selin.faults], []);
});
