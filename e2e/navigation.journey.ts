import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, signIn, startApp } from './app';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

test('a project manager moves through two projects, and on in English', async () => {
  const phone = await app.openPhone({ locale: 'de-DE' });
  await signIn(phone, 'markus', { lang: 'de' });
  const { page, faults } = phone;
  const link = (name: string | RegExp) => page.getByRole('link', { name });
  // The page behind it has the same words.
  const menu = page.getByRole('dialog');
  const openMenu = () => page.getByRole('button', { name: /^Menü öffnen/ }).click();
  const at = (path: string) => page.waitForURL(address => address.href === app.address + path);

  await page.goto('/');
  await openMenu();
  await menu.getByRole('link', { name: /^2417 · .* Halle 3$/ }).click();
  await at('/project?pid=7');
  await link(/^2417$/).waitFor();

  await openMenu();
  await menu.getByRole('button', { name: 'Qualität' }).click();
  await menu.getByRole('link', { name: /^Prüfungen/ }).click();
  await at('/inspections?pid=7');

  // The pages of one menu row are tabs of each other: "back" leaves them all.
  await page.getByRole('tab', { name: 'Prüfplan' }).click();
  await at('/pruefplan?pid=7');
  await page.getByRole('tab', { name: 'Losprüfung' }).click();
  await at('/lotinsp?pid=7');
  await page.getByRole('tab', { name: 'Losprüfung', selected: true }).waitFor();
  await page.goBack();
  await at('/project?pid=7');

  await openMenu();
  await menu.getByRole('button', { name: /^Hauptmenü/ }).click();
  await menu.getByLabel('Im Menü suchen').fill('sisli ncr');
  await menu.getByLabel('Im Menü suchen').press('Enter');
  await at('/ncr?pid=12');
  await link(/^2503$/).waitFor();

  await openMenu();
  await menu.getByRole('radio', { name: 'English' }).click();
  await page.getByRole('tab', { name: 'Tasks' }).waitFor();
  await at('/ncr?pid=12');
  await page
    .getByRole('navigation')
    .getByRole('link', { name: /^2503 / })
    .click();
  await at('/project?pid=12');
  await page.goBack();
  await at('/ncr?pid=12');
  await page.getByRole('tab', { name: 'Home' }).click();
  await at('/');
  assert.deepEqual(faults, []);
});
