import { costBudget, costDist, costMonthly } from '@/shared/charts/cost';
import { type Costs, costMoney, costText, defs } from '@/shared/charts/costData';
import { PALETTE } from '@/shared/charts/series';
import { esc } from '@/shared/report/esc';
import { TKCharts } from './engine';
import { box, emptyBlock, font } from './html';

/** The language of the options holds for everything, see `install`. */
export type CostChartOptions = {
  lang?: string;
  cur?: string;
  width?: number;
  labelW?: number;
  height?: number;
  size?: number;
};

const inCurrency = (data: Costs, o?: CostChartOptions) => data && { ...data, cur: o?.cur };
const noCost = () => emptyBlock(costText('empty'), 22);
const { ink, mut } = PALETTE;

function budget(data: Costs, o: CostChartOptions = {}): string {
  const view = costBudget(inCurrency(data, o));
  if (!view) return '';
  if (!view.bars.labels?.length) return noCost();
  const lead = box('div', { font: font(13, 1.35), color: mut, 'margin-bottom': 4 }, esc(view.lead));
  return lead + TKCharts.bars({ ...view.bars, width: o.width, labelW: o.labelW ?? 150 }) + overList(data, o);
}

function overList(data: Costs, o: CostChartOptions = {}): string {
  const view = costBudget(inCurrency(data, o));
  if (!view?.over) return '';
  return box('div', { font: font(13, 1.4, 600), color: view.overColor, 'margin-top': 4 }, esc(view.over));
}

function dist(data: Costs, o: CostChartOptions = {}): string {
  const view = costDist(inCurrency(data, o), o.size);
  if (!view) return '';
  if (view.svg === null) return noCost();
  const square = { display: 'inline-block', width: 10, height: 10, 'border-radius': 2, 'margin-right': 7 };
  const rows = view.rows.flatMap(({ name, color, money: cost, share }) => [
    box('div', {}, box('span', { ...square, background: color }) + esc(name)),
    box('div', { 'text-align': 'right', 'font-weight': '600' }, esc(cost)),
    box('div', { 'text-align': 'right', color: mut }, esc(share)),
  ]);
  const grid = { display: 'grid', 'grid-template-columns': 'repeat(3,auto)', gap: '5px 14px', font: font(13, 1.3) };
  const legend = box('div', { ...grid, color: ink, 'font-variant-numeric': 'tabular-nums' }, rows.join(''));
  const look = { display: 'flex', 'flex-wrap': 'wrap', 'align-items': 'center', gap: '14px 22px' };
  return box('div', look, view.svg + legend, { class: 'tkcost-dist' });
}

function monthly(data: Costs, o: CostChartOptions = {}): string {
  const { bars, note } = costMonthly(inCurrency(data, o));
  if (!bars.labels?.length) return noCost();
  const { width, height = 230 } = o;
  const chart = TKCharts.bars({ ...bars, width, height, legend: true });
  return chart + box('div', { font: font(12.5, 1.4), color: mut }, esc(note));
}

/** The cost charts as HTML text. */
export const TKCOST = {
  budget,
  dist,
  monthly,
  overList,
  defs: (data: Costs) => defs(data),
  money: (value: unknown, o?: CostChartOptions) => costMoney(value, o?.cur),
  version: '2026-10-11',
};
