import { standinInTest } from '../inTests';
import { HALL } from '../sample/projects';
import type { Account } from '../state';

const TARGET = ['/api/speed.php?a=target', { type: 'profil', area: 'shop', value: '30' }] as const;
const HEADS = ['/api/setup.php?a=save_manpower', { area: 'site', weeks: {} }] as const;

test.each([
  ['a buyer who plans', 'okan', { own: { planning: 'w' } }, TARGET, 200],
  ['who plans, and only reads setups', 'markus', { own: { setup: 'r' } }, TARGET, 200],
  ['who sets up, and only reads plans', 'markus', { own: { planning: 'r' } }, TARGET, 403],
  ['who was let into the setup, and reads plans', 'emre', { edits: [HALL] }, TARGET, 403],
  // More than he usually has takes nothing from him.
  ['who runs the site, and reads setups', 'emre', { own: { setup: 'r' } }, HEADS, 200],
] satisfies [string, string, Partial<Account>, typeof TARGET | typeof HEADS, number][])(
  '%s',
  async (_, username, own, [address, body], expected) => {
    const { state, signIn } = standinInTest();
    Object.assign(state.users.find(user => user.username === username) ?? {}, own);
    await signIn(username);
    const { status } = await fetch(`${address}&pid=${HALL}`, { method: 'POST', body: JSON.stringify(body) });
    expect(status).toBe(expected);
  },
);
