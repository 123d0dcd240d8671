import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, startApp, userOf } from '../../../e2e/app';
import { until } from '../../../e2e/browser';
import { notices } from '../../../standin/claims/notices';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

test('a hindrance from the diary to the notice', async () => {
  const emre = await userOf(app, 'emre');
  await emre.open('/bautagebuch?pid=7');
  // A line at the end of the page leads up to its day.
  await emre.press(/^Mo .+Personal: /);
  await emre.page.waitForFunction(() =>
    [...document.querySelectorAll('h1, h2, h3, [role=heading]')].some(
      each => each.textContent?.startsWith('Montag') && each.getBoundingClientRect().top > 0,
    ),
  );
  await emre.open('/bautagebuch?pid=7');
  await emre.press('Behinderung melden');
  const chooser = emre.page.waitForEvent('filechooser');
  await emre.press('Aus Galerie');
  await (await chooser).setFiles(['assets/icon.png']);
  await emre.button('Foto entfernen').waitFor();
  await emre.type('Was ist passiert *', 'Fundament Achse 11 nicht übergeben');
  await emre.press('Behinderung melden');
  await emre.reads(' ist gemeldet');
  await emre.page.getByText('Fundament Achse 11 nicht übergeben').last().click();
  await emre.press('Zu den Behinderungsanzeigen');
  await until(() => emre.page.url().includes('/behinderung'));

  const { page, faults, open, press, type, reads, button } = await userOf(app, 'markus');
  await open('/behinderung?pid=7');
  await press(/Fundament Achse 11 nicht übergeben/);
  await type('Verzug in Arbeitstagen', '2,5');
  await press('Stunden hinzufügen');
  await type('Gewerk', 'Monteur');
  await type('Personen', '4');
  await type('Std. je Pers.', '8');
  await type('€/Std.', '48,50');
  await reads('Zusammen 1.552 €');
  // The letter shows what he has just typed.
  await button('Schreiben an den Kunden').last().click();
  const letter = page.frameLocator('iframe[title=web]');
  await letter.getByText('Fundament Achse 11 nicht übergeben').waitFor();
  await letter.getByText('1.552,00 €').waitFor();
  await page.goBack();
  await reads('Kunde · Verzug: 2,5 AT · Kosten: 1.552 €');
  assert.equal(notices(app.standin.state, 7).at(-1)?.photos.length, 1);
  assert.deepEqual([...faults, ...emre.faults], []);
});
