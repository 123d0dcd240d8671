import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, startApp, userOf } from '../../../../e2e/app';
import { until } from '../../../../e2e/browser';
import { allSeries } from '../../../../standin/serial/series';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

test('a site asks for stock, the workshop plans, packs and sends it, and the site counts what arrives', async () => {
  const [site, shop] = [await userOf(app, 'emre'), await userOf(app, 'jonas')];
  const series = allSeries(app.standin.state).find(({ id }) => id === 31);
  const stock = () => series?.products[0]?.stock ?? 0;
  const before = stock();

  await site.open('/stdreq?pid=7');
  await site.press('Vom Lager anfordern');
  await site.type('GP-1100 · Menge', '24');
  await site.press(/^Gebraucht bis/);
  await site.press('Heute');
  await site.press('Anforderung senden');
  await site.reads('Die Anforderung ist bei der Werkstatt.');
  const request = await until(() => series?.requests.find(({ lines }) => lines[0]?.qty === 24));

  await shop.open('/serial?id=31&v=req');
  await shop.press(new RegExp(`^${request.no}`));
  await shop.press(/^Fertig am/);
  await shop.press('Heute');
  await shop.press('Termin zusagen');
  await shop.reads('Der Termin ist gemeldet.');
  await shop.press('Verpacken');
  await until(() => request.st === 'hazir');
  assert.equal(stock(), before - 24);
  await shop.press('Ist unterwegs');
  await shop.reads('Als unterwegs gemeldet.');

  await site.open(`/stdreq?pid=7&r=${request.id}`);
  await site.press('Annehmen');
  await site.type('GP-1100: Angekommen', '22');
  await site.press('Speichern');
  await site.reads('22 von 24 Stk. da');

  await shop.page.reload();
  await shop.press('Erledigt');
  await shop.press(new RegExp(`^${request.no}`));
  await shop.reads('22 von 24 Stk. da');
  assert.equal(stock(), before - 24);
  assert.deepEqual([...site.faults, ...shop.faults], []);
});
