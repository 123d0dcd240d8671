import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { PASSWORD } from '../standin/users/sample';
import { type App, signIn, startApp } from './app';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

test('a German project manager signs in, and the app remembers him', async () => {
  const { page, faults } = await app.openPhone({ locale: 'de-DE' });
  await page.goto('/');
  await page.getByLabel('Benutzername').fill(' markus ');
  await page.getByLabel('Passwort', { exact: true }).fill('falsch');
  await page.getByRole('button', { name: 'Anmelden' }).click();
  await page.getByText('Benutzername oder Passwort falsch.').waitFor();

  // What he typed is still there.
  assert.equal(await page.getByLabel('Benutzername').inputValue(), ' markus ');
  await page.getByLabel('Passwort', { exact: true }).fill(PASSWORD);
  await page.getByLabel('Passwort', { exact: true }).press('Enter');
  await page.getByRole('tab', { name: 'Start' }).waitFor();

  await page.reload();
  await page.getByRole('tab', { name: 'Start' }).waitFor();
  assert.deepEqual(faults, []);
});

test('a first sign-in asks for an own password before anything else', async () => {
  const { page, faults } = await app.openPhone({ locale: 'de-DE' });
  await page.goto('/ncr?pid=7');
  await page.getByLabel('Benutzername').fill('jonas');
  await page.getByLabel('Passwort', { exact: true }).fill(PASSWORD);
  await page.getByRole('button', { name: 'Anmelden' }).click();

  const fields = page.locator('input[type=password]');
  await fields.nth(2).waitFor();
  await fields.nth(0).fill(PASSWORD);
  await fields.nth(1).fill('Neuer-Stahl-2031');
  await fields.nth(2).fill('Neuer-Stahl-2032');
  const button = page.getByRole('button', { name: /Passwort/ });
  await button.click();
  await page.locator('[aria-live=polite]', { hasText: /\w/ }).waitFor();
  await fields.nth(2).fill('Neuer-Stahl-2031');
  await button.click();
  // Whichever screen follows, the password is done with.
  await fields.first().waitFor({ state: 'detached' });
  assert.deepEqual(faults, []);
});

test('a dead connection at the start can be retried, and a sign-out without one still counts', async () => {
  const phone = await app.openPhone();
  const { page, context } = phone;
  await signIn(phone, 'markus');
  app.standin.fail('/api/app.php?a=me', 'lostRequest');
  await page.goto('/');
  await page.getByText('Sunucuya ulaşılamadı').waitFor();
  await page.getByRole('button', { name: 'Tekrar dene' }).click();
  await page.getByRole('tab', { name: 'Giriş' }).waitFor();

  await context.setOffline(true);
  await page.getByRole('button', { name: 'Menü', exact: true }).click();
  await page.getByRole('link', { name: 'Çıkış' }).click();
  await page.getByRole('button', { name: 'Çıkış' }).click();
  await page.getByLabel('Kullanıcı adı').waitFor();

  // The browser still holds the old session: the app must not open it again.
  await context.setOffline(false);
  await page.reload();
  await page.getByLabel('Kullanıcı adı').waitFor();
});
