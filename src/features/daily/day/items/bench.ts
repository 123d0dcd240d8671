import type { Page } from 'playwright-core';
import type { Opening } from '../../../../../e2e/bench';
import { crowd } from '../../../../../standin/daily/crowd';
import { today } from '../../../../../standin/steel/days';
import { steelStore } from '../../../../../standin/steel/store';

/** Everyone is there; a part is searched and gets ahead; one of the crew leaves, and another one goes earlier. */
async function work(page: Page) {
  await page.getByRole('button', { name: 'Herkes burada' }).click();
  await page.getByPlaceholder('Parça ara').pressSequentially('st-1', { delay: 200 });
  await page.getByRole('button', { name: /%$/ }).first().click();
  await page.getByRole('button', { name: '75', exact: true }).first().click();
  await page.getByRole('checkbox').last().click();
  await page
    .getByLabel(/ · sa$/)
    .first()
    .fill('7,25');
}

export const bench: Opening[] = [
  {
    name: 'day: 60 people, a part among 20,000',
    path: `/daily?pid=7&hash=/kayit/${today()}/site`,
    user: 'markus',
    until: '[role=checkbox]',
    prepare({ state }) {
      // Positions of an assembly are no parts of their own here.
      state.steel = steelStore(93_000);
      crowd(state, 7);
    },
    steps: work,
  },
];
