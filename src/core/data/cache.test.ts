import { cacheEntry, cacheGet, cacheSet, clearDataCache } from './cache';

const HALF_HOUR = 1_800_000;

beforeEach(() => {
  jest.useFakeTimers();
  clearDataCache();
});

test('an entry is fresh for half an hour from its writing, and stays for want of a line', () => {
  cacheSet('parts', null);
  jest.advanceTimersByTime(HALF_HOUR);
  expect(cacheGet('parts')).toBeNull();
  jest.advanceTimersByTime(1);
  expect([cacheGet('parts'), cacheEntry('parts')?.data]).toEqual([undefined, null]);
  cacheSet('parts', undefined);
  expect(cacheEntry('parts')).toBeUndefined();
});

test('of more than 200 entries, those written longest ago go', () => {
  for (let i = 0; i < 200; i++) cacheSet(String(i), i);
  cacheSet('0', 'anew');
  cacheGet('1');
  cacheSet('200', 200);
  cacheSet(null, 'nothing');
  expect(['0', '1', '2', '200', null].map(cacheGet)).toEqual(['anew', undefined, 2, 200, undefined]);
});
