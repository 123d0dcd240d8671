import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, startApp, userOf } from '../../../e2e/app';
import { until } from '../../../e2e/browser';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

test('a meeting from its start to the mailed minutes', async () => {
  const { page, faults, open, press, type, reads } = await userOf(app, 'markus');
  const choose = async (field: RegExp, option: string) => {
    await press(field);
    await page.getByRole('radio', { name: option }).click();
  };

  await open('/meetings?pid=7&hash=toplantilar');
  await press('Neue Besprechung');
  await type('Uhrzeit', '0830');
  await type('Name des Gastes', 'Hedwig Steinmayr');
  await type('E-Mail des Gastes', 'h.steinmayr@bauherr.example');
  await press('Besprechung anlegen');
  await page.getByRole('link', { name: /^B-07/ }).click();
  await reads('Hedwig Steinmayr (Gast)');

  await press('Hinzufügen: Baustelle');
  await type('Text', 'Lagerfläche an der Südseite räumen');
  await choose(/^Verantwortlich:/, 'Emre Çağlayan');
  await press(/^Fällig/);
  await press('Heute');
  const chooser = page.waitForEvent('filechooser');
  await press('Aus Galerie');
  await (await chooser).setFiles(['assets/icon.png']);
  await press('Hinzufügen');
  await press('Hinzufügen: Technik');
  await press('Beschluss');
  await type('Text', 'Wir montieren ab Achse 4.');
  await press('Hinzufügen');
  await reads('Wir montieren ab Achse 4.');

  await choose(/^Sprache des Protokolls:/, 'Türkçe');
  await press('Abschließen und Protokoll verschicken');
  await reads('E-Mails verschickt: ');
  await press('OK');
  await reads(' · TR');

  // Emre has it among his own tasks, and finds the way back to the minutes.
  const emre = await userOf(app, 'emre');
  await emre.open('/tasks');
  await emre.page
    .getByRole('button', { name: /Lagerfläche an der Südseite räumen/ })
    .getByRole('link')
    .click();
  await emre.reads('Wir montieren ab Achse 4.');
  await until(() => emre.page.url().includes('/meetings'));
  assert.deepEqual([...faults, ...emre.faults], []);
});
