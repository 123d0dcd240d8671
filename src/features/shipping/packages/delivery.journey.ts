import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type App, signIn, startApp } from '../../../../e2e/app';
import { until } from '../../../../e2e/browser';
import { purchases } from '../../../../standin/purchasing/purchases';
import { HALL } from '../../../../standin/sample/projects';
import { packagesOf } from '../../../../standin/shipping/packages';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.stop());

/** Somebody at his own phone. */
async function user(name: string) {
  const phone = await app.openPhone({ locale: 'de-DE' });
  await signIn(phone, name, { lang: 'de' });
  const { page, faults } = phone;
  const button = (text: string | RegExp) => page.getByRole('button', { name: text, exact: true });
  return {
    page,
    faults,
    open: (path: string) => page.goto(path),
    button,
    /** The one in front. */
    press: (text: string | RegExp) => button(text).last().click(),
    reads: (text: string) => page.getByText(text).last().waitFor(),
  };
}

test('a truck is packed, sent and received; what is missing of it is bought', async () => {
  for (const account of app.standin.state.users) account.must_change_pw = false;
  const [planner, site] = [await user('markus'), await user('emre')];
  const packs = () => packagesOf(app.standin.state, HALL);

  await planner.open(`/shipping?pid=${HALL}`);
  const known = packs().map(({ id }) => id);
  await planner
    .button(/^Paket L-\d+ packen$/)
    .first()
    .click();
  await planner.reads('Paket angelegt.');
  const {
    id,
    no,
    units: [part],
  } = await until(() => packs().find(({ id }) => !known.includes(id)));
  assert.ok(part);
  await planner.button(`${no}: Ladeliste DE`).click();
  await planner.reads(`Ladeliste ${no}`);
  await planner.press('Schließen');
  await planner.button('Versenden').first().click();
  await planner.reads('Das Paket ist unterwegs.');

  await site.open(`/shipping?pid=${HALL}&view=in`);
  await site.button('Annehmen').first().click();
  await site.page.getByLabel(`${part.label}: Angekommen`).fill(String(part.n - 1));
  await site.press('Annehmen');
  await site.reads('Angenommen. Was fehlt, ist gemeldet.');
  assert.equal(packs().find(pack => pack.id === id)?.units[0]?.got, part.n - 1);

  await site.open(`/purchase?pid=${HALL}`);
  await site.reads(`${no}: eksik geldi`);
  const requests = purchases(app.standin.state, HALL).length;
  const missing = site.page
    .locator('div')
    .filter({ hasText: `${no}: eksik geldi` })
    .filter({ has: site.button('Anfordern') });
  await missing.last().locator(site.button('Anfordern')).click();
  await until(() => purchases(app.standin.state, HALL).length > requests);
  assert.deepEqual([...planner.faults, ...site.faults], []);
});
