import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { tall } from '../../../../e2e/steps';

const KNAGGE = '/ncr?pid=7&open=fr:9102';

/** About twelve parts. */
const COATING = '/ncr?pid=7&open=ncr:7-37';

/** About 300. */
const PAPERS = '/ncr?pid=7&open=ncr:7-40';

const press = (page: Page, name: string | RegExp, role: 'button' | 'tab' = 'button') =>
  page.getByRole(role, { name }).last().click();

const tab = (name: RegExp) => (page: Page) => press(page, name, 'tab');

export const pictures: Picture[] = [
  { name: 'ncr-sheet', path: KNAGGE },
  {
    name: 'ncr-sheet-open',
    path: KNAGGE,
    async steps(page) {
      await press(page, called('ncr.set_btn'));
      await press(page, called('ncr.st.void'));
      await tall(page, 2200);
    },
  },
  { name: 'ncr-sheet-repair', path: `${KNAGGE}&step=in_fix`, height: 2200 },
  { name: 'ncr-sheet-closed', path: `${KNAGGE}&step=closed`, height: 2200 },
  { name: 'ncr-sheet-proof', path: '/ncr?pid=7&open=ncr:7-36', height: 2200 },
  { name: 'ncr-sheet-found', path: '/ncr?pid=7&open=insp:190&step=open', height: 2200 },
  { name: 'ncr-sheet-reader', path: `${PAPERS}&step=in_fix&area=mine`, user: 'okan', height: 2200 },
  { name: 'ncr-sheet-control', path: `${PAPERS}&step=verified` },
  {
    name: 'ncr-sheet-stages',
    path: `${COATING}&step=open`,
    async steps(page) {
      await press(page, called('ncr.stg_edit'));
      await tall(page, 2200);
    },
  },
  { name: 'ncr-sheet-cost', path: COATING, steps: tab(called('ncr.c_h', '')) },
  { name: 'ncr-sheet-photos', path: KNAGGE, steps: tab(called('ncr.photos', '')) },
  { name: 'ncr-sheet-history', path: '/ncr?pid=7&open=ncr:7-16', steps: tab(called('ncr.history', '')) },
  { name: 'ncr-sheet-void', path: '/ncr?pid=7&open=ncr:7-7' },
];
