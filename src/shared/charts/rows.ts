import { type BarsChartOptions, barColor, GHOST, gapBefore, partsAt, sumOf, valueText } from './barOptions';
import { chartValue } from './chartValue';
import { chartSvg, type Drawing, FONT_BODY, noData } from './drawing';
import { crisp, cutTo, el, hbar, label, REAL_WIDTH, widest } from './markup';
import { type ChartSeries, isKnown, normAll, PALETTE } from './series';

export type RowsPlot = ReturnType<typeof layOut>;

const GAP = 4;
const EDGE = 3;

/** Bars lying beside their labels, for names that need the room. */
export function rowsRender(o: BarsChartOptions, width: number): Drawing<RowsPlot> {
  const labels = (o.labels ?? []).map(String);
  const series = normAll(o.series, labels.length);
  if (!labels.length || !series.length) return noData(o.empty);
  const plot = layOut(o, labels, series, width);
  const { rowHeight, shown } = plot;
  const band = { class: 'tkc-hl', x: 0, y: 0, width, height: rowHeight };
  const inside = [
    el('rect', { ...band, fill: PALETTE.ind, 'fill-opacity': 0.05, visibility: 'hidden' }),
    ...labels.map((_, row) => heading(row, plot) + (o.stacked ? stack(row, plot) : group(row, plot))),
    ...zeroLine(plot),
  ];
  return {
    svg: chartSvg(width, plot.height, o.title || labels.join(', '), inside.join('')),
    legend: shown.map(({ name, color }) => ({ name, color, box: true })),
    plot,
  };
}

function layOut(o: BarsChartOptions, labels: string[], series: ChartSeries[], width: number) {
  const shown = o.stacked ? series : series.filter(({ kind }) => kind !== 'plan');
  const abreast = o.stacked ? 1 : Math.max(1, shown.length);
  const bar = o.barH ?? (abreast > 1 ? 11 : 12);
  const group = abreast * bar + GAP * (abreast - 1);

  const totals = labels.map((_, row) => sumOf(partsAt(shown, row).filter(({ value }) => value > 0)));
  const values = o.stacked ? totals : series.flatMap(row => row.values).filter(isKnown);
  const plans = series.flatMap(({ plan }) => plan ?? []).filter(isKnown);
  const min = Math.min(0, ...values);
  const max = Math.max(0, ...values, ...plans, o.max ?? 0);

  const texts = o.stacked
    ? labels.map((_, row) => chartValue(sumOf(partsAt(shown, row)), o))
    : shown.flatMap(row => row.values.map(value => chartValue(value, o)));
  const valueRoom = o.values === false ? 8 : Math.round(widest(texts, 12, 0.55) + 12);
  const notes = (o.notes ?? []).map(note => note ?? '');
  const longest = Math.max(widest(labels, 13, 0.5), widest(notes, 11.5, 0.5));
  const own = o.labelW ? Math.min(o.labelW, 0.5 * width) : Math.max(60, Math.min(0.42 * width, longest + 14));
  // Where the names don't fit beside the bars, they stand above them.
  const isAbove = longest * REAL_WIDTH + 8 > own;
  const heading = notes.length ? 38 : 23;
  const rowHeight = isAbove ? heading + group + 10 : Math.max(notes.length ? 40 : 30, group + 14);
  const labelRoom = isAbove ? 1 : Math.round(own);
  const scale = (width - valueRoom - labelRoom) / (max > min ? max - min : 1);
  const xOf = (value: number) => labelRoom + (value - min) * scale;
  return {
    form: 'rows' as const,
    o,
    labels,
    series,
    shown,
    width,
    height: labels.length * rowHeight + 2 * EDGE,
    bar,
    group,
    rowHeight,
    abreast,
    isAbove,
    xOf,
    zero: xOf(0),
    topOf: (row: number) => EDGE + row * rowHeight,
    barsOf: (row: number) => EDGE + row * rowHeight + (isAbove ? heading : (rowHeight - group) / 2),
  };
}

/** Through the whole chart, unless it would cross the names. */
function zeroLine({ labels, height, group, isAbove, zero, barsOf }: RowsPlot): string[] {
  const look = { x1: zero, x2: zero, stroke: PALETTE.ind, 'stroke-width': 2 };
  if (!isAbove) return [el('line', { ...look, y1: 2, y2: height - 2 })];
  return labels.map((_, row) => el('line', { ...look, y1: barsOf(row) - 4, y2: barsOf(row) + group + 4 }));
}

function heading(row: number, { o, labels, width, rowHeight, isAbove, topOf, barsOf }: RowsPlot): string {
  const top = topOf(row);
  const isMarked = o.highlight === row;
  const words = o.notes?.[row] ?? '';
  const note = isAbove ? cutTo(width - 4, words, 11.5) : words;
  const baseLine = isAbove ? barsOf(row) - (note ? 23 : 8) : top + rowHeight / 2 + (note ? -3 : 4.5);
  const look = isMarked ? { weight: 700, fill: PALETTE.ind } : { weight: 600, fill: PALETTE.ink };
  return [
    isMarked && el('rect', { x: 0, y: top, width, height: rowHeight, fill: PALETTE.sel }),
    row > 0 && el('line', { x1: 0, x2: width, y1: crisp(top), y2: crisp(top), stroke: PALETTE.grid }),
    label(2, baseLine, labels[row] ?? '', { size: 13, ...look }),
    note && label(2, baseLine + 15, note, { size: 11.5, fill: PALETTE.mut, 'font-family': FONT_BODY }),
  ]
    .filter(Boolean)
    .join('');
}

function stack(row: number, { o, shown, bar, xOf, zero, barsOf }: RowsPlot): string {
  const parts = partsAt(shown, row).filter(({ value }) => value > 0);
  const top = barsOf(row);
  let end = zero;
  let markup = '';
  for (const part of parts) {
    const long = xOf(part.value) - zero;
    const start = end === zero ? end : end + gapBefore(long);
    end += long;
    markup +=
      part === parts.at(-1)
        ? hbar(start, Math.max(start, end), top, bar, { fill: part.color })
        : el('rect', { x: start, y: top, width: Math.max(0, end - start), height: bar, fill: part.color });
  }
  if (o.values === false) return markup;
  const words = chartValue(parts.length ? sumOf(parts) : null, o);
  return markup + label(end + 6, top + bar / 2 + 4, words, { weight: 600, fill: PALETTE.ink });
}

function group(row: number, { o, shown, bar, abreast, xOf, zero, barsOf }: RowsPlot): string {
  const size = abreast > 1 ? 11 : 12;
  return shown
    .map((series, k) => {
      const top = barsOf(row) + k * (bar + GAP);
      const plan = series.plan?.[row];
      const value = series.values[row] ?? null;
      const end = value === null ? zero : xOf(value);
      const look = { size, weight: 600, fill: value === null ? PALETTE.mut : PALETTE.ink };
      const wordsAt = Math.max(end, zero, xOf(plan || 0)) + 6;
      return [
        plan && hbar(zero, xOf(plan), top - 2, bar + 4, GHOST),
        hbar(zero, end, top, bar, { fill: barColor(series, row) }),
        o.values !== false && label(wordsAt, top + bar / 2 + size / 3, valueText(value, o), look),
      ]
        .filter(Boolean)
        .join('');
    })
    .join('');
}
