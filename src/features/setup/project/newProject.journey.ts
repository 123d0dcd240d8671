import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, startApp, userOf } from '../../../../e2e/app';
import { until } from '../../../../e2e/browser';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

test('a project is set up from nothing to its first step that is done', async () => {
  const { page, faults, open, press, type, reads } = await userOf(app, 'markus');

  await open('/projects');
  await press('Neues Projekt');
  await type('Projektname *', 'Vordach Süd');
  await type('Projekt-Nr.', '2701');
  await press('Anlegen und zur Einrichtung');
  await reads('Projekteinrichtung');
  // The way back knows the project at once.
  await reads('2701 Vordach Süd');
  const { id } = await until(() => app.standin.state.projects.find(({ number }) => number === '2701'));
  const steel = app.standin.state.steel(id);
  const openStep = (name: string) => page.getByRole('link', { name: new RegExp(`^\\d+\\W+${name}`) }).click();

  await press(/^Kunde:/);
  await page.getByRole('radio', { name: 'Stadt Würzburg, Fachbereich Tiefbau' }).click();
  await type('Adresse der Baustelle', 'Mainkai 3, Würzburg');
  await press('Speichern');
  await reads('Gespeichert.');

  await openStep('Firmen und Verantwortliche');
  await press('Hinzufügen: Projektleitung');
  await page.getByRole('radio', { name: /^Markus Brandstätter/ }).click();
  await press('Hinzufügen');
  await reads('Hinzugefügt.');

  await openStep('Umfang und Arbeitsschritte');
  await press('Diesen Umfang übernehmen');
  await press('Nächster Schritt: Stückliste');
  await press('Von Hand eingeben');
  await type('Pos.', 'V-1');
  await type('Menge je Stück', '120,5');
  await press('Speichern');
  await reads('Gespeicherte Zeilen: 1.');
  assert.equal(steel.positions[0]?.weight_total_kg, 120.5);

  await press('Nächster Schritt: Termine');
  for (const end of ['Beginn', 'Ende']) {
    await press(new RegExp(`^Projekt ${end}`));
    await press('Heute');
  }
  await press('Speichern');
  await reads('Gespeichert.');

  await press('Nächster Schritt: Projekt starten');
  await press('Projekt starten');
  await press('Projekt starten');
  await reads('Das Projekt läuft.');

  await press('Ausgeführte Arbeiten');
  await press(/^V-1 · Sägen: 0 %/);
  await press('100 %');
  await reads('Gespeichert.');
  await until(() => steel.marks.pos[steel.positions[0]?.id ?? '']?.kes_tes?.pct === 100);
  assert.deepEqual(faults, []);
});
