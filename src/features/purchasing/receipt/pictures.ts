import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';
import type { IncomingList } from './records';

const path = '/incomingmaterials?pid=7';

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
        lines: order.lines.map(line => ({
          ...line,
          id: 1000 * i + line.id,
          by: 'Dr.-Ing. Friederike von Hohenstein-Waldenburg',
        })),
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
  { name: 'receipt-all', path, user: 'selin', height: 3200 },
  {
    name: 'receipt-form',
    path,
    height: 3200,
    steps: page => press(page, TAKE),
  },
  {
    name: 'receipt-files',
    path,
    height: 3200,
    async steps(page) {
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
    height: 3200,
    async steps(page) {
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
  {
    // The next order is counted while another one waits for a line.
    name: 'receipt-waiting',
    path,
    user: 'selin',
    height: 3200,
    async steps(page) {
      await press(page, TAKE);
      await page.route('**/api/buy.php*', route => route.abort());
      await press(page, TAKE);
      await press(page, TAKE, 1);
    },
  },
  { name: 'receipt-many', path, steps: many },
  { name: 'receipt-site', path, user: 'emre', height: 3200, entry: TAKE },
  { name: 'receipt-return', path, user: 'emre', steps: page => press(page, called('p5.buy.rent_ret_btn')) },
  { name: 'receipt-series', path: '/incomingmaterials?serial=31', user: 'selin' },
];
