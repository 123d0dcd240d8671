import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const press = (page: Page, name: RegExp) => page.getByRole('button', { name }).first().click();
const SHIP = /^(Versand planen|Sevkiyata planla|Plan shipping)$/;

async function selectFirst(page: Page) {
  for (const place of [1, 2, 3]) await page.getByRole('checkbox').nth(place).click();
  await press(page, /^(Arbeitsschritt|Adım|Step)$/);
  await press(page, SHIP);
}

export const pictures: Picture[] = [
  {
    name: 'workform-sheet',
    path: '/workdone?pid=7',
    steps: page => press(page, /^(Arbeitszettel|İş kâğıdı|Work sheet)$/),
  },
  {
    name: 'workform-shares',
    path: '/workdone?pid=12',
    steps: page => press(page, /^(Anteile eintragen|Payları gir|Enter shares)$/),
  },
  {
    name: 'workform-ncr',
    path: '/workdone?pid=7&area=shop&part=g16',
    async steps(page) {
      await press(page, /^(NCR melden|NCR bildir|Report an NCR)$/);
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
    name: 'workform-load',
    path: '/workdone?pid=7&area=shop&part=PF-14',
    async steps(page) {
      await press(page, SHIP);
      await page.getByRole('radio').last().click();
      await page.getByRole('textbox').first().fill('0,3');
    },
  },
];
