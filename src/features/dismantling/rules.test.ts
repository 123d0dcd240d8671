import { setLang } from '@/core/texts';
import { entryBody, entryForm, typedWeight, usualWeight } from './form';
import { type DismantlingRow, readLog } from './records';
import { photoOf } from './requests';
import { byDay, filtered, found, onDay } from './rules';

const row = (fields: Partial<DismantlingRow>): DismantlingRow => ({
  id: 1,
  d: '2030-05-03',
  pos: 'D-001',
  pos_auto: true,
  profile: 'HEB 200',
  qty: 1,
  ...fields,
});

const typed = { ...entryForm(undefined, '2030-05-03'), profile: ' heb200 ' };

test.each([
  ['de', { len: '1.200', qty: '2' }, { len: '1200', qty: 2, kg: '147.12', kg_manual: 0 }],
  ['en', { len: '1,200.5', qty: '' }, { len: '1200.5', qty: 1, kg: '73.59' }],
  ['de', { len: '12.5', qty: '0' }, { len: '12.5', qty: 1, kg: '0.77' }],
  ['de', { len: '' }, { len: 0, kg: '', kg_manual: 0 }],
  ['tr', { len: '', kg: '12.5' }, { kg: '12.5', kg_manual: 1 }],
] as const)('in %s, %j is sent as %j', (lang, fields, body) => {
  setLang(lang);
  expect(entryBody({ ...typed, ...fields })).toMatchObject({ id: 0, pos: '', profile: 'heb200', ...body });
});

test.each([
  ['de', '1250,5'],
  ['en', '1250.5'],
] as const)('in %s, a stored length is filled in as %s and read back', (lang, text) => {
  setLang(lang);
  const form = entryForm(row({ len: '1250.50' }), '');
  expect(form.len).toBe(text);
  expect(entryBody(form).len).toBe('1250.5');
});

test('only another piece weighs anew', () => {
  setLang('de');
  // The server has weighed what this app doesn't know.
  const stored = row({ profile: 'Sonderprofil', len: 1000, kg: 80 });
  const form = entryForm(stored, '');
  expect(entryBody({ ...form, note: 'verbogen' }, stored)).toMatchObject({ kg: '80', kg_manual: 0 });
  expect(entryBody({ ...form, len: '2000' }, stored)).toMatchObject({ kg: '', kg_manual: 0 });
  const byHand = row({ len: 1000, kg: 80, manual: true });
  expect(entryBody({ ...entryForm(byHand, ''), len: '2000' }, byHand)).toMatchObject({ kg: '80', kg_manual: 1 });
  expect(usualWeight({ ...entryForm(byHand, ''), kg: null }, byHand)).toBe(61.3);
});

test.each([
  ['', 61.3, null],
  ['61,34', 61.3, null],
  ['61,4', 61.3, '61,4'],
  ['61,3', null, '61,3'],
  ['1..', 61.3, '1..'],
])('the weight "%s" beside %s is kept as %s', (text, usual, kept) => {
  setLang('de');
  expect(typedWeight(text, usual)).toBe(kept);
});

test('a piece that was entered late joins its day', () => {
  const rows = [
    row({ id: 3, d: '2030-05-02', kg: 5, qty: '2' }),
    row({ id: 2, kg: '1.5' }),
    row({ id: 1, d: '2030-05-02', kg: null }),
  ];
  expect(byDay(rows).map(({ d, kg, qty, rows }) => [d, kg, qty, rows.length])).toEqual([
    ['2030-05-03', 1.5, 1, 1],
    ['2030-05-02', 5, 3, 2],
  ]);
});

test.each(['ipe', 'IPE', 'ipe200', ' ingrid', 'd-001'])('"%s" finds the beam of İngrid', search => {
  setLang('tr');
  expect(found([row({ profile: 'ipe-200', lib: 'IPE 200', by: 'İngrid' })], search)).toHaveLength(1);
});

test('a new photo has a new address', () => {
  const upd = { at: '2030-05-03 14:07:31' };
  expect(photoOf(7, row({ upd }))).not.toBe(photoOf(7, row({})));
});

test('without a line, yesterday’s log knows what belongs to today and to this week', () => {
  const rows = ['2030-05-05', '2030-05-06', '2030-05-06'].map((d, id) => row({ id, d, kg: '20' }));
  const amount = { kg: 99, qty: 9 };
  const log = readLog({
    rows,
    today: '2030-05-07',
    mon: '2030-04-29',
    sum: { day: amount, week: amount, all: amount },
  });
  const now = onDay(log, '2030-05-05');
  expect(now.sum).toEqual({ day: { kg: 0, qty: 0 }, week: { kg: 40, qty: 2 }, all: amount });
  expect(filtered(now).week).toHaveLength(2);
  expect(onDay(log, '2030-05-07')).toBe(log);
});
