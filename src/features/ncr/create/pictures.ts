import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { tall } from '../../../../e2e/steps';

export const pictures: Picture[] = [
  { name: 'ncr-new', path: '/ncr?pid=7&new=1' },
  {
    name: 'ncr-new-missing',
    path: '/ncr?pid=7&new=group:g1',
    async steps(page) {
      await page.getByRole('button', { name: called('ncr.dtype', '') }).click();
      await page.getByRole('radio').first().click();
      await tall(page, 2200);
    },
  },
  {
    name: 'ncr-new-all',
    path: '/ncr?new=1',
    steps: page => page.getByRole('button', { name: called('ncr.new') }).click(),
  },
  {
    name: 'ncr-new-add',
    path: '/ncr?pid=7&area=shop',
    user: 'ingrid',
    steps: page => page.getByRole('button', { name: called('ncr.cm_add') }).click(),
  },
];
