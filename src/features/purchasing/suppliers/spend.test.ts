import { type Lang, setLang } from '@/core/texts';
import { shapes, wordsIn } from '@/shared/charts/readSvg';
import type { PurchaseBoot } from '../records';
import { spendBudget, spendColor, spendPath, spendShare, spendYears } from './spend';
import { spendRing } from './spendRing';

beforeEach(() => setLang('de'));

test('the last three years can be chosen', () => {
  expect(spendYears(new Date(2030, 0, 1))).toEqual(['2030', '2029', '2028']);
});

test.each([
  [{ pid: 7 }, true, '&pid=7&year=2030&proj=1'],
  [{ pid: 7 }, false, '&pid=7&year=2030'],
  [{ sid: 3, pid: 0 }, false, '&serial=3&year=2030'],
  [{}, false, '&year=2030'],
])('the figures of %p, of the whole project: %p', (place, isProject, query) => {
  expect(spendPath(place, 'summary', '2030', isProject)).toBe(`/api/buy.php?a=summary${query}`);
});

test.each([
  ['#aBc', true],
  ['#24116B', true],
  ['#24116', false],
  ['red', false],
  [null, false],
])('the colour %p can be drawn: %p', (color, isDrawn) => {
  expect(spendColor({ color })).toBe(isDrawn ? color : undefined);
});

test.each<[Lang, number, number, string]>([
  ['tr', 1, 8, '%12,5'],
  ['de', 1, 3, '33,3 %'],
  ['en', 1, 8, '12.5%'],
  ['de', 5, 0, '0 %'],
  ['de', -1, 9000, '0 %'],
])('in %s %i of %i is %s', (code, sum, total, text) => {
  setLang(code);
  expect(spendShare(sum, total)).toBe(text);
});

const boot: Pick<PurchaseBoot, 'can' | 'cost_cats'> = {
  can: { cost: true },
  cost_cats: ['material', 'labour', 'equipment', 'transport', 'other'].map(code => ({ code, tr: code })),
};
const summary = {
  pid: 7,
  budget: { material: 800, labour: 5000, equipment: 0, other: null },
  by_cat: { material: 900, transport: 40, other: 0 },
};

test('the budget shows what was planned or spent, but no wages', () => {
  expect(spendBudget(summary, boot)).toMatchObject([
    { name: 'material', spent: 900, budget: 800 },
    { name: 'equipment', spent: 0, budget: 0 },
    { name: 'transport', spent: 40, budget: null },
  ]);
});

test.each([
  [{ ...summary, pid: null }, boot],
  [summary, { ...boot, can: {} }],
])('without a project, or the right to know costs, there is no budget (%#)', (spent, rights) => {
  expect(spendBudget(spent, rights)).toEqual([]);
});

const part = (code: string, sum: number) => ({ code, sum, cnt: 1 });
const types = [
  { code: 'steel', color: '#24116B' },
  { code: 'rent', color: 'teal' },
];

test('the ring is filled clockwise by what was spent, credits left out', () => {
  const svg = spendRing({ total: 380, types: [part('steel', 300), part('credit', -20), part('rent', 100)] }, types);
  const [ground, ...arcs] = shapes(svg, 'circle');
  expect(ground).toMatchObject({ cx: '60', r: '42', stroke: '#ECEAE3', 'stroke-width': '18' });
  expect(arcs.map(arc => [arc.stroke, arc['stroke-dasharray'], arc['stroke-dashoffset']])).toEqual([
    ['#24116B', '197.92 65.97', '0.00'],
    ['#A0A4AA', '65.97 197.92', '-197.92'],
  ]);
  expect(wordsIn(svg)[0]).toBe('380 €');
});

test('a ring without anything spent is empty', () => {
  expect(shapes(spendRing({ total: null, types: [part('steel', 0)] }, types), 'circle')).toHaveLength(1);
});
