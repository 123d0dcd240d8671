import { setLang } from '@/core/texts';
import type { TradeRate } from '../model/records';
import {
  checkFigures,
  costParse,
  costText,
  costTotal,
  hourForm,
  keptHours,
  keptMaterials,
  linesOf,
  materialForm,
  newHour,
  newMaterial,
  readHour,
  suggestTrades,
} from './lines';

const TRADES: TradeRate[] = [
  { code: 'weld', tr: 'Kaynakçı', de: 'Schweißer', en: 'Welder', rate: 52 },
  { code: 'fit1', tr: 'Montajcı', de: 'Monteur', rate: '45.5' },
  { code: 'fit2', tr: 'Montajcı', de: 'Monteur', rate: 60 },
];

beforeEach(() => setLang('de'));

test.each([
  ['de', '12.500', 12500],
  ['de', '1.234,5', 1234.5],
  ['de', '1,5', 1.5],
  ['en', '1,250.00', 1250],
  ['en', '1.250', 1.25],
  ['de', '12 h', 12],
  ['de', '€ 1.250,50', 1250.5],
  ['de', '7:30', Number.NaN],
  ['de', '1 1/2', Number.NaN],
  ['de', ' ', 0],
  ['de', 'viel', Number.NaN],
] as const)('%s: %p is read as %p', (code, typed, value) => {
  setLang(code);
  expect(costParse(typed)).toBe(value);
});

test.each(['de', 'tr', 'en'] as const)('%s: a stored number reads back as the same', code => {
  setLang(code);
  for (const value of [0.25, 0.125, 1.125, 45, 45.5, 2500, 1234.567, 12345.6789]) {
    expect(costParse(costText(value))).toBe(value);
  }
});

test('an hour line costs persons, hours and rate, to the cent', () => {
  const amount = (p: string, h: string, r: string) => readHour({ n: 'x', p, h, r }, TRADES).a;
  expect([
    amount('2', '8', '45'),
    amount('', '8', '45'),
    amount('0,5', '8', '45'),
    amount('3', '3,33', '47,5'),
    amount('1', '2,25', '47,50'),
  ]).toEqual([720, 360, 180, 474.53, 106.88]);
});

test('two lines of half a cent add up as they are printed', () => {
  const line = { n: 'x', p: '1', h: '2,25', r: '47,50' };
  expect(costTotal([line, line], [], TRADES)).toBe(213.76);
});

test('an untouched line goes back as it was stored, also where two trades share a name', () => {
  const stored = { t: 'fit2', n: 'eski ad', p: 0.25, h: '8.00', r: 45, a: 90 };
  const form = hourForm(stored, TRADES);
  expect(form.n).toBe('Monteur');
  expect(readHour(form, TRADES)).toBe(stored);
  expect(readHour({ ...form, stored: undefined, r: '50' }, TRADES)).toMatchObject({ t: 'fit2', a: 100 });
});

test('what was added and left empty is not saved, an amount without an item is', () => {
  expect(keptHours([newHour(), { ...newHour(), r: '45' }, { ...newHour(), h: '2' }], TRADES)).toHaveLength(1);
  expect(
    keptMaterials([newMaterial(), { k: '', q: '', a: '90' }, materialForm({ k: 'Kran', q: '', a: 0 })]),
  ).toHaveLength(2);
});

test('trades are found in every language and with Turkish letters as people type them', () => {
  expect(suggestTrades(TRADES, 'mon')).toHaveLength(2);
  expect(suggestTrades(TRADES, 'kaynakci')).toEqual([]);
});

test('a slip names its field and stops the save', () => {
  expect(() =>
    checkFigures([
      ['Betrag', ' 12 h'],
      ['Std.', ''],
    ]),
  ).not.toThrow();
  expect(() =>
    checkFigures([
      ['Betrag', '12'],
      ['Std.', '1,5,5'],
    ]),
  ).toThrow('Std.');
});

test('booked hours become lines by trade', () => {
  const trades = [
    { t: 'weld', p: 3, h: 10 },
    { n: 'Gerüstbauer', h: 4 },
  ];
  expect(linesOf({ code: 'NT-02', name: '', hours: 14, trades }, TRADES)).toEqual([
    { n: 'Schweißer', p: '3', h: '3,33', r: '52', t: 'weld' },
    { n: 'Gerüstbauer', p: '1', h: '4', r: '' },
  ]);
});
