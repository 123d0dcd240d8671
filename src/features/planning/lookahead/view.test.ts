import type { LookaheadItem } from './records';
import { lookaheadView, type Source } from './view';

const item = (id: string, more: Partial<LookaheadItem>): LookaheadItem => ({ src: 'part', id, ...more });

const ITEMS = [
  item('both', { sd: '2027-01-06', ed: '2027-01-08 00:00' }),
  item('before', { sd: '2026-12-24', ed: '2027-01-05' }),
  item('sunday', { sd: '2027-01-03', src: 'sch', ms: 1 }),
  item('late twice', { sd: '2026-12-01', ed: '2026-12-20', late_start: '1', late_finish: true }),
  item('late start', { sd: '2026-12-11', ed: '2027-02-01', late_start: 1, late_finish: '0' }),
  item('undated', { sd: null, late_start: true, src: 'sch' }),
  item('never', { ed: '' }),
];

const ids = (items: LookaheadItem[]) => items.map(({ id }) => id);

function view(today: string, offset = 0, count = 2, source: Source = '') {
  const shown = lookaheadView({ items: ITEMS, notes: {}, type_names: {}, today }, { offset, count, source });
  return {
    ...shown,
    weeks: shown.weeks.map(({ key, isCurrent, starts, finishes }) => [key, isCurrent, ids(starts), ids(finishes)]),
    late: shown.late.map(({ item: { id }, kind, days }) => [id, kind, days]),
  };
}

test('items stand in the weeks in which they begin and end, also over the new year', () => {
  // A Sunday belongs to the week that began six days before.
  const shown = view('2027-01-03');
  expect([shown.from, shown.to]).toEqual(['2026-12-28', '2027-01-10']);
  expect(shown.weeks).toEqual([
    ['2026-53', true, ['sunday'], []],
    ['2027-01', false, ['both'], ['before', 'both']],
  ]);
  expect(view('2027-01-03', -1, 1).weeks).toEqual([['2026-52', false, ['before'], []]]);
});

test('what is late stands there once, the longest delay first and what has no date last', () => {
  const shown = view('2027-01-03', 20);
  expect(shown.late).toEqual([
    ['late start', 'start', 23],
    ['late twice', 'finish', 14],
    ['undated', 'start', null],
  ]);
  expect([ids(shown.lateStarts).length, ids(shown.lateFinishes).length]).toEqual([3, 1]);
  expect(view('2027-01-03', 0, 2, 'sch').late).toEqual([['undated', 'start', null]]);
});
