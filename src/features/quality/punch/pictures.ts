import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';
import type { PunchSet } from './records';

const path = '/restpunkte?pid=7';

const row = (text: string) => (page: Page) => page.getByText(text).first().click();
const ACCEPTANCE = called('rpk.abn');

/** The same points so many times over. */
const many = (times: number) => async (page: Page) => {
  await page.route('**/api/restpunkte.php?a=get*', async route => {
    const set: PunchSet = await (await route.fetch()).json();
    const rows = Array.from({ length: times }, (_, i) =>
      set.rows.map(each => ({ ...each, key: `${i} ${each.key}`, no: `${i}${each.no}` })),
    ).flat();
    await route.fulfill({ json: { ...set, rows } });
  });
  await page.reload();
};

export const pictures: Picture[] = [
  { name: 'punch', record: /^Montagestöße/, path },
  { name: 'punch-readonly', path, user: 'okan' },
  { name: 'punch-plain', path: '/restpunkte?pid=15', user: 'selin' },
  { name: 'punch-all', path, user: 'ingrid', steps: page => press(page, called('common.all', '\\s+\\d+$')) },
  { name: 'punch-many', path, steps: many(25) },
  { name: 'punch-new', path: `${path}&new=1`, height: 1800 },
  {
    name: 'punch-edit',
    path,
    height: 1800,
    steps: row('Geländerpfosten'),
  },
  {
    name: 'punch-part',
    path: `${path}&new=1`,
    steps: page => press(page, called('rpk.part', ': ')),
  },
  {
    name: 'punch-done',
    path,
    steps: page =>
      page
        .getByRole('checkbox', { name: called('rpk.done_btn') })
        .first()
        .click(),
  },
  {
    name: 'punch-reopen',
    path,
    async steps(page) {
      await press(page, called('common.all', '\\s+\\d+$'));
      await page.getByRole('checkbox', { checked: true }).first().click();
    },
  },
  { name: 'punch-defect', path, user: 'ingrid', steps: row('14 mm aus dem Lot') },
  { name: 'punch-detail', path, user: 'okan', steps: row('Geländerpfosten') },
  {
    name: 'punch-acceptance',
    path,
    height: 1800,
    steps: page => press(page, ACCEPTANCE),
  },
  {
    name: 'punch-acceptance-page',
    path,
    async steps(page) {
      await press(page, ACCEPTANCE);
      await press(page, /^PDF$/);
    },
  },
];
