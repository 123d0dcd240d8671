import { setLang } from '@/core/texts';
import { addItem, type DayForm, equalSplit, formOf, fromDay, partsByKey, shortHours, totalsOf } from './dayForm';
import { type DayEntry, readDay, readParts } from './records';

const record = (fields: object) => readDay({ area: 'shop', date: '2030-05-03', today: '2030-05-03', ...fields });

const entry = (worker_id: string, hours: number, item: Partial<DayEntry> = {}) => ({
  worker_id,
  hours,
  item_kind: 'pos',
  item_id: '7',
  item_label: 'ST-7',
  ...item,
});

const STEPS = ['cut', 'weld'];
const PARTS = partsByKey(
  readParts({
    parts: [
      { kind: 'pos', id: '7', label: 'ST-7', site: 'tavik_de' },
      { kind: 'pos', id: '8', label: 'ST-8', site: 'tavik_tr' },
      { kind: 'pos', id: '9', label: 'ST-9' },
    ],
  }),
);

const part = (id: string, steps = STEPS) => ({ kind: 'pos', id, label: `ST-${id}`, steps });

test.each<[string, object, Pick<DayForm, 'work' | 'alloc'>]>([
  ['someone without an item', { worker_hours: { a: 8 } }, { work: { a: 8 }, alloc: { a: {} } }],
  [
    'two bookings of one item',
    { entries: [entry('a', 3), entry('a', 2.5)] },
    { work: { a: 5.5 }, alloc: { a: { 'pos:7:': 5.5 } } },
  ],
  [
    'hours that are not split yet',
    { entries: [entry('a', 3)], worker_hours: { a: 8 } },
    { work: { a: 8 }, alloc: { a: { 'pos:7:': 8 } } },
  ],
  [
    'jobs in words, and waiting for one thing',
    {
      entries: [
        entry('a', 1, { item_kind: 'other', item_id: '', item_label: 'Kran' }),
        entry('a', 2, { item_kind: 'other', item_id: '', item_label: 'Besen' }),
        entry('a', 3, { item_kind: 'wait', item_id: '4', item_label: 'Regen' }),
        entry('a', 2, { item_kind: 'wait', item_id: '4', item_label: 'Kran' }),
      ],
    },
    { work: { a: 8 }, alloc: { a: { 'other::Kran': 1, 'other::Besen': 2, 'wait:4:': 5 } } },
  ],
  [
    'progress of a part, nothing booked: everyone was on it',
    { progressed: [part('7')], worker_hours: { a: 8, b: 4 } },
    { work: { a: 8, b: 4 }, alloc: { a: { 'pos:7:': 8 }, b: { 'pos:7:': 4 } } },
  ],
  [
    'progress beside bookings: nobody is put on it',
    { progressed: [part('9')], entries: [entry('a', 8)] },
    { work: { a: 8 }, alloc: { a: { 'pos:7:': 8 } } },
  ],
])('a record with %s', (_, fields, expected) => {
  const { work, alloc } = fromDay(record(fields), PARTS);
  expect({ work, alloc }).toEqual(expected);
});

test('progress adds steps to an item, and items of the own company only', () => {
  const progressed = [part('7', ['weld']), part('8'), part('9')];
  const entries = [entry('a', 8, { step_key: 'cut,' })];
  const { items } = fromDay(record({ site: 'tavik_de', progressed, entries }), PARTS);
  expect(items.map(({ label, steps, auto }) => [label, steps, auto])).toEqual([
    ['ST-7', ['cut', 'weld'], undefined],
    ['ST-9', STEPS, true],
  ]);
});

test.each([
  [8, 3, [2.5, 2.5, 3]],
  [1, 3, [0.25, 0.25, 0.5]],
  [0.25, 2, [0, 0.25]],
  [10, 3, [3.25, 3.25, 3.5]],
  [0, 2, [0, 0]],
  [8, 0, []],
])('%p hours over %p items', (hours, n, shares) => {
  const items = Array.from({ length: n }, (_, i) => ({ kind: 'other' as const, id: '', label: `${i}` }));
  const none = { type_key: '', steps: [], stage: '' };
  const form = formOf({
    items: items.map(item => ({ ...item, ...none })),
    alloc: items.map((_, item) => ({ worker_id: 'a', item, hours: 1 })),
    work: { a: hours },
    note: '',
  });
  equalSplit(form, 'a');
  expect(Object.values(form.alloc.a ?? {})).toEqual(shares);
});

test('a new item comes first, with everyone who is there; a known one gets the steps it lacks', () => {
  const form = fromDay(record({ entries: [entry('a', 8)], worker_hours: { a: 8, b: 6 } }), PARTS);
  addItem(form, { kind: 'pos', id: '9', label: 'ST-9' });
  addItem(form, { kind: 'pos', id: '7', label: 'ST-7', steps: ['weld'] });
  expect(form.items.map(({ label, steps }) => [label, steps])).toEqual([
    ['ST-9', []],
    ['ST-7', ['weld']],
  ]);
  expect(form.alloc).toEqual({ a: { 'pos:9:': 4, 'pos:7:': 4 }, b: { 'pos:9:': 6 } });
  expect(totalsOf(form)).toEqual({ people: 2, hours: 14, items: 2, unsplit: 0, idle: [] });
});

test('hours are written with the decimals they need', () => {
  setLang('de');
  expect([0, 8, 7.5, 7.25, 7.1, 2.333, 1240].map(shortHours)).toEqual([
    '0',
    '8',
    '7,5',
    '7,25',
    '7,10',
    '2,33',
    '1.240',
  ]);
});
