/*
 * Checks the figures, months, output and periods of the unit costs with small made-up products and
 * weeks, without a server or a page. Weeks and months are written by hand as plain objects and go
 * straight into the functions; what is read from the chart are the words in its SVG. The expected
 * results hang on `DAY`, from which the functions count their weeks and months back.
 */
import { setLang } from '@/core/texts';
import { wordsIn } from '@/shared/charts/readSvg';
import type { Made, SerialProduct, SeriesBoot } from '../base/records';
import { figuresOf, speedsOf, unitHours, watchedIn } from './figures';
import { monthOf, monthsOf } from './months';
import { mainProducts, mainUnit, outputOf } from './output';
import { outputChart } from './outputChart';
import { periodsOf, trendOf, yearsOf } from './trends';

// The expected texts have a decimal comma and a dot for thousands, which only holds in German.
beforeEach(() => setLang('de'));

/** A Thursday in week 11. */
const DAY = '2030-03-14';

/**
 * Has no unit, prices or stock unless a test gives them; the functions must take what is missing
 * as empty.
 */
const product = (id: number, values: Partial<SerialProduct> = {}): SerialProduct => ({ id, code: `P${id}`, ...values });

// Demand and stock may be texts. A difference of 0.004 is rounded away, a stock of -3 adds to what
// is missing, and a surplus (5 against 60) gives 0 and not -55.
test.each([
  [12.004, 12, 0],
  ['40.5', '12.25', 28.25],
  [0, -3, 3],
  [5, 60, 0],
])('of a demand of %p and a stock of %p are missing %p', (demand, stock, missing) => {
  // What is missing comes from the product alone, so the weeks can stay empty.
  expect(figuresOf([product(1, { demand, stock })], {}, DAY)[0]?.missing).toBe(missing);
});

// With a rate of 1 and no prices, the unit cost is the hours that a unit takes.
const watched = (weeks: Record<string, Record<string, Made>>, rate: number | null = 1) =>
  watchedIn(figuresOf([product(1), product(2)], weeks, DAY), weeks, rate, DAY)?.product.id;

// In the first case all weeks give 112 / 110 = 1.018 hours and the last one 1.2, a ratio of 1.18.
// In the second, product 2 wins with 3 / 1.2 = 2.5 against 2 / 1.1 = 1.82. A ratio of 1.004 stays
// below the limit of 1.005. Week 5 is not among the last six, 6 to 11, so its doubled cost doesn't
// count. In the last case week 11 has no cost, and the search goes back to week 10.
test.each([
  ['one that has risen', { '2030-W02': { 1: { n: 100, h: 100 } }, '2030-W09': { 1: { n: 10, h: 12 } } }, 1],
  [
    'the one that has risen more',
    { '2030-W02': { 1: { n: 9, h: 9 }, 2: { n: 9, h: 9 } }, '2030-W11': { 1: { n: 1, h: 2 }, 2: { n: 1, h: 3 } } },
    2,
  ],
  [
    'of equals the first',
    { '2030-W02': { 1: { n: 9, h: 9 }, 2: { n: 9, h: 9 } }, '2030-W11': { 1: { n: 1, h: 2 }, 2: { n: 1, h: 2 } } },
    1,
  ],
  [
    'none for half a percent',
    { '2030-W02': { 1: { n: 1e6, h: 1e6 } }, '2030-W11': { 1: { n: 1, h: 1.004 } } },
    undefined,
  ],
  [
    'none whose last cost is weeks ago',
    { '2029-W50': { 1: { n: 9, h: 9 } }, '2030-W05': { 1: { n: 9, h: 18 } } },
    undefined,
  ],
  [
    'one that had risen before a week without hours',
    { '2030-W02': { 1: { n: 90, h: 90 } }, '2030-W10': { 1: { n: 9, h: 12 } }, '2030-W11': { 1: { n: 1 } } },
    1,
  ],
])('watched is %s', (_, weeks, id) => {
  expect(watched(weeks)).toBe(id);
  // Without a rate there is no usual cost, the ratio stays 0 and no product can pass the limit.
  expect(watched(weeks, null)).toBeUndefined();
});

test('the speed of a type of work is that of all its products of one unit', () => {
  // The first has no unit and counts as "adet", so it shares a group with the third; the second
  // stands alone.
  const products = [
    product(1, { worktype: 'steel' }),
    product(2, { worktype: 'steel', unit: 'kg' }),
    product(3, { worktype: 'steel', unit: 'adet' }),
  ];
  // Seen from week 11, the last four weeks are 8 to 11 and the four before 4 to 7.
  const weeks = {
    '2030-W07': { 1: { n: 5, h: 10 }, 2: { n: 5 } },
    '2030-W08': { 1: { n: 4, h: 4 }, 2: { n: 5, h: 5 } },
    '2030-W11': { 3: { n: 4, h: 8 } },
  };
  // For "adet" that is 12 / 8 = 1.5 hours now against 10 / 5 = 2 before, hence 0.75. The kilograms
  // have no hours in week 7, so there is nothing to compare and the ratio is null.
  expect(speedsOf(figuresOf(products, weeks, DAY), [{ code: 'steel', name: 'Stahlbau' }])).toMatchObject([
    { name: 'Stahlbau', lastFour: { n: 8, h: 12 }, week: { n: 4, h: 8 }, ratio: 0.75 },
    { unit: 'kg', lastFour: { n: 5, h: 5 }, ratio: null },
  ]);
});

