import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import type { IncomingList } from './records';

const path = '/incomingmaterials?pid=7';

const press = (page: Page, name: RegExp, place = 0) => page.getByRole('button', { name }).nth(place).click();
const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 3200 });

/** Hundreds of orders, with names as long as they get. */
async function many(page: Page) {
  await page.route('**/api/buy.php?a=list*', async route => {
    const list: IncomingList = await (await route.fetch()).json();
    const orders = Array.from({ length: 100 }, (_, i) =>
      list.orders.map(order => ({
        ...order,
        key: `${i} ${order.key}`,
        no: `2417-Stahlbau-Nachbestellung-${i}-${order.no}`,
        supplier: 'Stahlhandelsgesellschaft Oberpfalz-Niederbayern mbH & Co. KG',
        dest: 'other' as const,
        dest_text: 'Verzinkerei Straubing-Sand, Tor 4, Europaring 12, 94315 Straubing',
        lines: order.lines.map(line => ({ ...line, by: 'Dr.-Ing. Friederike von Hohenstein-Waldenburg' })),
      })),
    ).flat();
    await route.fulfill({ json: { ...list, area: 'shop', orders } });
  });
  await page.reload();
  await press(page, TAKE, 2);
}

const TAKE = called('p5.buy.recv_btn');

export const pictures: Picture[] = [
  { name: 'receipt', path },
  { name: 'receipt-all', path, user: 'selin', steps: tall },
  {
    name: 'receipt-form',
    path,
    async steps(page) {
      await tall(page);
      await press(page, TAKE);
    },
  },
  {
    name: 'receipt-files',
    path,
    async steps(page) {
      await tall(page);
      await press(page, TAKE);
      const chosen = page.waitForEvent('filechooser');
      await press(page, called('Dosya seç'));
      const name = 'Abnahmeprüfzeugnis 3.1 nach EN 10204, Schmelze 51 902, Blech 20 mm.pdf';
      await (await chosen).setFiles({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });
      await page.getByLabel(called('p5.recv.came')).fill('99');
      await press(page, TAKE);
    },
  },
  {
    // A colleague has booked the line meanwhile.
    name: 'receipt-booked',
    path,
    user: 'selin',
    async steps(page) {
      await tall(page);
      await press(page, TAKE);
      await page.getByLabel(called('p5.buy.heat')).fill('51 903');
      await page.route('**/api/buy.php?a=list*', async route => {
        const list: IncomingList = await (await route.fetch()).json();
        for (const line of list.orders.flatMap(({ lines }) => lines)) if (line.id === 413) line.status = 'delivered';
        await route.fulfill({ json: list });
      });
      await press(page, TAKE);
    },
  },
  { name: 'receipt-many', path, steps: many },
  { name: 'receipt-site', path, user: 'emre', steps: tall },
  { name: 'receipt-return', path, user: 'emre', steps: page => press(page, called('p5.buy.rent_ret_btn')) },
  { name: 'receipt-series', path: '/incomingmaterials?serial=31', user: 'selin' },
];
