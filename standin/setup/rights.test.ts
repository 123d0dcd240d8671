import { standinInTest } from '../inTests';
import { HALL } from '../sample/projects';
import type { Levels } from '../users/records';

const TARGET = ['/api/speed.php?a=target', { type: 'profil', area: 'shop', value: '30' }] as const;
const HEADS = ['/api/setup.php?a=save_manpower', { area: 'site', weeks: {} }] as const;

test.each([
  ['a buyer who plans', 'okan', { planning: 'w' }, TARGET, 200],
  ['who plans, and only reads setups', 'markus', { setup: 'r' }, TARGET, 200],
  ['who sets up, and only reads plans', 'markus', { planning: 'r' }, TARGET, 403],
  // More than he usually has takes nothing from him.
  ['who runs the site, and reads setups', 'emre', { setup: 'r' }, HEADS, 200],
] satisfies [string, string, Levels, typeof TARGET | typeof HEADS, number][])(
  '%s',
  async (_, username, own, [address, body], expected) => {
    const { state, signIn } = standinInTest();
    Object.assign(state.users.find(user => user.username === username) ?? {}, { own });
    await signIn(username);
    const { status } = await fetch(`${address}&pid=${HALL}`, { method: 'POST', body: JSON.stringify(body) });
    expect(status).toBe(expected);
  },
);
