import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';

const path = '/hse?pid=7';
// Each is found in whatever year it is.
const planned = `${path}&tab=tr&id=8`;
const accident = `${path}&id=401`;

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first().click();
const tall = (height: number) => (page: Page) =>
  page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height });

/** One after the other, in a phone of that height. */
const steps =
  (height: number, ...all: ((page: Page) => Promise<unknown>)[]) =>
  async (page: Page) => {
    await tall(height)(page);
    for (const step of all) await step(page);
  };

export const pictures: Picture[] = [
  { name: 'safety', path, user: 'ayse', steps: tall(2300) },
  { name: 'safety-company', path: '/hse', user: 'selin', steps: tall(1900) },
  { name: 'safety-reporter', path, user: 'mehmet', steps: tall(1400) },
  { name: 'safety-trainings', record: /^(UW|U|T)-\d+/, path: `${path}&tab=tr`, user: 'markus', steps: tall(2300) },
  { name: 'safety-statistics', path: '/hse?tab=stat', user: 'ayse', steps: tall(3000) },
  { name: 'safety-incident', path: accident, user: 'ayse', steps: tall(1500) },
  {
    name: 'safety-edit',
    path: accident,
    user: 'ayse',
    steps: steps(2200, page => press(page, called('common.edit'))),
  },
  { name: 'safety-quick', path, user: 'mehmet', steps: steps(1100, page => press(page, called('hse.btn_quick'))) },
  { name: 'safety-training', path: planned, user: 'ayse', steps: tall(1300) },
  {
    name: 'safety-plan',
    path: `${path}&tab=tr`,
    user: 'ayse',
    steps: steps(
      1900,
      page => press(page, called('hse.btn_plan')),
      page => press(page, called('hse.att_team_all')),
      page => press(page, called('hse.tr_cert', ': ')),
      page => page.getByRole('radio', { name: called('hse.topic.height') }).click(),
    ),
  },
  {
    name: 'safety-done',
    path: planned,
    user: 'ayse',
    steps: steps(
      1100,
      page => press(page, called('Kapat')),
      page => press(page, called('hse.tr_done_btn')),
    ),
  },
  { name: 'safety-list-page', path: planned, user: 'ayse', steps: page => press(page, called('hse.pdf_att')) },
  {
    name: 'safety-report-page',
    path: accident,
    user: 'ayse',
    steps: steps(1100, page => press(page, /^PDF$/)),
  },
  {
    name: 'safety-month-page',
    path: '/hse?tab=stat',
    user: 'ayse',
    steps: page => press(page, called('hse.mr_title')),
  },
];
