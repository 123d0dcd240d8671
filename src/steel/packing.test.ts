import { setLang } from '@/core/texts';
import { buildBase } from './model';
import { packStageCheck, packTotals, packUnits, pkStatus, posTotalQty } from './packing';
import type { PackListItem, Position, SteelBaseReply } from './records';

const position = (id: string, more: Partial<Position> = {}): Position => ({ id, pos_no: id, qty: 1, ...more });

test.each<[string, Partial<Position>, number]>([
  ['in each of 3 assemblies', { qty: '12', group_id: 'g' }, 36],
  ['without pieces', { qty: 0, group_id: 'g' }, 3],
  ['of a group that is gone', { qty: 12, group_id: 'x' }, 12],
  ['of a group without assemblies', { qty: 12, group_id: 'empty' }, 12],
  ['outside any group', { qty: 12 }, 12],
])('a position %s needs its pieces', (_case, more, expected) => {
  const groups = [
    { id: 'g', qty: '3' },
    { id: 'empty', qty: 0 },
  ];
  expect(posTotalQty({ groups }, position('p', more))).toBe(expected);
});

describe('the stages of a list', () => {
  const reply: SteelBaseReply = {
    positions: [
      position('a', { stage: 2, qty: 1000, weight_unit_kg: 10 }),
      position('b', { stage: '10', qty: 10, weight_unit_kg: 10 }),
      position('c', { qty: 1, weight_unit_kg: 5 }),
      position('d', { stage: 7, weight_unit_kg: 5 }),
    ],
    packlists: [{ id: 'mine' }, { id: 'other', kind: '' }, { id: 'coat', kind: 'kaplama' }],
    packlist_items: {
      mine: [{ position_id: 'a', qty: 500 }],
      other: [{ position_id: 'b', qty: 4 }],
      coat: [{ position_id: 'a', qty: 900 }],
    },
  };

  test('what no list holds yet is missing', () => {
    const items = [
      { position_id: 'c', qty: 1 },
      { position_id: 'a', qty: 300 },
      { position_id: 'b', qty: 6 },
      { position_id: 'gone', qty: 6 },
    ];
    expect(packStageCheck(reply, items, 'sevkiyat', 'mine')).toEqual([
      { k: '10', tot: 100, oth: 40, pk: 60, gap: 0, bad: false },
      { k: '2', tot: 10_000, oth: 0, pk: 3000, gap: 7000, bad: true },
      { k: '—', tot: 5, oth: 0, pk: 5, gap: 0, bad: false },
    ]);
    expect(packStageCheck(reply, items, 'sevkiyat', '')[1]?.oth).toBe(5000);
  });

  test.each([
    ['a', 996, 40, false],
    ['a', 994, 60, true],
    ['a', 1006, -60, true],
    ['b', 5.9, 1, false],
    ['b', 5.8, 2, true],
  ])('of %s %d pieces leave a gap of %d kg', (position_id, qty, gap, bad) => {
    const [row] = packStageCheck(reply, [{ position_id, qty }], '', 'mine');
    expect([Math.round(row?.gap ?? 0), row?.bad]).toEqual([gap, bad]);
  });
});

describe('a packing list', () => {
  const reply: SteelBaseReply = {
    groups: [{ id: 'g', code: 'B-12', name: 'Bühne', qty: 3, zone: 'Ost', stage: 1 }],
    positions: [
      position('a', {
        group_id: 'g',
        qty: 2,
        weight_unit_kg: '10',
        length_mm: 6000,
        profile: 'L 50',
        weight_total_kg: 20,
      }),
      position('b', {
        group_id: 'g',
        qty: 4,
        weight_unit_kg: 20,
        area_m2: 1.5,
        profile: 'HEA 200',
        weight_total_kg: 80,
      }),
      position('c', {
        description: 'Träger',
        profile: 'IPE',
        assembly: 'Hof',
        stage: '2',
        weight_unit_kg: 7,
        length_mm: 9000,
      }),
    ],
  };
  const list = (...items: [string, number, string?][]): SteelBaseReply => ({
    ...reply,
    packlist_items: {
      1: items.map(([position_id, qty, recv_status]): PackListItem => ({ position_id, qty, recv_status })),
    },
  });
  const { units } = buildBase(reply);

  test('loads assemblies and single parts', () => {
    const full = list(['c', 2], ['a', 6, 'ok'], ['b', 8, 'missing'], ['gone', 5]);
    expect(packUnits(full, units, '1')).toEqual([
      {
        key: 'pos:c',
        kind: 'pos',
        id: 'c',
        label: 'c',
        name: 'Träger',
        profile: 'IPE',
        zone: 'Hof',
        stage: '2',
        count: 2,
        kg: 14,
        maxLen: 9000,
        recv: '',
      },
      {
        key: 'group:g',
        kind: 'group',
        id: 'g',
        label: 'B-12',
        name: 'Bühne',
        profile: 'HEA 200',
        zone: 'Ost',
        stage: '1',
        count: 3,
        kg: 220,
        maxLen: 6000,
        recv: 'missing',
      },
    ]);
    expect(packTotals(full, '1')).toEqual({ kg: 234, m2: 12, maxLen: 9000, n: 3, noArea: 2 });
    expect(packTotals(full, '2')).toEqual({ kg: 0, m2: 0, maxLen: 0, n: 0, noArea: 0 });
  });

  test('where a piece has no weight of its own, it has its share of all', () => {
    const positions = [position('a', { group_id: 'g', qty: 2, weight_total_kg: '60' })];
    expect(packTotals({ ...list(['a', 2, '']), positions }, '1').kg).toBe(20);
  });

  test('half an assembly, and the first fault of a receipt', () => {
    const [unit] = packUnits(
      list(['a', 1, 'ok'], ['b', 1, 'damaged'], ['a', 0, 'missing'], ['b', 0, 'ok']),
      units,
      '1',
    );
    expect([unit?.count, unit?.recv]).toEqual([0.5, 'damaged']);
    expect(packUnits(list(['a', 1, 'ok'], ['b', 1, 'ok']), units, '1')[0]?.recv).toBe('ok');
  });
});

test('a status without a name shows its key', () => {
  setLang('de');
  expect(['sevk', 'x'].map(pkStatus)).toEqual(['Versandt', 'x']);
});
