import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';
import { PASSWORD } from '../../../standin/users/sample';

const path = '/account';

/** He is signed in elsewhere too. */
async function withDevices(page: Page) {
  const { origin } = new URL(page.url());
  for (const device of ['Firefox · Windows 11', 'TAVIK android']) {
    await fetch(`${origin}/saha_auth.php?op=login`, {
      method: 'POST',
      headers: { 'X-Forwarded-For': '2001:db8:85a3::8a2e:370:7334' },
      body: JSON.stringify({ username: 'friederike', password: PASSWORD, device }),
    });
  }
  await page.reload();
}

/** Shows what lies below. */
const scrollTo = (text: RegExp) => (page: Page) => page.getByText(text).last().scrollIntoViewIfNeeded();

const user = 'friederike';

export const pictures: Picture[] = [
  { name: 'account', path, user, height: 1700 },
  {
    name: 'account-notices',
    path,
    user,
    height: 1700,
    steps: scrollTo(/^(In der Ruhezeit|Sessiz saatlerde|During quiet)/),
  },
  {
    name: 'account-devices',
    path,
    user,
    height: 1700,
    async steps(page) {
      await withDevices(page);
      await scrollTo(called('fb.link'))(page);
    },
  },
  {
    name: 'account-password',
    path,
    height: 1000,
    steps: page => page.getByRole('button', { name: called('settings.password') }).click(),
  },
];
