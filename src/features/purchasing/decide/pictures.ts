import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();

/** As much of the form as a picture can hold. */
const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 1500 });

const picture = (name: string, id: number, steps: (page: Page) => Promise<unknown>): Picture => ({
  name: `decide-${name}`,
  path: `/purchasedetail?pid=7&id=${id}`,
  user: 'okan',
  async steps(page) {
    await tall(page);
    await steps(page);
  },
});

async function enterQuote(page: Page, supplier: string) {
  await press(page, 'Angebot eintragen');
  await page.getByLabel('Lieferant').fill(supplier);
}

export const pictures: Picture[] = [
  picture('quote', 432, async page => {
    await enterQuote(page, 'gmbh');
    await page.getByLabel('Preis (€)').fill('1.234,5');
    await page.getByLabel('Nebenkosten (€)').fill('Fracht');
  }),
  picture('rental', 429, async page => {
    await enterQuote(page, 'Bühnenverleih Donautal');
    await page.getByLabel(/^Mietpreis/).fill('85');
  }),
  picture('supplier', 432, async page => {
    await enterQuote(page, 'Schraubenwerk Gessler');
    await page.getByLabel('Preis (€)').fill('1200');
    await press(page, 'Angebot eintragen');
  }),
  picture('group', 430, page => press(page, /^Angebot für 2/)),
  picture('order', 433, page => press(page, 'Bestellen')),
  picture('correction', 413, async page => {
    await page.route('**/api/buy.php?a=order_edit*', route => route.fulfill({ status: 409, json: {} }));
    await press(page, 'Bestellung berichtigen');
    await page.getByLabel('Grund der Änderung').fill('Lieferant hat verschoben');
    await press(page, 'Berichtigung speichern');
  }),
];
