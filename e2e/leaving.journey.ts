import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, signIn, startApp } from './app';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

test('a half-written text holds back a link and a reload of the page, and outlives the app', async () => {
  const phone = await app.openPhone({ locale: 'de-DE' });
  await signIn(phone, 'markus', { lang: 'de' });
  const { page, faults } = phone;
  const outlook = page.getByLabel(/^Ausblick/);
  const goHome = () => page.getByRole('tab', { name: 'Start' }).click();
  const answer = (name: string) => page.getByRole('alert').getByRole('button', { name }).click();

  await page.goto('/');
  await page.getByRole('button', { name: /^Menü öffnen/ }).click();
  await page.getByLabel('Im Menü suchen').fill('2417 fortschrittsbericht');
  await page.getByLabel('Im Menü suchen').press('Enter');
  await outlook.fill('Der Kran kommt');
  await goHome();
  await answer('Abbrechen');
  assert.equal(await outlook.inputValue(), 'Der Kran kommt');

  const asked = page.waitForEvent('dialog');
  await page.evaluate(() => void setTimeout(() => location.reload()));
  const dialog = await asked;
  assert.equal(dialog.type(), 'beforeunload');
  await dialog.dismiss();
  assert.equal(await outlook.inputValue(), 'Der Kran kommt');

  await goHome();
  await answer('Ja');
  await page.waitForURL(`${app.address}/`);

  await page.goto('/ilerleme?pid=7');
  await outlook.fill('Der Kran geht');
  // It is on the phone within a second.
  await page.waitForTimeout(3000);
  page.once('dialog', question => question.accept());
  await page.reload();
  await outlook.waitFor();
  assert.equal(await outlook.inputValue(), 'Der Kran geht');
  assert.deepEqual(faults, []);
});
