import type * as Theme from './theme';

type Start = { stored?: string; system?: 'light' | 'dark'; isOffline?: boolean };

/** The theme as a start of the app finds it. */
function start({ stored, system = 'light', isOffline }: Start) {
  jest.resetModules();
  const reload = jest.fn(async () => {});
  jest.doMock('@/platform/updates', () => ({ reload }));
  jest.doMock('@/core/server/reachable', () => ({ isReachable: async () => !isOffline }));
  const { Appearance } = require('react-native') as typeof import('react-native');
  jest.spyOn(Appearance, 'getColorScheme').mockReturnValue(system);
  const { values } = jest.requireMock<typeof import('@/platform/__mocks__/keyValue')>('@/platform/keyValue');
  if (stored) values.set('tavik_theme', stored);
  return { ...(require('./theme') as typeof Theme), reload };
}

test.each<[Start, dark: boolean, pref: string, chosen: boolean]>([
  [{}, false, '', false],
  [{ system: 'dark' }, true, '', false],
  [{ stored: 'auto', system: 'dark' }, true, 'auto', true],
  [{ stored: 'light', system: 'dark' }, false, 'light', true],
  [{ stored: 'dark' }, true, 'dark', true],
  [{ stored: 'pink', system: 'dark' }, true, '', false],
])('a start with %o', (given, isDark, pref, isChosen) => {
  const { DARK, C, themePref, themeChosen } = start(given);
  expect([DARK, C.grd]).toEqual([isDark, isDark ? '#121211' : '#F2F1EE']);
  expect([themePref(), themeChosen()]).toEqual([pref, isChosen]);
});

test.each<[Start, string, restarts: number, saved: number]>([
  [{}, 'dark', 1, 1],
  [{}, 'light', 0, 1],
  [{ stored: 'dark', system: 'dark' }, 'auto', 0, 1],
  [{ stored: 'dark' }, 'auto', 1, 1],
  [{ stored: 'dark' }, 'pink', 0, 0],
  // He couldn't come in again.
  [{ isOffline: true }, 'dark', 0, 1],
])('after %o the choice "%s" restarts the app %i times', async (given, choice, restarts, saved) => {
  const { setTheme, themePref, reload } = start(given);
  const before = themePref();
  const save = jest.fn(async () => Promise.reject(new Error('no connection')));
  await setTheme(choice, save);
  expect([reload, save].map(({ mock }) => mock.calls.length)).toEqual([restarts, saved]);
  expect(themePref()).toBe(before);
});
