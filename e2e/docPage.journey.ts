import assert from 'node:assert/strict';
import test, { after, before } from 'node:test';
import { type App, startApp, userOf } from './app';
import { until } from './browser';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

const SUMMARY = '/proje_ozeti.php?pid=7&pdf=1&lang=de';

test('a phone’s browser shares a document as a PDF, at a tap of its own', async () => {
  const { page, context, button, open, faults } = await userOf(app, 'markus');
  const shared: string[] = [];
  await context.exposeFunction('onShare', (file: string) => shared.push(file));
  // As a phone does: only right after a tap.
  await context.addInitScript(`Object.assign(navigator, {
    canShare: () => true,
    async share({ files: [file] }) {
      if (!navigator.userActivation.isActive) throw new DOMException('', 'NotAllowedError');
      onShare(file.name + ' ' + (await file.slice(0, 5).text()));
    },
  })`);
  await open(SUMMARY);
  await button('PDF herunterladen / teilen').click();
  // He taps again while it is being made.
  await button('PDF wird erstellt …').click();
  await button('PDF bereit: teilen').click();
  assert.equal(await until(() => shared.shift()), 'Kurzfassung.pdf %PDF-');

  // The same PDF again, and another one after a change of the page.
  await button('PDF herunterladen / teilen').click();
  assert.ok(await until(() => shared.shift()));
  await page.evaluate(() => document.querySelector('h1')?.append(' neu'));
  await button('PDF herunterladen / teilen').click();
  await button('PDF wird erstellt …').waitFor();
  assert.deepEqual(faults, []);
});

test('in the app the same page has the bar of documents made in the app', async () => {
  const { page, button, open, faults } = await userOf(app, 'markus');
  await open(`/web?pid=7&href=${encodeURIComponent(SUMMARY)}`);
  const web = page.frameLocator('iframe[title=web]');
  await button('Drucken').click();
  await page.frameLocator('iframe[srcdoc]').getByText('Projektleiter').waitFor({ state: 'attached' });
  assert.equal(await web.getByRole('button').count(), 0);

  // A document that a page would show over itself goes the same way.
  await open(`/web?pid=7&href=${encodeURIComponent('/abnahme.php?pid=7')}`);
  await web.getByText('Schraube nachziehen').waitFor();
  await web.getByRole('button', { name: 'Protokoll ansehen' }).click();
  await page.getByRole('alert').getByText('Abnahme').waitFor();
  assert.equal(await web.locator('#tkdocOv').count(), 0);
  assert.deepEqual(faults, []);
});

test('a page shows a document over itself and gives it to the customer, with its pictures', async () => {
  const { page, context, press, reads, open, faults } = await userOf(app, 'markus');
  await open('/abnahme.php?pid=7');
  await reads('Schraube nachziehen');
  await press('Protokoll ansehen');
  const over = page.locator('#tkdocOv');
  await over.frameLocator('iframe').getByText('Schraube nachziehen').waitFor();
  const scrolling = () => page.evaluate(() => document.documentElement.style.overflow);
  assert.equal(await scrolling(), 'hidden');
  await over.getByRole('button', { name: 'Schließen' }).click();
  assert.deepEqual([await over.count(), await scrolling()], [0, '']);

  await press('Ins Kundenportal stellen');
  await reads('✓');
  await open('/client.php?pid=7&preview=1');
  const refused: string[] = [];
  page.on('console', message => refused.push(message.text()));
  await page.getByText('Abnahmeprotokoll').click();
  await reads('Schraube nachziehen');
  assert.equal(await page.locator('.tkdoc p img').evaluate(photo => (photo as HTMLImageElement).naturalWidth), 640);

  // What somebody else has published can't run.
  const doc = { title: 'Fremd', html: '<img src="x" onerror="document.title = 1"><script>document.title = 2</script>' };
  await context.request.post('/api/client_docs.php?a=publish&pid=7', { data: { kind: 'a', ref: 'a', label: '', doc } });
  await open('/client_doc.php?pid=7&id=2');
  await reads('Fremd');
  assert.equal(await page.title(), 'Fremd');
  assert.ok(refused.some(text => text.includes('Content Security Policy')));
  assert.deepEqual(
    faults.filter(text => !text.includes('Content Security Policy')),
    [],
  );
});
