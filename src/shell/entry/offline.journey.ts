import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Browser } from 'playwright-core';
import { type App, startApp, userOf } from '../../../e2e/app';
import { openBrowser, until } from '../../../e2e/browser';
import { appBuild } from '../../../e2e/build';
import { messages } from '../../../standin/chat/messages';
import { notices } from '../../../standin/claims/notices';

let browser: Browser;
let app: App;
before(async () => {
  browser = await openBrowser();
  app = await startApp(appBuild(), browser);
});
after(async () => {
  await app.stop();
  await browser.close();
});

const isServer = ({ pathname }: URL) => pathname.endsWith('.php');

test('a day without a line: the app was closed, and goes on by itself in the evening with all that waits', async () => {
  const { context, page, open, press, type, reads, faults } = await userOf(app, 'emre');
  await open('/chat?pid=7');
  await reads('Sehr gut. Wer nimmt morgen früh an?');

  await context.route(isServer, route => route.abort());
  await type('Nachricht schreiben …', 'Achse D steht');
  await press('Senden');
  await press('OK');
  await reads('wartet');

  await page.reload();
  await reads('Server nicht erreichbar');
  await page.getByText(/^1 Eintrag wartet auf diesem Telefon/).waitFor();
  await press('Abmelden');
  await press('Abbrechen');

  await context.unroute(isServer);
  // He takes the phone out of his pocket.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await reads('Sehr gut. Wer nimmt morgen früh an?');
  await until(() => messages(app.standin.state, 7).some(({ body }) => body === 'Achse D steht'));
  await reads('Achse D steht');
  assert.equal(messages(app.standin.state, 7).filter(({ body }) => body === 'Achse D steht').length, 1);
  assert.deepEqual(faults, []);
});

test('two new records, one after the other without a line, wait through a restart and go out once each', async () => {
  const { context, page, open, press, type, reads, button, faults } = await userOf(app, 'emre');
  const texts = ['Kran steht', 'Zufahrt gesperrt'];
  const sent = () => notices(app.standin.state, 7).flatMap(({ description }) => texts.filter(t => t === description));
  await open('/engel?pid=7&area=site');
  await button('Behinderung melden').waitFor();
  await context.route(isServer, route => route.abort());
  for (const text of texts) {
    await press('Behinderung melden');
    assert.equal(await page.getByLabel('Was ist passiert *', { exact: true }).inputValue(), '');
    await type('Was ist passiert *', text);
    await press('Melden');
    await reads('Keine Verbindung — Internetverbindung prüfen.');
    await press('Schließen');
    await press('Später senden');
  }
  await reads('2 Einträge warten auf Versand');
  // The phone notes what was typed a moment later.
  await page.waitForTimeout(1_500);

  await page.reload();
  await reads('Server nicht erreichbar');
  await context.unroute(isServer);
  await press('Erneut versuchen');
  for (const text of texts.toReversed()) {
    await press('Ansehen');
    await press('Seite öffnen');
    assert.equal(await page.getByLabel('Was ist passiert *', { exact: true }).inputValue(), text);
    await press('Melden');
    await reads(' ist gemeldet');
  }
  // The words about the first one may still stand there.
  await until(() => sent().length === texts.length);
  await page.getByText('auf Versand').waitFor({ state: 'detached' });
  assert.deepEqual(sent().sort(), texts);
  assert.deepEqual(faults, []);
});
