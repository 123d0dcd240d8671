import type { Page } from 'playwright-core';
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
    steps: steps(2200, page => press(page, 'Bearbeiten')),
  },
  { name: 'safety-quick', path, user: 'mehmet', steps: steps(1100, page => press(page, 'Gefahr melden')) },
  { name: 'safety-training', path: planned, user: 'ayse', steps: tall(1300) },
  {
    name: 'safety-plan',
    path: `${path}&tab=tr`,
    user: 'ayse',
    steps: steps(
      1900,
      page => press(page, 'Unterweisung planen'),
      page => press(page, 'Ganzes Projektteam'),
      page => press(page, /^Nachweis: /),
      page => page.getByRole('radio', { name: 'Arbeiten in der Höhe' }).click(),
    ),
  },
  {
    name: 'safety-done',
    path: planned,
    user: 'ayse',
    steps: steps(
      1100,
      page => press(page, 'Schließen'),
      page => press(page, /^Gehalten$/),
    ),
  },
  { name: 'safety-list-page', path: planned, user: 'ayse', steps: page => press(page, 'Teilnehmerliste') },
  {
    name: 'safety-report-page',
    path: accident,
    user: 'ayse',
    steps: steps(1100, page => press(page, /^Bericht$/)),
  },
  { name: 'safety-month-page', path: '/hse?tab=stat', user: 'ayse', steps: page => press(page, 'Monatsbericht') },
];
