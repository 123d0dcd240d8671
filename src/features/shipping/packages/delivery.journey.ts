import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, startApp, userOf } from '../../../../e2e/app';
import { until } from '../../../../e2e/browser';
import { purchases } from '../../../../standin/purchasing/purchases';
import { HALL } from '../../../../standin/sample/projects';
import { packagesOf } from '../../../../standin/shipping/packages';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

test('a truck is planned, packed, sent and received; what is missing of it is bought', async () => {
  const [planner, site] = [await userOf(app, 'markus'), await userOf(app, 'emre')];
  const packs = () => packagesOf(app.standin.state, HALL);

  await planner.open(`/shipping?pid=${HALL}`);
  const known = packs().map(({ id }) => id);
  await planner.press('Neuer Plan');
  await planner.press('Speichern');
  await planner.reads('Plan gespeichert.');
  await planner.button('Teile hinzufügen').last().click();
  await planner.page.getByRole('checkbox').last().click();
  await planner.press('Hinzufügen');
  await planner.press(/^Packstück L-\d+ anlegen$/);
  await planner.reads('Packstück angelegt.');
  const {
    id,
    no,
    units: [part],
  } = await until(() => packs().find(({ id }) => !known.includes(id)));
  assert.ok(part);
  const send = planner.button('Versenden').first();
  const isInView = async () => ((await send.boundingBox())?.y ?? Infinity) < (planner.page.viewportSize()?.height ?? 0);
  assert.equal(await isInView(), false);
  await planner.press(`${no} · Öffnen`);
  await until(isInView);
  await planner.button(`${no}: Ladeliste DE`).click();
  await planner.reads(`Ladeliste ${no}`);
  await planner.press('Schließen');
  await send.click();
  await planner.reads('Das Packstück ist unterwegs.');

  await site.open(`/shipping?pid=${HALL}&view=in`);
  await site.button('Annehmen').first().click();
  await site.page.getByLabel(`${part.label}: Angekommen`).fill(String(part.n - 1));
  await site.press('Annehmen');
  await site.reads('Angenommen. Was fehlt, ist gemeldet.');
  assert.equal(packs().find(pack => pack.id === id)?.units[0]?.got, part.n - 1);

  await site.open(`/purchase?pid=${HALL}`);
  await site.press(/^Fehlendes Material/);
  await site.reads(no);
  const requests = purchases(app.standin.state, HALL).length;
  const missing = site.page
    .locator('div')
    .filter({ hasText: no })
    .filter({ has: site.button('Anfordern') });
  await missing.last().locator(site.button('Anfordern')).click();
  await until(() => purchases(app.standin.state, HALL).length > requests);
  assert.deepEqual([...planner.faults, ...site.faults], []);
});
