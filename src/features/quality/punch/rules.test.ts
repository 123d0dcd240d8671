import { acceptanceOf, printHref } from './acceptance';
import { punchBody, punchForm } from './form';
import type { PunchItem } from './records';
import { ANY, filterPunch, NO_FILTERS, searchable } from './rules';

const item = (fields: Partial<PunchItem>): PunchItem => ({
  key: String(fields.no),
  id: fields.no ?? 0,
  no: 0,
  src: 'punch',
  photos: [],
  ...fields,
});

const ITEMS = searchable([
  item({ no: 1, descr: 'İskele sökülecek', responsible: 'Emre', trade: 'site', late: true }),
  item({ no: 2, descr: 'Anstrich', trade: 'coating', done: true }),
  item({ no: 3, descr: 'Bolts', src: 'part', ncr: 'NCR-033', unit_label: 'IPE 200' }),
  item({ no: 4, descr: null, responsible: null, trade: null }),
]);

test.each([
  [{}, [1, 3, 4]],
  [{ status: 'late' }, [1]],
  [{ status: 'all' }, [1, 2, 3, 4]],
  [{ responsible: 'Emre' }, [1]],
  [{ responsible: '' }, [3, 4]],
  [{ status: 'all', trade: '' }, [3, 4]],
  [{ search: ' iskele ' }, [1]],
  [{ search: 'SÖKÜ' }, [1]],
  [{ search: 'ipe' }, [3]],
  [{ search: 'ncr-033' }, [3]],
  [{ search: 'emre', responsible: '' }, []],
] as const)('the filters %j leave %j', (filters, numbers) => {
  const { rows } = filterPunch(ITEMS, { ...NO_FILTERS, ...filters });
  expect(rows.map(({ no }) => no)).toEqual(numbers);
});

test('the counts follow every filter but the status', () => {
  const { counts } = filterPunch(ITEMS, { status: 'late', responsible: '', trade: ANY, search: '' });
  expect(counts).toEqual({ open: 2, late: 0, all: 3 });
});

test('a chosen user goes before a typed name', () => {
  const form = { ...punchForm(), responsible_id: 3, responsible: 'Maier', descr: ' x ' };
  expect(punchBody('', form)).toMatchObject({ id: '', responsible_id: 3, responsible: '', descr: 'x', cat: 'B' });
});

test.each([
  [
    { parts: '0', result: '', lang: null },
    { parts: false, result: 'rest', lang: 'de' },
  ],
  [
    { parts: '', result: 'no' },
    { parts: false, result: 'no' },
  ],
  [{ parts: '1' }, { parts: true }],
])('an acceptance stored as %j begins with %j', (stored, values) => {
  expect(acceptanceOf(stored)).toMatchObject(values);
});

test('a record too long for an address is printed as it is stored, if it is', () => {
  const long = acceptanceOf({ scope: 'ü'.repeat(2000), parts: 1 });
  expect(printHref(7, long, true)).toBe('/abnahme.php?pid=7&lang=de');
  expect(printHref(7, long, false)).toMatch(/&ov=.*%22parts%22%3A1%2C/);
  expect(printHref(7, acceptanceOf(), true)).toMatch(/&ov=.*%22parts%22%3A0%2C/);
});
