import { changesOf } from '../../../standin/history/changes';
import { HALL } from '../../../standin/sample/projects';
import { createStandin } from '../../../standin/server';
import { historyChanges, historyHref, historyValue } from './changes';
import { historyFilters, historyNextLimit, historyQuery } from './filters';
import { HISTORY_PATTERNS } from './phrases/patterns';
import type { HistoryEntry } from './records';

const entry = (change: Partial<HistoryEntry>): HistoryEntry => ({
  id: 1,
  at: '2030-05-03 14:07:09',
  module: '',
  action: 'update',
  before: {},
  after: {},
  ...change,
});

test.each<[number, Record<string, unknown>, string]>([
  [0, {}, ''],
  [0, { q: ' 0 ', n: 0, proj: 0 }, ''],
  [12, { q: ' a b', from: '2024-03-01', to: '2024-3-5', m: 'ncr', tab: 'x' }, 'pid=12&m=ncr&from=2024-03-01&q=a%20b'],
  [0, { n: 300, u: 'Şahin', proj: 7 }, 'proj=7&u=%C5%9Eahin&n=300'],
])('project %i with %o asks for "%s"', (pid, params, query) => {
  expect(historyQuery(pid, params)).toBe(query);
  expect(historyQuery(pid, historyFilters({ ...params }))).toBe(query);
});

test('more rows are asked for in steps, up to a thousand', () => {
  expect(['', '10', '900', '1000'].map(historyNextLimit)).toEqual([300, 200, 1000, 1000]);
});

test.each([
  [null, '—'],
  ['', '—'],
  [0, '0'],
  [false, 'false'],
  [12.5, '12.5'],
  [[], '[]'],
  [{ ad: 'Şahin', kg: [1, 2] }, '{"ad":"Şahin","kg":[1,2]}'],
  ['2024-03-05', '05/03/2024'],
  ['2024-03-05 14:07:09', '05/03/2024 14:07'],
  ['2024-03-05T14:07:09Z', '05/03/2024 14:07'],
  ['2024-03-05 teslim edildi', '2024-03-05 teslim edildi'],
  ['2024-03-05\n2024-03-06', '2024-03-05\n2024-03-06'],
])('the value %j reads "%s"', (value, text) => expect(historyValue(value)).toBe(text));

test('fields come in the order of the record, whether they went, came or changed', () => {
  const change = entry({ before: { name: 'A', old: 1 }, after: { 2: 'x', client: '', name: 'B' } });
  expect(historyChanges(change)).toEqual([
    { key: 'name', before: 'A', after: 'B', changed: true },
    { key: 'old', before: '1', after: '—', changed: false },
    { key: '2', before: '—', after: 'x', changed: true },
    { key: 'client', before: '—', after: '—', changed: true },
  ]);
});

test.each<[Partial<HistoryEntry>, string]>([
  [{ module: 'progress', entity: 'group', entity_id: 'a/b', pid: 3 }, '/part.php?pid=3&kind=group&id=a%2Fb&tab=imalat'],
  [{ module: 'progress', entity: 'position', entity_id: 17, pid: 3 }, '/part.php?pid=3&kind=pos&id=17&tab=imalat'],
  [{ module: 'part', entity_id: 'group:17', pid: 3 }, '/part.php?pid=3&kind=group&id=17&tab=gecmis'],
  [{ module: 'part', entity_id: '17', pid: 3 }, ''],
  [{ module: 'daily', pid: 3 }, '/daily_work.php?pid=3'],
  [{ module: 'client', pid: 3 }, ''],
  [{ module: 'daily', pid: 0 }, ''],
])('%o leads to "%s"', (change, href) => expect(historyHref(entry(change))).toBe(href));

test('the sample has a row for every phrase', () => {
  const rows = changesOf(createStandin().state);
  const isMet = (context: string, pattern: RegExp) =>
    rows.some(row => `${row.module}/${row.entity}/${row.action}` === context && pattern.test(row.summary));
  const patterns = new Map<RegExp, string[]>();
  for (const [context, phrases] of HISTORY_PATTERNS) {
    for (const { pattern } of phrases) patterns.set(pattern, [...(patterns.get(pattern) ?? []), context]);
  }
  const missing = [...patterns].filter(([pattern, contexts]) => !contexts.some(context => isMet(context, pattern)));
  expect(missing).toEqual([]);
  expect(rows.filter(({ pid }) => pid === HALL).length).toBeGreaterThan(150);
});
