import { baseLine, grid, todayText, xAxis } from './axis';
import { chartSvg, type Drawing, namesOf, noData } from './drawing';
import { drawEnds, placeEnds } from './lineEnds';
import { drawMarks, drawNames, drawRefs } from './lineMarks';
import { type LineChartOptions, type LinePlot, layOut } from './linePlot';
import { crisp, el, tenth } from './markup';
import { type ChartSeries, isKnown, normAll, PALETTE } from './series';

export function lineRender(o: LineChartOptions, width: number): Drawing<LinePlot> {
  const count = o.labels?.length ?? 0;
  const series = normAll(o.series, count);
  if (!series.some(({ values }) => values.some(isKnown))) return noData(o.empty);
  const plot = layOut(o, series, count, width);
  const ends = placeEnds(plot);
  const inside = [
    grid(plot.scale, plot.texts, plot.box),
    baseLine(plot.box),
    xAxis(o, plot.xOf, plot.distance, plot.box.bottom + 16),
    todayLine(o, plot),
    drawMarks(plot),
    drawRefs(plot),
    ...series.map(row => (row.area ? ground(row, plot) : '')),
    ...inOrder(series).map(row => line(row, plot)),
    drawEnds(ends, plot),
    drawNames(ends, plot),
    hoverLayer(plot),
  ];
  return {
    svg: chartSvg(width, plot.height, o.title || namesOf(series), inside.join('')),
    legend: series.map(({ name, color, dash }) => ({ name, color, dash })),
    plot,
  };
}

function todayLine(o: LineChartOptions, { today, xOf, box }: LinePlot): string {
  if (today === null) return '';
  const x = xOf(today);
  const fill = o.quiet ? PALETTE.mut : PALETTE.red;
  const line = { x1: crisp(x), x2: crisp(x), y1: box.top - 4, y2: box.bottom, stroke: fill, 'stroke-dasharray': '2 3' };
  return el('line', line) + todayText(o, box, { x, from: x - 4, to: x + 4, slack: 8, fill });
}

/** Plans lie under everything else, actual values on top. */
function inOrder(series: ChartSeries[]): ChartSeries[] {
  const rank = ({ kind, dash }: ChartSeries) => (kind === 'plan' || dash ? 0 : kind === 'actual' ? 2 : 1);
  return [...series].sort((a, b) => rank(a) - rank(b));
}

/** Gaps have no point: lines run straight across them. */
const pointsOf = ({ values }: ChartSeries, { xOf, box }: LinePlot) =>
  values.flatMap((value, i) => (value === null ? [] : [{ x: tenth(xOf(i)), y: tenth(box.yOf(value)) }]));

const pathThrough = (points: { x: number; y: number }[]) => `M${points.map(({ x, y }) => `${x} ${y}`).join('L')}`;

function ground(series: ChartSeries, plot: LinePlot): string {
  const points = pointsOf(series, plot);
  if (points.length < 2) return '';
  const yBase = tenth(plot.box.yBase);
  const d = `${pathThrough(points)}L${points.at(-1)?.x} ${yBase}L${points[0]?.x} ${yBase}Z`;
  return el('path', { d, fill: series.color, 'fill-opacity': 0.1 });
}

const MOST_DOTTED = 16;

function line(series: ChartSeries, plot: LinePlot): string {
  const { color, dash, dots, kind } = series;
  const points = pointsOf(series, plot);
  const look = {
    fill: 'none',
    stroke: color,
    'stroke-width': kind === 'actual' ? 2.5 : 2,
    'stroke-linejoin': 'round',
    'stroke-linecap': dash ? 'butt' : 'round',
    'stroke-dasharray': dash ? '6 4' : undefined,
  };
  const isDotted = points.length === 1 || (dots ?? (!dash && plot.count <= MOST_DOTTED));
  const dot = { r: 3, fill: color, stroke: '#FFFFFF', 'stroke-width': 1.5 };
  return (
    (points.length > 1 ? el('path', { d: pathThrough(points), ...look }) : '') +
    (isDotted ? points.map(({ x, y }) => el('circle', { cx: x, cy: y, ...dot })).join('') : '')
  );
}

/** Filled by web pages under the pointer. */
const hoverLayer = ({ box }: LinePlot) =>
  el('line', {
    class: 'tkc-xh',
    x1: 0,
    x2: 0,
    y1: box.top,
    y2: box.bottom,
    stroke: PALETTE.ind,
    'stroke-opacity': 0.35,
    visibility: 'hidden',
  }) + el('g', { class: 'tkc-hd' }, '');
