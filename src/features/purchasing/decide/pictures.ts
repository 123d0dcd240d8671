import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

const picture = (name: string, id: number, steps: (page: Page) => Promise<unknown>): Picture => ({
  name: `decide-${name}`,
  path: `/purchasedetail?pid=7&id=${id}`,
  user: 'okan',
  height: 1500,
  steps,
});

async function enterQuote(page: Page, supplier: string) {
  await press(page, called('p5.buy.quote_add'), -1);
  await page.getByLabel(called('p5.buy.c.sup')).fill(supplier);
}

export const pictures: Picture[] = [
  picture('quote', 432, async page => {
    await enterQuote(page, 'gmbh');
    await page.getByLabel(called('p5.buy.c.price', ' .€')).fill('1.234,5');
    await page.getByLabel(called('p5.buy.extra')).fill('Fracht');
  }),
  picture('rental', 429, async page => {
    await enterQuote(page, 'Bühnenverleih Donautal');
    await page.getByLabel(called('p5.buy.rent_price_pc', '')).fill('85');
  }),
  picture('supplier', 432, async page => {
    await enterQuote(page, 'Schraubenwerk Gessler');
    await page.getByLabel(called('p5.buy.c.price', ' .€')).fill('1200');
    await press(page, called('p5.buy.quote_add'), -1);
  }),
  picture('group', 430, page => press(page, called('p5.buy.q_multi'), -1)),
  picture('order', 433, page => press(page, called('p5.buy.order_h'), -1)),
  picture('correction', 413, async page => {
    await page.route('**/api/buy.php?a=order_edit*', route => route.fulfill({ status: 409, json: {} }));
    await press(page, called('p5.buy.edit_h'), -1);
    await page.getByLabel(called('p5.buy.edit_why')).fill('Lieferant hat verschoben');
    await press(page, called('p5.buy.edit_save'), -1);
  }),
];
