import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, signIn, startApp } from '../../../../e2e/app';
import { until } from '../../../../e2e/browser';
import { days } from '../../../../standin/daily/days';
import { today } from '../../../../standin/days';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

test('a day is booked without signal, left, changed, outlives a restart and is put together with another entry', async () => {
  const phone = await app.openPhone({ locale: 'de-DE' });
  await signIn(phone, 'emre', { lang: 'de' });
  const { page, faults, cutOff } = phone;
  const press = (name: string | RegExp) => page.getByRole('button', { name }).last().click();
  const note = page.getByLabel('Notiz zum Tag');
  const footer = page.getByText(/^\d+\sPers\.\s·/).last();
  const stored = () => days(app.standin.state, 7).find(day => day.work_date === today() && day.area === 'site');
  const open = () => page.goto(`/daily?pid=7&hash=kayit/${today()}/site`);
  async function save() {
    await press('Tag speichern');
    await press('Trotzdem speichern');
    await page.getByText('Keine Verbindung — Eintrag').waitFor();
  }

  await open();
  await note.waitFor();
  const reconnect = await cutOff('/api/daily.php');
  await press('Alle da');
  await note.fill('Kran ab 10 Uhr');
  await save();
  const booked = await footer.textContent();

  await page.getByRole('tab', { name: 'Start' }).click();
  await page.goBack();
  await note.waitFor();
  assert.equal(await footer.textContent(), booked);
  await note.fill('Kran ab 10 Uhr, dann Regen');
  await save();

  await open();
  await note.waitFor();
  assert.equal(await note.inputValue(), 'Kran ab 10 Uhr, dann Regen');
  assert.equal(await footer.textContent(), booked);
  assert.equal(stored(), undefined);

  // Someone else is faster.
  const other = await app.openPhone();
  await signIn(other, 'markus');
  const entry = {
    date: today(),
    area: 'site',
    site: '',
    sub: '',
    items: [],
    alloc: [],
    work: { w110: 5 },
    note: 'Abnahme',
  };
  await other.context.request.post('/api/daily.php?a=save&pid=7', { data: { ...entry, base_saved_at: '' } });
  await reconnect();
  await press('Jetzt senden');
  await press('Zusammenführen');
  await press('Tag speichern');
  await press('Trotzdem speichern');
  await until(() => stored()?.saved_by === 'Emre Çağlayan');
  assert.equal(stored()?.note, 'Abnahme\nKran ab 10 Uhr, dann Regen');
  assert.equal(stored()?.worker_hours.w110, 5);
  await page.getByText(/gesendet|wartet/).waitFor({ state: 'hidden' });
  assert.deepEqual(faults, []);
});
