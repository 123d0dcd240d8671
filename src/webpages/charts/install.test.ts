/** @jest-environment jsdom */

import type { TKCOST as Costs } from './costs';
import type { TKCharts as Charts } from './engine';

type Page = { TKCharts: typeof Charts; TKCOST: typeof Costs; TK?: { lang: string } };

const page = globalThis as unknown as Page;
let width = 500;

beforeAll(() => {
  document.documentElement.lang = 'de';
  Element.prototype.getBoundingClientRect = () => ({ left: 0, top: 0, width, height: 200 }) as DOMRect;
  require('./install');
});

const chart = { labels: ['1', '2', '3'], xTitle: 'KW', series: [{ name: 'Ist', values: [4, 5, 6] }] };
const settled = () => new Promise(resolve => setTimeout(resolve, 20));
const drawnWidth = () => document.querySelector('svg.tkc-svg')?.getAttribute('viewBox')?.split(' ')[2];

test('a second load keeps the charts of the first', () => {
  const { TKCharts } = page;
  jest.isolateModules(() => require('./install'));
  expect(page.TKCharts).toBe(TKCharts);
  expect(document.querySelectorAll('link[href="/assets/charts.css"]')).toHaveLength(1);
});

test('charts speak the language of the page, costs that of their options', () => {
  expect(page.TKCharts.fmt(45, { unit: '%' })).toBe('45 %');
  page.TK = { lang: 'en-GB' };
  expect(page.TKCharts.fmt(45, { unit: '%' })).toBe('45%');
  expect(page.TKCOST.monthly(null, { lang: 'de' })).toContain('Noch keine Kosten erfasst.');
  expect(page.TKCOST.monthly(null)).toContain('Henüz maliyet yok.');
  page.TK = undefined;
});

test('a chart takes the width of its place and shows its values under the pointer', async () => {
  document.body.innerHTML = page.TKCharts.line(chart);
  expect(drawnWidth()).toBe('600');
  await settled();
  expect(drawnWidth()).toBe('500');
  width = 200;
  page.TKCharts.fit();
  expect(drawnWidth()).toBe('240');

  const figure = document.querySelector('figure');
  const move = (target: Element | null, clientX: number) =>
    target?.dispatchEvent(Object.assign(new Event('pointermove', { bubbles: true }), { clientX, clientY: 50 }));
  move(figure, 190);
  expect(document.querySelector('.tkc-tip')?.textContent).toBe('KW 3Ist6,0');
  move(document.body, 190);
  expect(document.querySelector('.tkc-tip')).toBeNull();
});
