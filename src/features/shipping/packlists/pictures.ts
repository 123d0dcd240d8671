import type { Page } from 'playwright-core';
import type { SteelBaseReply } from '@/steel/records';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { tall } from '../../../../e2e/steps';

const path = '/shipping?pid=7&tab=pack';

const LOADING = 'L-09';

async function open(page: Page, no: string) {
  await tall(page, 1500);
  const card = page.getByRole('button', { name: no }).first();
  await card.click();
  await card.evaluate(element => element.scrollIntoView());
}

/** Names as long as they get. */
async function withLongNames(page: Page) {
  await page.route('**/api.php?action=steel_get_all*', async route => {
    const reply: SteelBaseReply = await (await route.fetch()).json();
    const packlists = reply.packlists?.map(list => ({
      ...list,
      no: `2417-Logistikzentrum-${list.no}`,
      name: 'Geschweißte Kastenträger mit Kopfplatten, Achse 12 bis 14, Bühne +8,40',
      truck: 'R-TK 2417 mit Auflieger R-TK 2418',
      received_by: list.received_by && 'Dr.-Ing. Friederike von Hohenstein-Waldenburg',
    }));
    const long = <T extends object>(record: T) => ({
      ...record,
      name: 'Kranbahnträger mit Konsolen und Aussteifungen',
      description: 'Kranbahnträger mit Konsolen und Aussteifungen',
    });
    const [positions, groups] = [reply.positions?.map(long), reply.groups?.map(long)];
    await route.fulfill({ json: { ...reply, packlists, positions, groups } });
  });
  await page.reload();
}

export const pictures: Picture[] = [
  { name: 'packlists', record: /^(PL|L)-\d+/, path, height: 2800 },
  { name: 'packlists-loading', path, steps: page => open(page, LOADING) },
  { name: 'packlists-received', path, steps: page => open(page, 'L-07') },
  {
    name: 'packlists-long',
    path,
    async steps(page) {
      await withLongNames(page);
      await open(page, '2417-Logistikzentrum-L-07');
    },
  },
  {
    name: 'packlists-receipt',
    path,
    user: 'emre',
    async steps(page) {
      await open(page, 'L-08');
      await page
        .getByRole('button', { name: called('Teslim al') })
        .last()
        .click();
      await page
        .getByRole('button', { name: called('Eksik') })
        .first()
        .click();
    },
  },
  {
    name: 'packlists-note',
    path,
    user: 'emre',
    steps: page => page.getByRole('button', { name: called('İrsaliye gir') }).click(),
  },
];
