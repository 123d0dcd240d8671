import { NO_FILTER } from '../model/filter';
import type { NcrFilter, NcrListItem, NcrWaiting } from '../records';
import { failureRate, ncrStatistics, registerFigures } from './figures';
import { waitRows } from './waiting';

let count = 0;
function record(changes: Partial<NcrListItem>): NcrListItem {
  count++;
  const created_at = '2026-05-04 08:00';
  return {
    key: `ncr:${count}`,
    code: `NCR-${count}`,
    project_id: 7,
    origin: 'ncr',
    status: 'open',
    created_at,
    ...changes,
  };
}

const ITEMS = [
  record({ code: 'A', late: true, category: 'client', cost: '12.5', responsible: 'Emre' }),
  record({ code: 'B', status: 'in_fix', pinned: true, root_cause: 'design', responsible: 'Jonas' }),
  record({ code: 'C', status: 'void', pinned: true, category: 'client', cost: 30 }),
  record({ code: 'D', status: 'closed', root_cause: 'weather', origin: 'import' }),
  record({ code: 'E', responsible: 'Jonas', root_cause: 'design', cost: 0 }),
];

test.each<[Partial<NcrFilter>, pinned: string, others: string, clients: number]>([
  [{}, 'B', 'ADE', 1],
  [{ st: 'void' }, 'C', '', 1],
  [{ st: 'late' }, '', 'A', 1],
  [{ st: 'open' }, '', 'AE', 1],
  [{ cat: 'client' }, '', 'A', 1],
  [{ cat: 'internal', st: 'open' }, '', 'E', 1],
  [{ rc: 'design' }, 'B', 'E', 0],
])('%j lists the pinned %s and the others %s', (changes, pinned, others, clients) => {
  const figures = registerFigures(ITEMS, { ...NO_FILTER, ...changes });
  const codes = (items: NcrListItem[]) => items.map(({ code }) => code).join('');
  expect([codes(figures.pinned), codes(figures.others)]).toEqual([pinned, others]);
  expect(figures.categories.get('client') ?? 0).toBe(clients);
  if (!changes.rc)
    expect(Object.fromEntries(figures.states)).toEqual({ open: 2, in_fix: 1, void: 1, closed: 1, late: 1 });
});

test('statistics count void records too, and causes and origins only as far as they are known', () => {
  expect(ncrStatistics(ITEMS)).toEqual({
    all: 5,
    open: 3,
    cost: 42.5,
    causes: [
      { cause: 'design', count: 2, cost: 0 },
      { cause: '-', count: 2, cost: 42.5 },
    ],
    origins: [{ origin: 'ncr', count: 4 }],
    people: [
      ['Jonas', 2],
      ['Emre', 1],
    ],
  });
});

test('inspections that failed are a share of those of the chosen projects', () => {
  const rates: Record<string, [number, number]> = { 7: [1, 3], 9: [0, 0] };
  expect(failureRate(rates, [7, 9, 12])).toEqual({ failed: 1, all: 3, percent: 33 });
  expect(failureRate(rates, ['9']).percent).toBeNull();
});

test('what waits is listed by non-conformance, with those that the user follows or answers for', () => {
  const part = (code: string, changes: Partial<NcrWaiting>): NcrWaiting => ({ key: code, code, id: 1, ...changes });
  const follows = (code: string, changes: Partial<NcrListItem>) => record({ key: code, code, fol: true, ...changes });
  const rows = waitRows({
    wait: [
      part('N-10', { st: 'fix', by: 'Emre', at: '2026-05-04' }),
      part('N-10', { by: 'Jonas', at: '2026-05-05', rej: true }),
      part('N-10', { st: 'wait', by: 'Okan', at: '2026-05-05' }),
    ],
    items: [
      follows('N-10', { parts_n: 3 }),
      follows('N-9', {}),
      follows('N-8', { parts_n: 4, parts_done: 1, status: 'in_fix' }),
      follows('N-7', { parts_n: 4, parts_done: 4 }),
      follows('N-6', { status: 'verified' }),
      record({ code: 'N-5', responsible: 'Jonas' }),
      record({ code: 'N-4', responsible: 'Emre' }),
    ],
    me: 'Emre',
  });
  expect(rows).toMatchObject([
    { code: 'N-4', waiting: 0, inWork: 0, status: 'open' },
    { code: 'N-8', waiting: 0, inWork: 3, status: undefined },
    { code: 'N-9', waiting: 0, inWork: 0, status: 'open' },
    { code: 'N-10', waiting: 2, inWork: 1, rejected: 1, by: 'Jonas' },
  ]);
});