test('a closed month keeps its rate and prices, the current one has those of today', () => {
  const [post, kit] = [product(7, { mat_cost: 20, coat_cost: '1.5' }), product(8)];
  // February has 99 units in the history, too, to show that the closed figures win over it.
  // Numbers come as texts in one closed row and as numbers in the other.
  const boot = {
    products: [post, kit],
    rate: 50,
    hist: { w: {}, m: { '2030-03': { 7: { n: 10, h: 5 } }, '2030-02': { 7: { n: 99, h: 99 } } } },
    months: [
      { ym: '2030-02', product_id: '7', made: '10', hours: '5', rate: '40', mat_cost: '12', coat_cost: null },
      { ym: '2030-02', product_id: 8, made: 10, hours: 5, rate: null },
    ],
  } as unknown as SeriesBoot;
  // February is closed for two products but is listed once; March comes from the day.
  expect(monthsOf(boot.months ?? [], DAY)).toEqual(['2030-03', '2030-02']);
  // 5 hours at 40 for 10 units are 20, and the closed material price of 12 makes it 32. Today's
  // prices would add 21.5 instead.
  expect(monthOf(boot, '2030-02', post)).toMatchObject({ cost: 32, labour: 20, rate: 40 });
  // A closed month without a rate doesn't fall back to today's 50.
  expect(monthOf(boot, '2030-02', kit)).toMatchObject({ cost: null, rate: 0 });
  // 5 hours at 50 for 10 units are 25, plus today's 20 and 1.5.
  expect(monthOf(boot, '2030-03', post)).toMatchObject({ cost: 46.5, made: { n: 10, h: 5 } });
  expect(monthOf(boot, '2030-03', kit)).toMatchObject({ cost: null, made: { n: 0, h: 0 } });
});

/**
 * Out of order on purpose: a past year must come out sorted.
 */
const known = { '2029-W02': {}, '2029-W01': {}, '2030-W01': {} };

// The current year is counted back from the day, whether or not something is known of a period;
// six months may thus reach into the year before. A past year ignores the range and has just its
// known weeks, and 2027 has none.
test.each([
  ['w', '6', '2030', ['2030-W06', '2030-W11', 6]],
  ['w', 'ytd', '2030', ['2030-W01', '2030-W11', 11]],
  ['w', '12', '2029', ['2029-W01', '2029-W02', 2]],
  ['m', '6', '2030', ['2029-10', '2030-03', 6]],
  ['m', 'ytd', '2030', ['2030-01', '2030-03', 3]],
  ['w', '12', '2027', [undefined, undefined, 0]],
] as const)('periods: %s %s of %s', (kind, range, year, expected) => {
  const periods = periodsOf(known, { kind, range, year }, DAY);
  expect([periods[0], periods.at(-1), periods.length]).toEqual(expected);
});

test('the years are those of the months and the current one', () => {
  // The current year is there although no month of it is known.
  expect(yearsOf({ '2028-12': {}, '2029-01': {}, '2029-02': {} }, DAY)).toEqual(['2030', '2029', '2028']);
});

test('the average of a trend weighs each period by what was made in it', () => {
  // At a rate of 10 and a material price of 2, the first period costs 1 × 10 + 2 = 12 and the last
  // 7 / 4 × 10 + 2 = 19.5. Together they are 8 hours for 8 units, which gives 12 again; the plain
  // mean of the two costs would be 15.75.
  const weeks = { a: { 1: { n: 1, h: 1 } }, b: { 1: { n: 3 } }, c: { 1: { n: 4, h: 7 } } };
  expect(trendOf(product(1, { mat_cost: 2 }), weeks, ['a', 'b', 'c'], 10)).toEqual({
    costs: [12, null, 19.5],
    average: 12,
  });
});

test('the chart begins with what is made most, and sums up the others of the unit', () => {
  const made = [3, 9, 5, 9, 1, 7, 8];
  // Product 2 is in kilograms; the others are "adet", be it written out or by default.
  const products = made.map((n, i) => product(i + 1, { made: n, unit: i === 1 ? 'kg' : i === 2 ? 'adet' : null }));
  expect([mainUnit(products), mainUnit([])]).toEqual(['adet', 'adet']);
  const chosen = mainProducts(products);
  // Products 2 and 4 both made 9 and keep their order. Products 1 and 5, with 3 and 1, are left
  // over.
  expect(chosen).toEqual([2, 4, 7, 6, 3]);
  const weeks = { k: Object.fromEntries(made.map((n, i) => [i + 1, { n }])) };
  const output = (unit: string) =>
    outputOf(products, { weeks, keys: ['k', 'l'], unit, chosen }).map(({ values }) => values);
  // The layers follow the order of the products, not the amounts. The last one is the rest, 3 + 1
  // = 4, and week "l", of which nothing is known, counts as 0.
  expect(output('adet')).toEqual([
    [5, 0],
    [9, 0],
    [7, 0],
    [8, 0],
    [4, 0],
  ]);
  // Nothing of this unit is left over, so there is no layer for others.
  expect(output('kg')).toEqual([[9, 0]]);
});

test.each([
  [12, '36'],
  [12000, undefined],
])('on a small phone each week has its name, and the total of %p and twice as much: %p', (made, total) => {
  const names = Array.from({ length: 12 }, (_, i) => String(i + 42));
  const layers = [made, 2 * made].map(value => ({ name: 'P', color: '#2F6FD1', values: names.map(() => value) }));
  const words = wordsIn(outputChart(layers, names, 270, 'Fertigung'));
  expect(words).toEqual(expect.arrayContaining(names));
  // The totals are 36 and 36.000. The longer one has no room above its narrow column and must be
  // left out, while the names of the weeks stay.
  expect(words.find(word => word === '36' || word === '36.000')).toBe(total);
});

// Below 0.1 there are three decimals instead of two; unknown hours give a dash.
test.each([
  [0.412, '0,41'],
  [0.0245, '0,025'],
  [null, '—'],
])('%p hours for a unit are %s', (hours, text) => {
  expect(unitHours(hours)).toBe(text);
});
