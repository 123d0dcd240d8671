import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, signIn, startApp } from '../../../e2e/app';
import { until } from '../../../e2e/browser';
import { ncrs } from '../../../standin/ncr/ncrs';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

type Role = 'button' | 'tab' | 'radio' | 'checkbox';

/** Somebody at his own phone. */
async function user(name: string) {
  const phone = await app.openPhone({ locale: 'de-DE' });
  await signIn(phone, name, { lang: 'de' });
  const { page, faults } = phone;
  const press = (text: string | RegExp, role: Role = 'button') => page.getByRole(role, { name: text }).last().click();
  return {
    page,
    faults,
    press,
    async choose(field: RegExp, option: string | RegExp) {
      await press(field);
      await press(option, 'radio');
    },
    /** Reads a message, or answers a question with yes. */
    async read(text: RegExp, answer = 'OK') {
      await page.getByText(text).waitFor();
      await press(answer);
      await page.getByText(text).waitFor({ state: 'hidden' });
    },
    lacks: async (text: string, role: Role = 'button') =>
      assert.equal(await page.getByRole(role, { name: text }).count(), 0),
    /** Takes all parts of a stage to the next. */
    async bringOn(stage: RegExp, deed: RegExp, answer = '') {
      await press(stage, 'tab');
      await press('Alle auswählen', 'checkbox');
      await press(deed);
      if (answer) await press(answer);
      await press('OK');
    },
  };
}

test('the workshop repairs two parts, one comes back from its check, and the quality manager closes the record', async () => {
  for (const account of app.standin.state.users) account.must_change_pw = false;
  const [quality, shop] = [await user('ingrid'), await user('jonas')];

  await quality.page.goto('/ncr?pid=7&new=1');
  await quality.page.getByLabel('Teil', { exact: true }).fill('wr-12');
  await quality.press(/^WR-12/);
  await quality.choose(/^Fehlerart/, /^Schweißnaht/);
  await quality.page.getByLabel('Beschreibung').fill('Poren in der Kehlnaht');
  await quality.choose(/^Schritte der Nacharbeit/, /^Schweißnaht/);
  await quality.choose(/^Bereich/, 'Werkstatt');
  await quality.press('Neue NCR');
  await quality.read(/ist angelegt\.$/);
  const ncr = await until(() => ncrs(app.standin.state, 7).find(({ descr }) => descr === 'Poren in der Kehlnaht'));

  await quality.press(/^Teile/, 'tab');
  await quality.press('Teile hinzufügen');
  await quality.page.getByLabel('Liste einfügen').fill('WR-13');
  await quality.press('Teile suchen');
  await quality.press(/^Teile hinzufügen · 1/);
  await quality.read(/^Hinzugefügte Teile/);
  await quality.press(/^Fotos/, 'tab');
  const chooser = quality.page.waitForEvent('filechooser');
  await quality.press('Aus Galerie');
  await (await chooser).setFiles('assets/icon.png');
  await quality.page.getByRole('tab', { name: /^Fotos.*1/ }).waitFor();
  await quality.press('Nacharbeit beginnen');
  await quality.read(/ist gespeichert\.$/);

  await shop.page.goto('/ncr?pid=7&area=shop');
  await shop.page.getByText(ncr.code).waitFor();
  await shop.press('Öffnen');
  await shop.bringOn(/^Festgestellt/, /^Weiter: Naht ausfugen/, 'Ja');
  await shop.bringOn(/^Naht ausfugen/, /^Weiter: Nachschweißen/);
  await shop.bringOn(/^Nachschweißen/, /^Zur Prüfung geben/);
  await shop.press(/^Zu prüfen/, 'tab');
  await shop.page.getByRole('button', { name: /^WR-13/ }).waitFor();
  await shop.lacks('Alle auswählen', 'checkbox');
  await shop.page.goto(`/ncr?pid=7&area=shop&open=${ncr.key}`);
  await shop.page.getByLabel('Was wurde gemacht?').fill('Ausgefugt und nachgeschweißt');
  await shop.press('Nacharbeit fertig');
  await shop.read(/fertig gemeldet, jetzt/);

  await quality.press('Teile prüfen');
  await quality.press(/^WR-13/);
  await quality.page.getByLabel('Notiz zur Prüfung').fill('Einbrand fehlt am Steg');
  await quality.press('Zurückweisen');
  await quality.read(/^Zurück zur Nacharbeit/);
  await quality.bringOn(/^Zu prüfen/, /^In Ordnung/, 'Ja');

  await shop.page.goto(`/ncr?pid=7&area=shop&ctl=${ncr.key}`);
  await shop.page.getByRole('button', { name: /^WR-13.*Zurückgewiesen/ }).waitFor();
  await shop.bringOn(/^Nachschweißen/, /^Zur Prüfung geben/);
  assert.equal(ncr.status, 'in_fix');

  await quality.page.reload();
  await quality.bringOn(/^Zu prüfen/, /^In Ordnung/, 'Ja');
  assert.equal(ncr.status, 'verified');
  await shop.page.goto(`/ncr?pid=7&area=shop&open=${ncr.key}`);
  await shop.page.getByText('2 von 2 Teilen in Ordnung').waitFor();
  await shop.lacks('Abschließen');

  await quality.page.goto(`/ncr?pid=7&open=${ncr.key}&step=in_fix`);
  await quality.page.getByLabel('Korrekturmaßnahme').fill('Naht erneuert');
  await quality.press(/Abschluss/);
  await quality.choose(/^Ursache/, 'Fertigung');
  await quality.press('Abschließen');
  await quality.read(/abschließen\?$/, 'Ja');
  await quality.read(/ist gespeichert\.$/);
  assert.equal(ncr.status, 'closed');
  assert.deepEqual([...quality.faults, ...shop.faults], []);
});

test('what was raised by mistake becomes void, with a reason', async () => {
  const quality = await user('ingrid');
  await quality.page.goto('/ncr?pid=7&open=fr:9102');
  await quality.press('Einstellungen');
  await quality.press('Ungültig');
  await quality.page.getByLabel('Warum ungültig?').fill('Doppelt erfasst');
  await quality.press(/ speichern$/);
  await quality.read(/für ungültig erklären/, 'Ja');
  await quality.read(/ist gespeichert\.$/);
  await quality.page.getByText('Ungültig: Doppelt erfasst').waitFor();
  await quality.lacks('Einstellungen');
  assert.deepEqual(quality.faults, []);
});
