import { act, renderHook, waitFor } from '@testing-library/react-native';
import { standinInTest } from '../../../standin/inTests';
import { setLang } from '../texts';
import { clearWebDict, loadWebDict, useWebDict, wt } from './webDict';

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  clearWebDict();
  server = standinInTest();
  await server.signIn('petra');
  server.received.length = 0;
});

const asked = () => server.received.map(({ path }) => new URL(path, 'https://a').searchParams.get('p'));
const use = (...prefixes: string[]) => renderHook(() => useWebDict(...prefixes)).result;

test('each prefix is loaded once, however many screens need it', async () => {
  const [one, other] = [use('sh.'), use('sh.', 'gn.')];
  expect([one.current.ready, wt('sh.home')]).toEqual([false, '']);
  await waitFor(() => expect([one.current.ready, other.current.ready]).toEqual([true, true]));
  expect(wt('sh.home')).toBe('Start');
  expect(use('gn.', 'sh.').current.ready).toBe(true);
  expect(asked()).toEqual(['sh.', 'gn.']);

  setLang('en');
  expect([use('sh.').current.ready, wt('sh.home')]).toEqual([false, '']);
  await waitFor(() => expect(asked()).toHaveLength(3));
});

test('a failed load says why, and can be tried again', async () => {
  server.isOffline = true;
  const dict = use('sh.');
  await waitFor(() => expect(dict.current.err).toBe('Keine Verbindung — Internetverbindung prüfen.'));
  server.isOffline = false;
  act(() => dict.current.retry());
  expect(dict.current.err).toBe('');
  await waitFor(() => expect(dict.current.ready).toBe(true));
});

test('every placeholder with a value is filled, as it is written', async () => {
  globalThis.fetch = async () => Response.json({ dict: { 'x.a': '{n} von {n} ({who}), {rest}' } });
  await loadWebDict(['x.']);
  expect(wt('x.a', { n: 2, who: '$& {n}' })).toBe('2 von 2 ($& {n}), {rest}');
});

test.each([
  [{ n: 1, all: 1 }, '1 von 1 Projekt'],
  [{ n: 1, all: 4 }, '1 von 4 Projekten'],
  [{ n: '0', all: '1' }, '0 von 1 Projekt'],
])('a count of one has a text of its own: %o', async (counts, expected) => {
  const dict = { 'x.a': '{n} von {all} Projekten', 'x.a.one': '{n} von 1 Projekt' };
  globalThis.fetch = async () => Response.json({ dict });
  await loadWebDict(['x.']);
  expect(wt('x.a', counts)).toBe(expected);
});
