import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

const path = '/workdone?pid=7';

const find = (page: Page, text: string) => page.getByRole('textbox').first().fill(text);

/** To the first card. */
async function toCards(page: Page) {
  await page.getByRole('checkbox').first().scrollIntoViewIfNeeded();
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 500);
}

export const pictures: Picture[] = [
  { name: 'workdone', path, entry: called('hg.search_part') },
  { name: 'workdone-cards', path, steps: toCards },
  { name: 'workdone-filters', path, steps: page => press(page, called('Süzgeçler')) },
  {
    name: 'workdone-cell',
    path: `${path}&area=site`,
    async steps(page) {
      await find(page, 'ST-8');
      await press(page, /^ST-8 · /);
    },
  },
  {
    name: 'workdone-saved',
    path: `${path}&area=site`,
    async steps(page) {
      await find(page, 'ST-8');
      await press(page, /^ST-8 · /);
      await press(page, /^%?50/);
      await toCards(page);
    },
  },
  {
    name: 'workdone-selected',
    path,
    async steps(page) {
      await toCards(page);
      await page.getByRole('checkbox').nth(1).click();
      await page.getByRole('checkbox').nth(2).click();
      await press(page, called('hg.step'));
    },
  },
  {
    name: 'workdone-waiting',
    path: `${path}&area=site`,
    async steps(page) {
      await find(page, 'ST-8');
      await press(page, /^ST-8 · /);
      await page.route(/steel_save/, route => route.abort());
      await press(page, /^%?50/);
      await page.getByRole('alert').waitFor();
      await page
        .getByRole('tab', { name: called('sh.home', '') })
        .last()
        .click();
      await page.getByText(/(antippen|dokunun|tap to send)$/).waitFor();
    },
  },
  { name: 'workdone-pieces', path: `${path}&area=site&part=g16` },
  {
    name: 'workdone-detail',
    path: `${path}&area=site&part=g16`,
    async steps(page) {
      await press(page, called('hg.back_list'));
      await find(page, 'ST-8');
      await page.getByText(called('hg.hist')).scrollIntoViewIfNeeded();
    },
  },
  { name: 'workdone-past', path: `${path}&date=2020-01-01`, user: 'friederike' },
  { name: 'workdone-shares', path: '/workdone?pid=12' },
];
