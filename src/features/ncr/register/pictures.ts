import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { tall } from '../../../../e2e/steps';

const search = (page: Page, text: string) => page.getByRole('textbox').first().fill(text);

export const pictures: Picture[] = [
  { name: 'ncr-register', record: /^NCR-\d+/, path: '/ncr?pid=7' },
  {
    name: 'ncr-register-pinned',
    path: '/ncr?pid=7&part=group:g1',
    async steps(page) {
      await page.getByRole('button', { name: called('ncr.part_clear') }).click();
      for (const code of ['NCR-041', 'NCR-003']) {
        await page.getByRole('button', { name: called('ncr.pin', `: ${code}`) }).click();
        await page.getByRole('button', { name: called('Tamam'), exact: true }).click();
      }
      await tall(page, 2400);
    },
  },
  {
    name: 'ncr-register-all',
    path: '/ncr',
    async steps(page) {
      await search(page, 'jonas');
      await tall(page, 2400);
    },
  },
  { name: 'ncr-register-plain', path: '/ncr?pid=15', user: 'selin', height: 2400 },
  { name: 'ncr-register-none', path: '/ncr?pid=7&part=pos:1', steps: page => search(page, 'nirgends') },
  { name: 'ncr-area', path: '/ncr?pid=7&area=shop', user: 'ingrid' },
  { name: 'ncr-area-mine', path: '/ncr?pid=7&area=mine', user: 'emre' },
  { name: 'ncr-control', path: '/ncr?pid=7&ctl=ncr:7-37', user: 'ingrid' },
  { name: 'ncr-control-none', path: '/ncr?pid=7&ctl=ncr:7-38', user: 'ingrid' },
];
