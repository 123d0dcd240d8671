import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Browser } from 'playwright-core';
import { type App, startApp, userOf } from '../../../e2e/app';
import { openBrowser, until } from '../../../e2e/browser';
import { appBuild } from '../../../e2e/build';
import { messages } from '../../../standin/chat/messages';

let browser: Browser;
let app: App;
before(async () => {
  browser = await openBrowser('--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream');
  app = await startApp(appBuild(), browser);
});
after(async () => {
  await app.stop();
  await browser.close();
});

test('text, photo and voice without signal arrive once and in order, and hold up nothing else', async () => {
  const { state, received } = app.standin;
  const [markus, emre] = [await userOf(app, 'markus'), await userOf(app, 'emre')];
  const { page, press, type, reads, cutOff } = markus;
  const written = () => messages(state, 7).filter(({ id }) => id > 1000);
  const queued = async (text: string) => {
    await reads(text);
    await press('OK');
  };

  await emre.open('/chat?pid=7');
  await markus.open('/chat?pid=7');
  await reads('Sehr gut. Wer nimmt morgen früh an?');
  const chatIsBack = await cutOff('/api.php');

  await type('Nachricht schreiben …', 'Achse D steht');
  await press('Senden');
  await queued('Nachricht in Warteschlange');
  const chooser = page.waitForEvent('filechooser');
  await press('Foto');
  await (await chooser).setFiles('assets/icon.png');
  await press('Fotos senden');
  await queued('1 Foto in Warteschlange');
  await press('Sprachnachricht aufnehmen');
  await reads('Aufnahme läuft 0:02');
  await press('Senden');
  await queued('Nachricht in Warteschlange');

  await markus.open('/project?pid=7');
  await page.getByText('Notiz zu ST-8').first().click();
  await press('Notiz zum Teil');
  const partsAreBack = await cutOff('/api/part.php');
  await type('Text', 'Kopfplatte gerichtet');
  await press('Speichern');
  await page.getByText(/^4 Einträge warten/).waitFor();
  await partsAreBack();
  await press('Jetzt senden');
  await until(() => received.some(({ path, status }) => path.includes('a=comment') && status === 200));
  assert.deepEqual(written(), []);

  await chatIsBack();
  await page.getByText(/^3 Einträge warten/).waitFor();
  await press('Jetzt senden');
  await emre.reads('Achse D steht');
  await emre.page.getByRole('button', { name: 'Foto vergrößern' }).last().waitFor();
  await until(() => written().length === 3);
  const [text, photo, voice] = written();
  const { sec = 0, bytes } = voice?.sound ?? {};
  assert.deepEqual([text?.body, !!photo?.photo, sec >= 2], ['Achse D steht', true, true]);
  // What a phone can play: an MP4 file.
  assert.equal(bytes?.toString('latin1', 4, 8), 'ftyp');

  await emre.reads(`Sprachnachricht · ${sec} Sek.`);
  await emre.page.getByRole('button', { name: 'Sprachnachricht abspielen' }).first().click();
  await until(() => received.some(({ path, status }) => path.includes('field_audio_get') && status === 200));
  assert.equal(written().length, 3);
  assert.deepEqual([markus.faults, emre.faults], [[], []]);
});
