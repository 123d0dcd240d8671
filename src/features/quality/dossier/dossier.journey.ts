import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, signIn, startApp } from '../../../../e2e/app';
import { until } from '../../../../e2e/browser';
import { clientDocs } from '../../../../standin/clientDocs/docs';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

test('the customer finds the dossier that was handed over, with its photos', async () => {
  const { state } = app.standin;
  const phone = await app.openPhone({ locale: 'de-DE' });
  await signIn(phone, 'ingrid', { lang: 'de' });
  const { page, faults } = phone;
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();

  await page.goto('/qualitydoc?pid=7');
  await page
    .getByText(/^D-\d+/)
    .last()
    .scrollIntoViewIfNeeded();
  await page.getByRole('button', { name: 'Foto', exact: true }).last().click();
  await page.waitForURL(/\/doc\?/);
  await page.getByRole('img').last().waitFor();

  await page.goto('/qualdossier?pid=7');
  await page.getByRole('checkbox', { name: /^An den Kunden übergeben/ }).click();
  await press('Trotzdem übergeben');
  const { id } = await until(() => clientDocs(state, 7)[0]);
  await page.goto(`/client_doc.php?pid=7&id=${id}`);
  const photos = page.locator('img');
  const widths = await photos.evaluateAll(all => all.map(photo => (photo as HTMLImageElement).naturalWidth));
  assert(widths.length > 50 && widths.every(Boolean));
  assert.deepEqual(faults, []);
});
