import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press, tall } from '../../../../e2e/steps';
import type { Inspection, InspectionList } from '../records';

const NOT_OK = called('Uygun değil');
const REST = /^(Restliche|Restlichen|Kalan|Mark the remaining|Mark all|Alle als|Hepsini)/;
const GALLERY = called('Galeriden');

/** Opens the first of the user's inspections that is meant, on a phone so tall that all of it shows. */
async function open(page: Page, is: (inspection: Inspection) => boolean, height = 1900) {
  const { request } = page.context();
  const list: InspectionList = await (await request.get('/api/inspections.php?a=list&mine=1')).json();
  await tall(page, height);
  await page.goto(`/inspect?id=${list.inspections.find(is)?.id}`);
  await page.getByText(called('Kontrol listesi')).waitFor();
}

async function pick(page: Page, nth: number) {
  const chooser = page.waitForEvent('filechooser');
  await press(page, GALLERY, nth);
  await (await chooser).setFiles('assets/icon.png');
}

const offline = (page: Page) => page.context().route(/\/api\/inspections/, route => route.abort());

export const pictures: Picture[] = [
  {
    name: 'inspect-part',
    user: 'petra',
    steps: page => open(page, ({ target_label, status }) => target_label === 'ST-8' && status === 'open', 915),
  },
  {
    name: 'inspect-part-failed',
    user: 'petra',
    async steps(page) {
      await open(page, ({ target_label, status }) => target_label === 'ST-8' && status === 'open');
      await press(page, REST, -1);
      await page.getByLabel(called('Ölçülen değer')).fill('9,5');
      await offline(page);
      await pick(page, 0);
      await page.getByText(called('Fotoğraf sıraya alındı')).waitFor();
      await press(page, called('common.ok'), -1);
    },
  },
  {
    name: 'inspect-area',
    user: 'petra',
    async steps(page) {
      await open(page, ({ is_area, status }) => !!is_area && status === 'open', 2300);
      await press(page, NOT_OK, 1);
      await pick(page, 0);
      await press(page, called('Sorumlu', ''), -1);
    },
  },
  {
    name: 'inspect-done',
    user: 'ayse',
    steps: page => open(page, ({ status }) => status === 'failed', 2300),
  },
  { name: 'audit', path: '/audit', user: 'ingrid' },
  {
    name: 'audit-offline',
    path: '/audit?pid=7',
    user: 'ingrid',
    async steps(page) {
      await offline(page);
      await page.reload();
      await tall(page, 2600);
      await press(page, called('İSG denetimi', ''), -1);
      await press(page, NOT_OK, 1);
      await pick(page, 0);
      await press(page, REST, -1);
    },
  },
];
