import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press, tall } from '../../../../e2e/steps';
import type { ShippingBoot } from '../records';

const path = '/shipping?pid=7';
const arriving = `${path}&view=in`;

const TAKE = called('p5.buy.recv_btn');
const OPEN = /(Öffnen|Aç|Open)$/;

async function openFirst(page: Page) {
  await tall(page, 2600);
  await press(page, OPEN);
}

/** Names as long as they get. */
async function withLongNames(page: Page) {
  await page.route('**/api/ship.php?a=boot*', async route => {
    const boot: ShippingBoot = await (await route.fetch()).json();
    const packs = boot.packs.map(pack => ({
      ...pack,
      no: `2417-Logistikzentrum-${pack.no}`,
      received_by: 'Dr.-Ing. Friederike von Hohenstein-Waldenburg',
      units: pack.units.map(unit => ({
        ...unit,
        label: `BT-Achse-12-Randträger-${unit.label}`,
        name: 'Geschweißter Kastenträger mit Kopfplatten, Achse 12 bis 14, Bühne +8,40',
      })),
    }));
    await route.fulfill({ json: { ...boot, packs } });
  });
  await page.reload();
}

export const pictures: Picture[] = [
  { name: 'packages-sent', record: /^(PL|L)-\d+/, path: `${path}&tab=sent` },
  { name: 'packages-open', path: `${path}&tab=sent`, steps: openFirst },
  { name: 'packages-missing', path: `${path}&tab=miss`, height: 2600 },
  { name: 'packages-log', path: `${path}&tab=log` },
  { name: 'packages-in', path: arriving, user: 'emre', entry: TAKE },
  { name: 'packages-got', path: `${arriving}&tab=got`, user: 'emre', steps: openFirst },
  {
    name: 'packages-receipt',
    path: arriving,
    user: 'emre',
    steps: page => press(page, TAKE),
  },
  {
    name: 'packages-long',
    path: `${arriving}&tab=got`,
    user: 'emre',
    async steps(page) {
      await withLongNames(page);
      await openFirst(page);
    },
  },
  {
    name: 'packages-receipt-long',
    path: arriving,
    user: 'emre',
    async steps(page) {
      await withLongNames(page);
      await press(page, TAKE);
    },
  },
];
