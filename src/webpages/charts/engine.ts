import { type Lang, lang } from '@/core/texts';
import type { BarsChartOptions } from '@/shared/charts/barOptions';
import { type BarsPlot, barsRender } from '@/shared/charts/bars';
import { chartNumber, chartValue } from '@/shared/charts/chartValue';
import { lineRender } from '@/shared/charts/line';
import type { LineChartOptions, LinePlot } from '@/shared/charts/linePlot';
import { el } from '@/shared/charts/markup';
import { ring } from '@/shared/charts/ring';
import { PALETTE } from '@/shared/charts/series';
import { spark } from '@/shared/charts/spark';
import { bullet, emptyBlock, legend, multiples } from './html';

/** A chart in a page's markup, with what it takes to draw it anew and to find values under the pointer. */
export type Figure = { id: string; lang: Lang; width: number; plot?: LinePlot | BarsPlot } & (
  | { kind: 'line'; o: LineChartOptions }
  | { kind: 'bars'; o: BarsChartOptions }
);

/** Web pages learn here of every figure they are about to show. */
export const figures = { made: (_figure: Figure) => {} };

/** Draws the chart for the figure's width; answers what the figure holds. */
export function fillFigure(figure: Figure): string {
  const { kind, o, width } = figure;
  const drawing = kind === 'line' ? lineRender(o, width) : barsRender(o, width);
  if (drawing.svg === null) return emptyBlock(drawing.empty);
  figure.plot = drawing.plot;
  return ((o.legend ?? drawing.legend.length > 1) ? legend(drawing.legend) : '') + drawing.svg;
}

let count = 0;

function wrap(chart: { kind: 'line'; o: LineChartOptions } | { kind: 'bars'; o: BarsChartOptions }): string {
  const id = `tkc${count++}${Date.now().toString(36)}`;
  const figure: Figure = { ...chart, id, lang: lang(), width: Math.round(chart.o.width ?? 600) };
  const inside = fillFigure(figure);
  figures.made(figure);
  const look = { class: `tkc tkc-${chart.kind}`, 'data-tkcid': id, style: 'margin:0 0 8px;min-width:0' };
  return el('figure', look, inside);
}

/** Every chart as markup text, for web pages and for screens that draw a small one themselves. */
export const TKCharts = {
  line: (o: LineChartOptions) => wrap({ kind: 'line', o }),
  bars: (o: BarsChartOptions) => wrap({ kind: 'bars', o }),
  spark,
  bullet,
  multiples,
  ring,
  legend,
  num: chartNumber,
  fmt: chartValue,
  C: PALETTE,
  /** Fits the charts under an element to its width; only web pages have any. */
  fit: (_root?: ParentNode) => {},
  version: '2026-10-10c',
};
