import type { AwCheckKey } from '@/features/work/board/records';
import { createQualityRequest } from './request';
import { type DueFilter, qualityNext, qualityRate, qualityTab } from './rules';

const row = (key: string, check: AwCheckKey = 'weld', smp = '') => ({ key, k: 1, check, pos: key, smp, days: 0 });

const ALL: DueFilter = { check: '', sample: false };

test.each<[due: string, done: string, filter: Partial<DueFilter>, next: string | undefined]>([
  ['the saved one has left the list', 'x', {}, 'a'],
  ['it is still due', 'b', {}, 'c'],
  ['it is still due, and the last', 'd', {}, 'a'],
  ['others are of another kind', 'a', { check: 'weld' }, 'c'],
  ['others are no samples', 'c', { sample: true }, 'd'],
  ['nothing else is due', 'd', { check: 'paint' }, undefined],
])('what comes next when %s', (_, done, filter, next) => {
  const rows = [row('a'), row('b', 'shape'), row('c', 'weld', 'rate'), row('d', 'paint', 'rate')];
  const saved = rows.find(({ key }) => key === done) ?? row(done);
  expect(qualityNext(rows, saved, { ...ALL, ...filter })?.key).toBe(next);
});

test('figures may be texts, and what was never checked has no rate', () => {
  const figures = { n: '200', bad: '9', n4: 0, bad4: 0, np: 0, badp: 0 } as never;
  expect(qualityRate(figures)).toEqual({ current: 4.5, recent: 0, previous: null });
});

test('a tab that nobody knows is the first', () => {
  expect(['rates', 'x', '', undefined].map(qualityTab)).toEqual(['rates', 'due', 'due', 'due']);
});

test('what comes too late is dropped, be it an answer or a failure', async () => {
  const request = createQualityRequest();
  const fail = () => Promise.reject(new Error('no connection'));
  const [late, lateFailure] = [request.wait(request.begin(), async () => 'parts'), request.wait(request.begin(), fail)];
  request.cancel();
  expect(await Promise.all([late, lateFailure])).toEqual([null, null]);
  expect(await request.wait(request.begin(), async () => 'parts')).toBe('parts');
  await expect(request.wait(request.begin(), fail)).rejects.toThrow('no connection');
});
