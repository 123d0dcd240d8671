import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, startApp, userOf } from '../../../../e2e/app';
import { until } from '../../../../e2e/browser';
import { today } from '../../../../standin/days';
import { allPurchases } from '../../../../standin/purchasing/purchases';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

const TITLE = 'Kantenschutz';

test('the site asks for something, and gets it by way of the buyer and the project manager', async () => {
  const [site, buyer, manager] = [await userOf(app, 'emre'), await userOf(app, 'okan'), await userOf(app, 'markus')];

  await site.open(`/purchaserequest?pid=7&title=${TITLE}&need=${today()}`);
  await site.type('Menge', '5');
  await site.press('Anforderung senden');
  await site.reads('Gesendete Anforderungen: 1');
  const row = await until(() => allPurchases(app.standin.state).find(({ title }) => title === TITLE));
  const request = `/purchasedetail?pid=7&id=${row.id}`;

  await buyer.open(request);
  await buyer.press('Angebot eintragen');
  await buyer.type('Lieferant', 'Stahlhandel Oberpfalz GmbH');
  await buyer.type('Preis (€)', '1.200,50');
  await buyer.press('Angebot eintragen');
  await buyer.reads('Angebot gespeichert.');
  await buyer.press('Zur Freigabe');
  await buyer.reads('Zur Freigabe geschickt.');

  await manager.open(request);
  await manager.press('Freigeben');
  await manager.reads('Freigegeben. Der Einkauf kann bestellen.');

  await buyer.open(request);
  await buyer.press('Bestellen');
  await buyer.press(/^Liefertermin/);
  await buyer.press('Heute');
  await buyer.press('Ist bestellt');
  await buyer.reads('Bestellung gespeichert.');
  assert.equal(row.total, 1200.5);

  await site.open('/incomingmaterials?pid=7');
  await site.reads(TITLE);
  // Several orders are expected on site: the innermost box with both belongs to this one.
  const button = site.page.getByRole('button', { name: 'Annehmen', exact: true });
  const order = site.page.locator('div').filter({ hasText: TITLE }).filter({ has: button });
  const receive = order.last().locator(button);
  await receive.click();
  await site.type('Angekommen', '5');
  await receive.click();
  await until(() => row.st === 'recv');
  assert.deepEqual([...site.faults, ...buyer.faults, ...manager.faults], []);
});
