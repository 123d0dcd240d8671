import { type AxisOptions, type AxisScale, plotBox, valueAxis } from './axis';
import { chartText } from './drawing';
import { rfmt, rnum } from './format';
import { textWidth } from './markup';
import { type ChartSeries, isKnown, type SeriesInput } from './series';

/** An event at a place among the labels. */
export type Mark = { x?: number | null; label?: string | null; title?: string | null };

/** A value to compare with, drawn across the plot. */
export type Ref = { value?: number | null; label?: string | null; color?: string | null };

export type LineChartOptions = AxisOptions & {
  series?: readonly (SeriesInput | null)[] | null;
  yMin?: number | null;
  refs?: readonly Ref[] | null;
  marks?: readonly Mark[] | null;
  /** Today and a value behind its plan stay grey. */
  quiet?: boolean;
  /** The actual line's end tells how far it is from the plan. */
  compare?: boolean;
  /** On which side of the plan a value is behind it; false: on neither. */
  behind?: 'below' | 'above' | false;
  height?: number;
  legend?: boolean;
  title?: string | null;
  tipTitle?: (index: number) => string;
  tipExtra?: (index: number) => string[];
  empty?: string | null;
  width?: number;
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
  const ends = endLabels(series, scale, o);
  const right = width - marginForEnds(ends, count, left, width);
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
  const words = o.unit === '%' ? `${rnum(size, o.dec)} ${chartText('pts')}` : rfmt(size, o).replace(/^[-−]/, '');
  return { plan, isBad, delta: (distance >= 0 ? '+' : '−') + words, planText: `${chartText('plan')} ${rfmt(plan, o)}` };
}

export type EndLabel = {
  series: ChartSeries;
  index: number;
  value: number;
  main: string;
  compared: ReturnType<typeof comparison> | null;
  width: number;
};

/** The last value of every series that shows it. */
export function endLabels(all: ChartSeries[], scale: AxisScale, o: LineChartOptions): EndLabel[] {
  const plans = all.find(({ kind }) => kind === 'plan');
  const actual = all.find(({ kind }) => kind === 'actual');
  return all.flatMap(series => {
    const index = series.values.map(isKnown).lastIndexOf(true);
    const value = series.values[index];
    if (!series.end || !isKnown(value)) return [];
    const plan = o.compare && series === actual ? plans?.values[index] : null;
    const compared = isKnown(plan) ? comparison(value, plan, scale, o) : null;
    const main = rfmt(value, o);
    const below = compared ? `${compared.planText} · ${compared.delta}` : '';
    const width = Math.max(textWidth(main, 13, 0.55), textWidth(below, 11.5, 0.5));
    return [{ series, index, value, main, compared, width }];
  });
}

/** Room at the right for labels that would stand beyond the plot, as far as the chart can spare it. */
export function marginForEnds(ends: EndLabel[], count: number, left: number, width: number): number {
  const most = Math.round(width * (width < 480 ? 0.36 : 0.3));
  let margin = 14;
  for (const end of ends) {
    if (end.index === count - 1) {
      margin = Math.max(margin, Math.round(end.width + 16));
    } else if (end.index > 0) {
      const along = end.index / (count - 1);
      const needed = Math.ceil(width - left - (width - 12 - end.width - left) / along);
      if (needed <= most) margin = Math.max(margin, needed);
    }
  }
  return Math.min(margin, most);
}
