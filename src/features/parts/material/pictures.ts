import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const path = '/material?pid=7';

const TABLE = [
  ['Stückliste Halle 3, Bauabschnitt 2', '', '', '', '', '12.03.2030'],
  ['Poz', 'Adet', 'Baugruppe', 'Profil', 'Malzeme', 'Uzunluk', 'kg/adet'],
  ['Bühnenträger Achse 9–12'],
  ['B-101', '2', 'BT-14', 'HEB 200', 'S355J2+N', '6.120,5', '375,2 kg'],
  ['B-102', 'ca. 4', 'BT-14', 'BL 15x200 Anschlussblech Torrahmen', 'S355J2+N', '240', '5,65 kg'],
  ['B-103', '12', 'BT-14', 'L 60x6', 'S235JR', '1800', '9,76 kg'],
  ['Summe', '', '', '', '', '', '1.212,6 kg'],
];

const button = (page: Page, name: RegExp) => page.getByRole('button', { name }).first();

const search = (text: string) => (page: Page) => page.getByRole('textbox').first().fill(text);

async function toPositions(page: Page) {
  await page.getByRole('heading', { name: called('fo.t_parts') }).scrollIntoViewIfNeeded();
  await page.getByRole('textbox').first().click();
  await page.mouse.wheel(0, 500);
}

async function paste(page: Page) {
  await button(page, /^(Mehrere einfügen|Toplu Yapıştır|Paste many)$/).click();
  await page
    .getByRole('textbox')
    .last()
    .fill(TABLE.map(row => row.join('\t')).join('\n'));
}

export const pictures: Picture[] = [
  { name: 'material', path },
  { name: 'material-positions', path, steps: toPositions },
  {
    name: 'material-selected',
    path,
    async steps(page) {
      await toPositions(page);
      await page.getByRole('checkbox').nth(2).click();
      await page.getByRole('checkbox').nth(3).click();
    },
  },
  {
    name: 'material-selection',
    path,
    async steps(page) {
      await page.getByRole('checkbox').nth(2).click();
      await button(page, called('Düzenle')).click();
    },
  },
  {
    name: 'material-rollup',
    path,
    async steps(page) {
      await button(page, /^(Nach Baugruppe|Montaj bazında|By assembly)$/).click();
      await page.getByRole('radio').nth(1).click();
      await toPositions(page);
    },
  },
  { name: 'material-new', path, steps: page => button(page, /^\+ (Zeile|Satır|Row)$/).click() },
  { name: 'material-paste', path, steps: paste },
  {
    name: 'material-pasted',
    path,
    async steps(page) {
      await paste(page);
      await button(page, /^(Weiter|Devam|Next)$/).click();
    },
  },
  {
    name: 'material-pasted-rows',
    path,
    async steps(page) {
      await paste(page);
      await button(page, /^(Weiter|Devam|Next)$/).click();
      await page.getByText(called('toplam satırı')).scrollIntoViewIfNeeded();
    },
  },
  { name: 'material-none', path, steps: search('xyz') },
  { name: 'material-readonly', path, user: 'emre' },
];
