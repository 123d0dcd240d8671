import { setLang } from '@/core/texts';
import { barsRender } from './bars';
import { costBudget, costDist, costMonthly } from './cost';
import { type CostChartData, costMoney } from './costData';
import { shapes, wordsIn } from './readSvg';

beforeEach(() => setLang('de'));

const costs: CostChartData = {
  defs: [
    { code: 's', color: '#2F6FD1', tr: 'Çelik', de: 'Stahl', en: 'Steel' },
    { code: 'l', color: '#C2611F', label: 'Löhne' },
    { code: 't', color: '#178A9A', tr: 'Nakliye' },
  ],
  cats: {
    s: { used: 11_250, budget: 10_000, budget_pct: 112.5, over: true },
    l: { used: 3750 },
    t: { used: 0, budget: 500, budget_pct: 0 },
  },
  monthly: {
    months: ['2030-12', '2031-01'],
    cum: { s: [4000, 11_250], l: [null, 3750] },
    erp: { l: '2031-01-31', s: 'Q1', t: '2031-01-31' },
  },
};

const words = (of: ReturnType<typeof costBudget> | ReturnType<typeof costMonthly>) => {
  const drawing = barsRender(of?.bars ?? {}, 600);
  return drawing.svg === null ? drawing.empty : wordsIn(drawing.svg);
};

test('the budget view names what each category has used of its budget', () => {
  const view = costBudget(costs);
  expect(words(view)).toEqual([
    'Stahl',
    'Budget 10.000 € · 113 %',
    '11.250 €',
    'Löhne',
    'kein Budget',
    '3.750 €',
    'Nakliye',
    'Budget 500 € · 0 %',
    '0 €',
  ]);
  expect(view?.over).toBe('Budget überschritten: Stahl (1.250 € über Budget)');
  expect(costBudget({ ...costs, over_color: '#AA0000' })?.overColor).toBe('#AA0000');
});

test('without any budget there is nothing to compare with', () => {
  setLang('tr');
  const view = costBudget({ ...costs, cats: { s: { used: 5 } } });
  expect(view?.lead).toBe('bütçe yok · Kullanılan');
  expect(view?.bars.series?.[0]?.plan).toBeNull();
});

test.each([
  ['de', 1_234_567, '1,23 Mio'],
  ['en', 1_234_567, '1.23 m'],
  ['tr', 1_234_567, '1,23 mn'],
  ['de', 45_678, '46 Tsd.'],
  ['en', 45_678, '46 k'],
  ['tr', 45_678, '46 bin'],
  ['de', 9876, '9.876'],
])('%s: the ring of a total of %p says %s', (language, used, total) => {
  setLang(language);
  expect(wordsIn(costDist({ ...costs, cats: { s: { used } } })?.svg ?? '')[0]).toBe(total);
});

test('the ring is closed, and its rows run from the largest share down', () => {
  const view = costDist({ ...costs, cur: 'USD', cats: { t: { used: 1 }, l: { used: 2500 }, s: { used: 7500 } } });
  if (!view || view.svg === null) throw new Error('no ring');
  expect(view.rows.map(({ name, money: cost, share }) => [name, cost, share])).toEqual([
    ['Stahl', '7.500 $', '75 %'],
    ['Löhne', '2.500 $', '25 %'],
    ['Nakliye', '1 $', '0 %'],
  ]);
  expect(wordsIn(view.svg)[1]).toBe('$ · Gesamt');
  const segments = shapes(view.svg, 'circle').slice(1);
  expect(segments.map(segment => Number(segment['stroke-dasharray']?.split(' ')[0]))).toEqual([
    expect.closeTo(325.6, 0),
    expect.closeTo(107.2, 0),
    0.6,
  ]);
});

test.each([
  ['EUR', 'Tsd. € · '],
  ['TRY', 'Tsd. ₺ · '],
])('the months run in thousands of %s', (cur, start) => {
  const view = costMonthly({ ...costs, cur });
  expect(words(view)).toEqual(expect.arrayContaining(['0', '5', '10', '15', 'Dez', '2030', 'Jan', '2031']));
  expect(view.note).toBe(
    `${start}ERP-Wert (Löhne) als Stufe am 31.01.2031; Verteilung davor im ERP. ERP-Wert (Stahl) als Stufe am Q1; Verteilung davor im ERP.`,
  );
});

test('before any cost there are words, and without figures nothing', () => {
  const none = { ...costs, cats: {} };
  expect([words(costBudget(none)), costDist(none), words(costMonthly(none)), words(costMonthly(null))]).toEqual([
    'Noch keine Kosten erfasst.',
    { svg: null, empty: 'Noch keine Kosten erfasst.' },
    'Noch keine Kosten erfasst.',
    'Noch keine Kosten erfasst.',
  ]);
  expect([costBudget(null), costDist({ defs: [] })]).toEqual([null, null]);
});

test.each([
  [-1250.4, undefined, '−1.250 €'],
  [null, 'USD', '0 $'],
  [-0.4, 'EUR', '0 €'],
])('money: %p in %p', (value, cur, expected) => {
  expect(costMoney(value, cur)).toBe(expected);
});
