import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, startApp, userOf } from '../../../e2e/app';
import { until } from '../../../e2e/browser';
import { addMeeting } from '../../../standin/meetings/meetings';
import type { Account } from '../../../standin/state';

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

test('whoever comes back to a long list finds the meeting that he has opened', async () => {
  const { state } = app.standin;
  const markus = state.users.find(({ username }) => username === 'markus') as Account;
  for (let i = 0; i < 90; i++) addMeeting(state, markus, 12, { kind: 'weekly', date: '2026-03-02' });
  const { page, open, press } = await userOf(app, 'markus');
  await open('/meetings?pid=12&hash=toplantilar');
  const row = page.getByRole('link', { name: /^B-20 / });
  await page.getByRole('link', { name: /^B-9/ }).first().hover();
  while (!(await row.count())) {
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(50);
  }
  await row.click();
  await press('Alle Besprechungen');
  await row.waitFor();
  const isInSight = async () => {
    const { y, height } = (await row.boundingBox()) ?? { y: -1, height: 0 };
    return y > 0 && y + height < (page.viewportSize()?.height ?? 0);
  };
  while (!(await isInSight())) await page.waitForTimeout(100);
});
