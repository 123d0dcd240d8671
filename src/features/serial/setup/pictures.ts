/*
 * Lists the pictures to be taken of the setup pages: whose account, which address and which steps
 * come before the shot. Entries for the workshop have no path, because inShop has to change the
 * password before it can go to the page itself. Buttons are found by the dictionary's keys through
 * called, so a changed wording doesn't break the steps.
 */
import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press, tall } from '../../../../e2e/steps';
import { PASSWORD } from '../../../../standin/users/sample';

/** The last one of several. */
const pressLast = (name: string | RegExp) => async (page: Page) => {
  // Several buttons can share a name, such as the one for adding a person in each role, and
  // without last() the click would fail on more than one match.
  await page.getByRole('button', { name }).last().click();
};

/** The workshop's only account wants another password first. */
const inShop = (path: string, steps: (page: Page) => unknown) => async (page: Page) => {
  const next = `${PASSWORD}!`;
  // Goes straight to the server with the page's own session, so no form has to be filled in. It
  // must come before goto, or the page would ask for the new password.
  await page.request.post('/api/account.php?a=password', { data: { current: PASSWORD, new: next, new2: next } });
  await page.goto(path);
  // The steps may start only once the series is loaded, and its setup tab is the sign of that.
  await page.getByRole('tab', { name: called('p5.ser.m.setup') }).waitFor();
  await steps(page);
};

const at = (query = '', id = 31) => `/serial?id=${id}&v=setup${query}`;

export const pictures: Picture[] = [
  { name: 'series-setup', path: at('&new=1'), user: 'selin', height: 1900 },
  { name: 'series-setup-people', path: at('&step=resp'), user: 'selin', height: 1900 },
  { name: 'series-setup-people-chosen', path: at('&step=resp', 32), user: 'selin' },
  { name: 'series-setup-person', path: at('&step=resp'), user: 'selin', steps: pressLast(called('p5.ser.resp_add')) },
  { name: 'series-setup-products', path: at('&step=products'), user: 'selin' },
  { name: 'series-setup-prices', path: at('&step=prices'), user: 'selin' },
  { name: 'series-setup-close', path: at('&step=close'), user: 'selin' },
  { name: 'series-setup-closed', path: at('&step=close', 33), user: 'selin' },
  { name: 'series-setup-read', user: 'jonas', steps: inShop(at(), page => tall(page, 1900)) },
  {
    name: 'series-rate',
    path: at('&step=prices'),
    user: 'selin',
    // The button reads as edit when there is a rate, but its accessible name is this one in both
    // cases.
    steps: async page => page.getByRole('button', { name: called('p5.ser.set_rate') }).click(),
  },
  {
    name: 'series-product',
    path: at('&step=products'),
    user: 'selin',
    height: 1900,
    // Matches the edit button, whose accessible name ends with the product's code.
    steps: page => press(page, /GP-1100/),
  },
  {
    name: 'series-product-new',
    user: 'jonas',
    steps: inShop(at('&step=products'), page => press(page, called('p5.ser.prod_add'))),
  },
  {
    name: 'series-product-unit',
    path: at('&step=products'),
    user: 'selin',
    height: 1900,
    async steps(page) {
      await press(page, /GP-1100/);
      await press(page, called('p5.ser.unit_track', ''));
      await page.getByRole('radio', { name: called('p5.ser.u.m'), exact: true }).click();
      // Comes after the choice of the unit, since this field is looked up by a label that belongs
      // to metres.
      await page.getByLabel(called('p5.ser.per_piece_m')).fill('1.1');
      // Ends in a letter o, so the save that follows meets an entry that is no number.
      await page.getByLabel(called('p5.ser.mat_u', '')).fill('1o');
      await pressLast(called('common.save'))(page);
    },
  },
];
