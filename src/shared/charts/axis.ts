import { chartValue, type ValueFormat } from './chartValue';
import { chartText } from './drawing';
import { crisp, el, label, textWidth, widest } from './markup';
import { PALETTE, type SeriesInput } from './series';

export type AxisScale = { lo: number; hi: number; step: number; k: number; ticks: number[]; dec: number };

const FACTORS = [1, 2, 2.5, 4, 5];

/** Three to six even steps around the values, as tight as round numbers allow. */
export function nice(lo: number, hi: number, isWhole = false): AxisScale {
  const top = hi > lo ? hi : lo + 1;
  const span = top - lo;
  const size = 10 ** Math.floor(Math.log10(span / 4));
  let best = { lo, step: span / 4, k: 4, score: Number.POSITIVE_INFINITY };
  if (isWhole) best.step = Math.max(1, Math.ceil(best.step));
  for (const power of [size / 10, size, size * 10]) {
    for (const factor of FACTORS) {
      const step = Number((factor * power).toPrecision(6));
      if (step <= 0 || (isWhole && !Number.isInteger(step))) continue;
      const from = Math.floor(lo / step + 1e-9) * step;
      const range = Math.ceil(top / step - 1e-9) * step - from;
      const k = Math.round(range / step);
      if (k < 3 || k > 6) continue;
      const score = (range - span) / range + 0.06 * Math.abs(k - 4) + (factor === 4 || factor === 2.5 ? 0.03 : 0);
      if (score < best.score) best = { lo: from, step, k, score };
    }
  }
  const { lo: from, step, k } = best;
  return {
    lo: from,
    hi: from + k * step,
    step,
    k,
    ticks: Array.from({ length: k + 1 }, (_, i) => Number((from + i * step).toFixed(9))),
    dec: Math.min(3, String(Number(step.toFixed(6))).split('.')[1]?.length ?? 0),
  };
}

type AxisOptions = ValueFormat & {
  labels?: readonly (string | number)[] | null;
  /** A second row under the labels, written where it changes: years under weeks. */
  sub?: readonly (string | number | null)[] | null;
  xTitle?: string | null;
  /** Only whole steps on the axis. */
  int?: boolean;
  /** The ticks carry the unit; a percent sign they carry anyway. */
  axisUnit?: boolean;
  yMax?: number | null;
  /** A place among the labels, counted from 0. */
  today?: number | null;
  todayLabel?: string | null;
};

/** What every chart with axes takes. */
export type ChartOptions = AxisOptions & {
  series?: readonly (SeriesInput | null)[] | null;
  legend?: boolean;
  title?: string | null;
  tipTitle?: (index: number) => string;
  tipExtra?: (index: number) => string[];
  /** The words in place of a chart without data. */
  empty?: string | null;
  width?: number;
  height?: number;
};

/** The value axis: its scale, the texts of its ticks and the room they need at the left. */
export function valueAxis(lo: number, hi: number, o: AxisOptions) {
  const scale = nice(lo, hi, o.int);
  const unit = (o.axisUnit ?? o.unit === '%') ? o.unit : '';
  const texts = scale.ticks.map(tick => chartValue(tick, { unit, dec: scale.dec }));
  const first = String(o.labels?.[0] ?? '');
  const titleRoom = o.xTitle ? textWidth(o.xTitle, 12) + textWidth(first, 12) / 2 + 12 : 0;
  return { scale, texts, left: Math.round(Math.max(28, titleRoom, widest(texts, 12) + 14)) };
}

/** The plot: its edges, and where a value and the base line lie between them. */
export function plotBox(scale: AxisScale, edges: { left: number; right: number; top: number; bottom: number }) {
  const { top, bottom } = edges;
  const yOf = (value: number) => bottom - ((value - scale.lo) / (scale.hi - scale.lo)) * (bottom - top);
  const base = scale.lo <= 0 && scale.hi >= 0 ? 0 : scale.lo;
  return { ...edges, yOf, base, yBase: yOf(base) };
}

type PlotBox = ReturnType<typeof plotBox>;

export function grid({ ticks }: AxisScale, texts: readonly string[], { left, right, yOf, base }: PlotBox): string {
  return ticks
    .map((tick, i) => {
      const y = crisp(yOf(tick));
      const line = tick === base ? '' : el('line', { x1: left, x2: right, y1: y, y2: y, stroke: PALETTE.grid });
      return line + label(left - 8, yOf(tick) + 4, texts[i] ?? '', { fill: PALETTE.mut, anchor: 'end' });
    })
    .join('');
}

export const baseLine = ({ left, right, yBase }: PlotBox) =>
  el('line', { x1: left, x2: right, y1: yBase, y2: yBase, stroke: PALETTE.ind, 'stroke-width': 2 });

/** The labels that have room, always with the last one when there is a choice. */
export function shownLabels(labels: readonly string[], distance: number, size = 12): number[] {
  const room = widest(labels, size) + 16;
  const every = Math.max(1, Math.ceil(room / Math.max(1, distance)));
  const shown = labels.map((_, i) => i).filter(i => i % every === 0);
  const last = labels.length - 1;
  const before = shown.at(-1) ?? last;
  if (before === last) return shown;
  if ((last - before) * distance >= room) return [...shown, last];
  return shown.length > 1 ? [...shown.slice(0, -1), last] : shown;
}

/** The row of labels under the plot, with the second row and the title in front. */
export function xAxis(o: AxisOptions, xOf: (index: number) => number, distance: number, y: number, size = 12): string {
  const labels = (o.labels ?? []).map(String);
  if (!labels.length) return '';
  const look = { fill: PALETTE.mut, weight: 600 };
  const titleEnd = xOf(0) - textWidth(labels[0] ?? '', 12) / 2 - 6;
  let markup = o.xTitle ? label(titleEnd, y, o.xTitle, { ...look, anchor: 'end' }) : '';
  let written = '';
  for (const i of shownLabels(labels, distance, size)) {
    markup += label(xOf(i), y, labels[i] ?? '', { size, fill: PALETTE.mut, anchor: 'middle' });
    const sub = String(o.sub?.[i] ?? '');
    if (!sub || sub === written) continue;
    markup += label(xOf(i), y + 14, sub, { ...look, size: 11, anchor: 'middle' });
    written = sub;
  }
  return markup;
}

/** Above the plot, centred on today and kept inside: it may pass the plot's edges by `slack` before it moves. */
export function todayText(
  o: AxisOptions,
  plot: PlotBox,
  at: { x: number; from: number; to: number; slack: number; fill: string },
): string {
  const words = chartText('today') + (o.todayLabel ? ` · ${o.todayLabel}` : '');
  const half = textWidth(words, 11.5) / 2;
  const look = { size: 11.5, weight: 600, fill: at.fill };
  if (at.x + half > plot.right + at.slack) return label(at.to, plot.top - 9, words, { ...look, anchor: 'end' });
  if (at.x - half < plot.left - at.slack) return label(at.from, plot.top - 9, words, look);
  return label(at.x, plot.top - 9, words, { ...look, anchor: 'middle' });
}
