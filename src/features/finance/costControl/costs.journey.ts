import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, startApp, userOf } from '../../../../e2e/app';
import { costsOf } from '../../../../standin/finance/costs';
import { figure } from '../../../../standin/words';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

test('a cost that is entered shows in cost control, on the dashboard, in profit and loss and in the portfolio alike', async () => {
  const { faults, open, page, press, type, reads } = await userOf(app, 'selin');
  const total = () => `${figure('de', Math.round(costsOf(app.standin.state, 7).total))} €`;
  const before = total();

  await open('/maliyet?pid=7&hash=items');
  await press('Kosten erfassen');
  await type('Bezeichnung', 'Kranmiete');
  await type('Betrag (€)', '12.500');
  await press('Speichern');
  await reads('Gespeichert.');
  assert.notEqual(total(), before);
  await reads(total());

  await open('/project?pid=7');
  await reads(total());

  await open('/pnl?pid=7');
  await reads(total());

  await open('/management?tab=prj&co=tavik_de');
  await reads(total());
  await page.getByRole('tab', { name: 'Ergebnis' }).click();
  await reads(total());
  assert.deepEqual(faults, []);
});
