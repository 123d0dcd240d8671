import { setLang } from '@/core/texts';
import { shapes, wordsIn } from '@/shared/charts/readSvg';
import type { SerialProduct } from '../base/records';
import { difference } from './difference';
import { totalOf, workIn } from './targets';
import { type Column, targetsChart } from './targetsChart';

beforeEach(() => setLang('de'));

const products: SerialProduct[] = [
  { id: 9, code: 'A', worktype: 'steel', target_h: '0.5' },
  { id: 2, code: 'B', worktype: 'steel', unit: 'kg', target_h: 0.1 },
  { id: 3, code: 'C', worktype: 'kit' },
];

test('a target is what was made times the target of each product', () => {
  const work = workIn(
    { '2029-W52': { 2: { n: 50, h: 4 }, 9: { n: '10', h: '6.5' }, 3: { h: 3 } }, '2030-W01': { 9: { n: 2 } } },
    products,
  );
  const both = ['2029-W52', '2030-W01'];
  expect(totalOf(work, both, ['steel'])).toEqual({ hours: 10.5, target: 11 });
  expect(totalOf(work, [...both, '2030-W02'], ['steel', 'kit'])).toEqual({ hours: 13.5, target: 11 });
  expect(work.get('2029-W52')?.get('steel')?.made).toEqual([
    [10, undefined],
    [50, 'kg'],
  ]);
  expect(work.get('2030-W01')?.has('kit')).toBe(false);
});

test.each([
  [10.5, 8, 1, '+2,5'],
  [8, 10.5, 1, '−2,5'],
  [0.1 + 0.2, 0.3, 1, '0'],
  [7.6, 8, 0, '0'],
])('%p hours against %p', (hours, target, decimals, text) => {
  expect(difference({ hours, target }, decimals).text).toBe(text);
});

const chart = (column: Partial<Column>, count = 12, width = 300) => {
  const columns = Array.from({ length: count }, (_, i) => ({ name: `K${i + 1}`, hours: 0, target: 0, ...column }));
  const svg = targetsChart(columns, width, 'Stunden');
  const each = (name: string) => shapes(svg, name).length / count;
  return {
    bars: shapes(svg, 'rect').filter(({ fill }) => fill !== 'none').length / count,
    open: shapes(svg, 'rect').filter(({ fill }) => fill === 'none').length / count,
    targets: Math.floor(each('line')),
    over: wordsIn(svg).find(words => !words.startsWith('K')),
  };
};

test.each<[string, Partial<Column>, object]>([
  ['nothing', {}, { bars: 0, open: 0, targets: 0, over: undefined }],
  ['hours alone', { hours: 5 }, { bars: 1, open: 0, targets: 0, over: undefined }],
  ['a target alone', { target: 5 }, { bars: 0, open: 1, targets: 1, over: undefined }],
  ['fewer hours', { hours: 40, target: 52 }, { bars: 1, open: 1, targets: 1, over: '−12' }],
  ['more hours', { hours: 52, target: 40 }, { bars: 1, open: 0, targets: 1, over: '+12' }],
  ['a difference that would touch the next', { hours: 9000, target: 40 }, { targets: 1, over: undefined }],
])('%s in the chart', (_, column, expected) => {
  expect(chart(column)).toMatchObject(expected);
});

test('one period alone is no wall', () => {
  const [bar] = shapes(targetsChart([{ name: '1', hours: 5, target: 4 }], 300, ''), 'rect');
  expect(Number(bar?.width)).toBeLessThan(40);
});
