import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

const SHIP = called('hg.ship_plan');

async function selectFirst(page: Page) {
  for (const place of [1, 2, 3]) await page.getByRole('checkbox').nth(place).click();
  await press(page, called('hg.step'));
  await press(page, SHIP);
}

export const pictures: Picture[] = [
  {
    name: 'workform-sheet',
    path: '/workdone?pid=7',
    steps: page => press(page, called('hgs.title')),
  },
  {
    name: 'workform-shares',
    path: '/workdone?pid=12',
    steps: page => press(page, called('hg.man_enter')),
  },
  {
    name: 'workform-ncr',
    path: '/workdone?pid=7&area=shop&part=g16',
    async steps(page) {
      await press(page, called('hg.ncr_report'));
      await page.getByRole('textbox').fill('Kopfplatte am Firstpunkt 8 mm versetzt, Schraubenbild passt nicht');
    },
  },
  { name: 'workform-load-none', path: '/workdone?pid=7&area=shop', steps: selectFirst },
  {
    name: 'workform-load-fits',
    path: '/workdone?pid=7&area=shop&part=PF-14',
    steps: page => press(page, SHIP),
  },
  {
    name: 'workform-load-done',
    path: '/workdone?pid=7&area=shop&part=PF-14',
    async steps(page) {
      await press(page, SHIP);
      await press(page, called('shp.assign'));
      await page.getByRole('link', { name: called('Sevkiyat') }).waitFor();
    },
  },
  {
    name: 'workform-load',
    path: '/workdone?pid=7&area=shop&part=PF-14',
    async steps(page) {
      await press(page, SHIP);
      await page.getByRole('radio').last().click();
      await page.getByRole('textbox').first().fill('0,3');
    },
  },
];
