import { type AxisScale, type ChartOptions, plotBox, valueAxis } from './axis';
import { chartNumber, chartValue } from './chartValue';
import { chartText } from './drawing';
import { textWidth, widest } from './markup';
import { type ChartSeries, isKnown } from './series';

/** An event at a place among the labels. */
export type Mark = { x?: number | null; label?: string | null; title?: string | null };

/** A value to compare with, drawn across the plot. */
export type Ref = { value?: number | null; label?: string | null; color?: string | null };

export type LineChartOptions = ChartOptions & {
  yMin?: number | null;
  refs?: readonly Ref[] | null;
  marks?: readonly Mark[] | null;
  /** Today and a value behind its plan stay grey. */
  quiet?: boolean;
  /** The actual line's end tells how far it is from the plan. */
  compare?: boolean;
  /** On which side of the plan a value is behind it; false: on neither. */
  behind?: 'below' | 'above' | false;
};

export type LinePlot = ReturnType<typeof layOut>;

/** Everything the shapes of a line chart are placed by. */
export function layOut(o: LineChartOptions, series: ChartSeries[], count: number, width: number) {
  const height = Math.round(Math.min(o.height ?? 240, Math.max(170, 0.62 * width)));
  const refs = (o.refs ?? []).filter(({ value }) => isKnown(value));
  const all = [...series.flatMap(({ values }) => values), ...refs.map(({ value }) => value)].filter(isKnown);
  const lo = Math.min(o.yMin ?? 0, ...all);
  const { scale, texts, left } = valueAxis(lo, Math.max(o.yMax ?? Number.NEGATIVE_INFINITY, ...all), o);
  const today = isKnown(o.today) && count > 1 && o.today >= 0 && o.today <= count - 1 ? o.today : null;
  const { ends, margin } = fitEnds(endLabels(series, scale, o), count, left, width);
  const right = width - margin;
  const top = today === null ? 12 : 28;
  const box = plotBox(scale, { left, right, top, bottom: height - (o.sub?.length ? 36 : 22) });
  return {
    form: 'line' as const,
    o,
    series,
    count,
    width,
    height,
    scale,
    texts,
    today,
    ends,
    refs,
    box,
    distance: (right - left) / Math.max(1, count - 1),
    xOf: (index: number) => (count > 1 ? left + (index / (count - 1)) * (right - left) : (left + right) / 2),
  };
}

/** How far an actual value is from its plan, in the words of the chart. */
export function comparison(value: number, plan: number, scale: AxisScale, o: LineChartOptions) {
  const distance = value - plan;
  const tolerance = 0.02 * (scale.hi - scale.lo);
  const isBad = o.behind === 'above' ? distance > tolerance : o.behind !== false && distance < -tolerance;
  const size = Math.abs(distance);
  const words =
    o.unit === '%' ? `${chartNumber(size, o.dec)} ${chartText('pts')}` : chartValue(size, o).replace(/^[-−]/, '');
  return {
    plan,
    isBad,
    delta: (distance >= 0 ? '+' : '−') + words,
    planText: `${chartText('plan')} ${chartValue(plan, o)}`,
  };
}

export type EndLabel = {
  series: ChartSeries;
  index: number;
  value: number;
  main: string;
  compared: ReturnType<typeof comparison> | null;
  /** The comparison stands on two lines. */
  isSplit: boolean;
  width: number;
};

/** The last value of every series that shows it. */
function endLabels(all: ChartSeries[], scale: AxisScale, o: LineChartOptions): EndLabel[] {
  const plans = all.find(({ kind }) => kind === 'plan');
  const actual = all.find(({ kind }) => kind === 'actual');
  return all.flatMap(series => {
    const index = series.values.map(isKnown).lastIndexOf(true);
    const value = series.values[index];
    if (!series.end || !isKnown(value)) return [];
    const plan = o.compare && series === actual ? plans?.values[index] : null;
    const compared = isKnown(plan) ? comparison(value, plan, scale, o) : null;
    return [sized({ series, index, value, main: chartValue(value, o), compared, isSplit: false })];
  });
}

function sized(end: Omit<EndLabel, 'width'>): EndLabel {
  const { planText = '', delta = '' } = end.compared ?? {};
  const below = end.isSplit ? [planText, delta] : [`${planText} · ${delta}`];
  return { ...end, width: Math.max(textWidth(end.main, 13, 0.55), end.compared ? widest(below, 11.5, 0.5) : 0) };
}

/** What a plot keeps free at its right in any case. */
const EDGE = 14;

/**
 * The labels with the room that they get right of the plot; one that needs more than the chart can spare gets none.
 * On a phone a comparison rather stands on two lines than takes room.
 */
function fitEnds(labels: EndLabel[], count: number, left: number, width: number) {
  const isPhone = width < 480;
  const most = Math.round(width * (isPhone ? 0.36 : 0.3));
  const needed = (end: EndLabel) => {
    if (end.index === count - 1) return Math.round(end.width + 16);
    const along = end.index / (count - 1);
    return along && Math.ceil(width - left - (width - 12 - end.width - left) / along);
  };
  const isTooWide = (end: EndLabel) => end.compared && needed(end) > (isPhone ? EDGE : most);
  const ends = labels.map(end => (isTooWide(end) ? sized({ ...end, isSplit: true }) : end));
  return { ends, margin: Math.max(EDGE, ...ends.map(needed).filter(room => room <= most)) };
}
