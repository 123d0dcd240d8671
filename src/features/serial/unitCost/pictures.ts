/*
 * Lists the pages of the unit costs that pictures are taken of, some after steps on the page. Two
 * helpers prepare what the stored data doesn't offer: a reply with many products and years, and a
 * series without any work.
 */
import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press, tall } from '../../../../e2e/steps';
import type { Periods, SerialProduct } from '../base/records';

/** Each product six times over, and each year three times. */
async function grow(page: Page) {
  const copies = [1, 2, 3, 4, 5, 6];
  // "2030-W05" becomes the same week of 2030, 2029 and 2028.
  const years = (key: string) => [0, 1, 2].map(ago => `${Number(key.slice(0, 4)) - ago}${key.slice(4)}`);
  const grown = (periods: Periods) =>
    Object.entries(periods).flatMap(([key, period]) => {
      // Id and copy are joined as text, so copy 2 of product 31 is 312. The hours grow faster than
      // the quantity: copy 6 takes 6 ** 0.2, about 1.43 times, as long for a unit, so that the
      // copies differ in cost.
      const cells = Object.entries(period).flatMap(([id, { n, h }]) =>
        copies.map(copy => [`${id}${copy}`, { n: Number(n) * copy, h: Number(h) * copy ** 1.2 }]),
      );
      return years(key).map(year => [year, Object.fromEntries(cells)]);
    });
  // Changes the reply on its way to the page; what the server has stored stays as it is.
  await page.route(/serial\.php\?a=boot/, async route => {
    const response = await route.fetch();
    const boot = await response.json();
    // The ids must be built just as in the cells above, or the copies would have no history.
    boot.products = boot.products.flatMap((product: SerialProduct) =>
      copies.map(copy => ({ ...product, id: Number(`${product.id}${copy}`), code: `${product.code}-${copy}` })),
    );
    // Years that overlap give the same key more than once; the last one wins.
    boot.hist = { w: Object.fromEntries(grown(boot.hist.w)), m: Object.fromEntries(grown(boot.hist.m)) };
    await route.fulfill({ response, json: boot });
  });
  // The page has already loaded its data, so the route only takes effect with a new request.
  await page.reload();
  // This code exists only in the changed reply, so its sight proves that the copies have arrived.
  await page.getByText('GP-1100-6').first().waitFor();
}

/** Goes to a series that was opened a moment ago. */
async function goToNew(page: Page) {
  // Sent from within the page, so that the request goes out with the cookies of its user.
  const id = await page.evaluate(async () => {
    const body = JSON.stringify({ number: '', name: 'Dachhaken', location: 'gebze', description: '' });
    return (await (await fetch('/api/serial.php?a=create', { method: 'POST', body })).json()).id;
  });
  // The id is known only now, which is why the picture's own path is just the start.
  await page.goto(`/serial?id=${id}&v=cost`);
  await page.getByText('Dachhaken').first().waitFor();
}

export const pictures: Picture[] = [
  { name: 'series-costs', path: '/serial?id=31&v=cost', user: 'selin', height: 4300 },
  { name: 'series-costs-other', path: '/serial?id=32&v=cost', user: 'selin', height: 3600 },
  { name: 'series-costs-closed', path: '/serial?id=33&v=cost', user: 'selin', height: 2600 },
  { name: 'series-costs-new', path: '/serial', user: 'selin', steps: goToNew },
  {
    name: 'series-costs-months',
    path: '/serial?id=31&v=cost',
    user: 'selin',
    height: 4600,
    steps: async page => {
      await press(page, called('p5.ser.month'));
      await press(page, 'GP-1100 Gel');
    },
  },
  {
    name: 'series-costs-many',
    path: '/serial?id=31&v=cost',
    user: 'selin',
    // Growing reloads the page and so comes before the choices. The radio is the second one, as
    // `nth` counts from 0.
    steps: async page => {
      await grow(page);
      await tall(page, 5200);
      await press(page, called('day.year', ': '));
      await page.getByRole('radio').nth(1).click();
    },
  },
  { name: 'series-report', path: '/seri_rapor.php?id=31', user: 'selin' },
];
