import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';
import type { InspectionList } from '../records';

const path = '/inspections?pid=7';

const select = async (page: Page) => {
  const boxes = page.getByRole('checkbox', { name: /^D-/ });
  for (const place of [0, 1, 2]) await boxes.nth(place).click();
};

export const pictures: Picture[] = [
  { name: 'inspections', record: /^D-\d+/, path, user: 'ingrid' },
  { name: 'inspections-tall', path, user: 'markus', height: 2200 },
  { name: 'inspections-all', path: '/inspections', user: 'ingrid', height: 2200 },
  { name: 'inspections-mine', path: '/inspections', user: 'petra', height: 2200, entry: called('in.do') },
  { name: 'inspections-safety', path: '/inspections', user: 'ayse', height: 2200 },
  { name: 'inspections-plain', path: '/inspections?pid=15', user: 'selin' },
  { name: 'inspections-selected', path, user: 'ingrid', steps: select },
  {
    name: 'inspections-manage',
    path,
    user: 'ingrid',
    async steps(page) {
      await select(page);
      await press(page, called('in.qx_reassign'));
    },
  },
  {
    name: 'inspections-manage-newer',
    path,
    user: 'ingrid',
    async steps(page) {
      await select(page);
      await press(page, called('in.qx_cancel'));
      await page.route('**/api/inspections.php?a=list&*', async route => {
        const list: InspectionList = await (await route.fetch()).json();
        const passed = { status: 'passed', done_by: 'Petra Schönfelder', result_note: 'In Ordnung' } as const;
        const inspections = list.inspections.map((each, i) => (i < 2 ? { ...each, ...passed } : each));
        await route.fulfill({ json: { ...list, inspections } });
      });
      await press(page, called('common.save'));
    },
  },
  {
    name: 'inspections-pass',
    path,
    user: 'ingrid',
    async steps(page) {
      await select(page);
      await press(page, called('in.qx_bulk_pass'));
    },
  },
  { name: 'inspections-lists', path, user: 'ingrid', steps: page => press(page, called('in.edit_lists')) },
  { name: 'inspections-samples', path: `${path}&iq=smp`, user: 'ingrid', height: 2200 },
  {
    name: 'inspections-result',
    path,
    user: 'ingrid',
    async steps(page) {
      await press(page, /(nicht bestanden|kaldı|failed)$/);
      await press(page, called('in.report'));
    },
  },
  {
    name: 'inspections-audit-result',
    path: '/inspections',
    user: 'ayse',
    async steps(page) {
      await press(page, /(nicht bestanden|kaldı|failed)$/);
      await press(page, called('in.report'));
    },
  },
];
