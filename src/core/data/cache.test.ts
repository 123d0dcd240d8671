import { cacheGet, cacheSet, clearDataCache } from './cache';

const HALF_HOUR = 1_800_000;

beforeEach(() => {
  jest.useFakeTimers();
  clearDataCache();
});

test('an entry lasts half an hour from its writing', () => {
  cacheSet('parts', null);
  jest.advanceTimersByTime(HALF_HOUR);
  expect(cacheGet('parts')).toBeNull();
  jest.advanceTimersByTime(1);
  expect(cacheGet('parts')).toBeUndefined();
});

test('of more than 40 entries, those written longest ago go', () => {
  for (let i = 0; i < 40; i++) cacheSet(String(i), i);
  cacheSet('0', 'anew');
  cacheGet('1');
  cacheSet('40', 40);
  cacheSet(null, 'nothing');
  expect(['0', '1', '2', '40', null].map(cacheGet)).toEqual(['anew', undefined, 2, 40, undefined]);
});
