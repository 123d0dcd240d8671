import { baseLine, grid, plotBox, todayText, valueAxis, xAxis } from './axis';
import { type BarsChartOptions, barColor, GHOST, gapBefore, partsAt, sumOf, vTxt } from './barOptions';
import { chartSvg, chartText, type Drawing, HALO, type LegendItem, namesOf, noData } from './drawing';
import { el, label, textWidth, vbar } from './markup';
import { type ChartSeries, isKnown, normAll, PALETTE } from './series';

export type ColumnsPlot = ReturnType<typeof layOut>;

const GAP = 2;

/** Bars standing over their labels, side by side or stacked, with plan values as ghosts behind them. */
export function columnsRender(o: BarsChartOptions, width: number): Drawing<ColumnsPlot> {
  const count = o.labels?.length ?? 0;
  const series = normAll(o.series, count);
  if (!series.some(({ values, plan }) => [...values, ...(plan ?? [])].some(isKnown))) return noData(o.empty);
  const plot = layOut(o, series, count, width);
  const { box, slot, today } = plot;
  const column = { y: box.top, width: slot, height: box.bottom - box.top };
  const todayColumn = { y: box.top - 4, width: slot, height: column.height + 4, fill: PALETTE.sel };
  const inside = [
    today !== null && el('rect', { x: box.left + slot * today, ...todayColumn }),
    grid(plot.scale, plot.texts, box),
    xAxis(o, plot.centre, slot, box.bottom + 16),
    today !== null && todayWords(plot, today),
    el('rect', { ...column, class: 'tkc-hl', x: 0, fill: PALETTE.ind, 'fill-opacity': 0.06, visibility: 'hidden' }),
    ...Array.from({ length: count }, (_, i) => ghosts(i, plot) + (o.stacked ? stack(i, plot) : group(i, plot))),
    baseLine(box),
  ];
  const title = o.title || namesOf(series);
  return {
    svg: chartSvg(width, plot.height, title, inside.filter(Boolean).join('')),
    legend: legendOf(o, series),
    plot,
  };
}

function layOut(o: BarsChartOptions, series: ChartSeries[], count: number, width: number) {
  const height = Math.round(Math.min(o.height ?? 220, Math.max(170, 0.62 * width)));
  const plans = o.stacked ? [] : series.filter(({ kind }) => kind === 'plan');
  const bars = series.filter(row => !plans.includes(row));
  const [lo, hi] = range(o, bars, plans, count);
  const { scale, texts, left } = valueAxis(lo, hi, o);
  const today = isKnown(o.today) && o.today >= 0 && o.today <= count - 1 ? Math.round(o.today) : null;
  const right = width - 8;
  const top = 10 + (today === null ? 0 : 16) + (o.values ? 12 : 0);
  const slot = (right - left) / count;
  const abreast = o.stacked ? 1 : Math.max(1, bars.length);
  const bar = Math.max(2, Math.min(24, (0.78 * slot - GAP * (abreast - 1)) / abreast));
  return {
    form: 'columns' as const,
    o,
    series,
    plans,
    bars,
    count,
    width,
    height,
    scale,
    texts,
    today,
    slot,
    bar,
    group: abreast * bar + GAP * (abreast - 1),
    box: plotBox(scale, { left, right, top, bottom: height - (o.sub?.length ? 36 : 22) }),
    centre: (index: number) => left + slot * (index + 0.5),
  };
}

function range(
  o: BarsChartOptions,
  bars: ChartSeries[],
  plans: ChartSeries[],
  count: number,
): [lo: number, hi: number] {
  const all = o.stacked
    ? Array.from({ length: count }, (_, i) => partsAt(bars, i)).flatMap(parts => [
        sumOf(parts.filter(({ value }) => value > 0)),
        sumOf(parts.filter(({ value }) => value < 0)),
      ])
    : bars.flatMap(({ values }) => values).filter(isKnown);
  const planned = [...plans.flatMap(({ values }) => values), ...bars.flatMap(({ plan }) => plan ?? [])].filter(isKnown);
  return [Math.min(0, ...all), Math.max(o.yMax ?? Number.NEGATIVE_INFINITY, ...all, ...planned)];
}

function todayWords({ o, box, slot, centre }: ColumnsPlot, today: number): string {
  const x = centre(today);
  return todayText(o, box, { x, from: x - slot / 2, to: x + slot / 2, slack: 6, fill: PALETTE.red });
}

const ghost = (x: number, width: number, value: number, { box }: ColumnsPlot) =>
  vbar(x, width, box.yOf(value), box.yBase, GHOST);

/** One wide ghost behind the whole group for each plan series. */
function ghosts(index: number, plot: ColumnsPlot): string {
  const width = Math.min(0.92 * plot.slot, plot.group + 10);
  const values = plot.plans.map(({ values }) => values[index]).filter(isKnown);
  return values.map(value => ghost(plot.centre(index) - width / 2, width, value, plot)).join('');
}

function stack(index: number, plot: ColumnsPlot): string {
  const { o, box, bar, slot, centre, bars } = plot;
  const parts = partsAt(bars, index);
  const x = centre(index) - bar / 2;
  const rising = parts.filter(({ value }) => value > 0);
  let top = box.yBase;
  let bottom = box.yBase;
  let markup = '';
  for (const part of parts) {
    const tall = Math.abs(box.yOf(part.value) - box.yBase);
    const gap = gapBefore(tall);
    if (part.value > 0) {
      const from = top === box.yBase ? top : top - gap;
      top -= tall;
      markup += vbar(x, bar, top, Math.max(from, top), { fill: part.color }, part === rising.at(-1));
    } else {
      const from = bottom === box.yBase ? bottom : bottom + gap;
      bottom += tall;
      markup += vbar(x, bar, bottom, Math.min(from, bottom), { fill: part.color });
    }
  }
  return markup + (parts.length ? valueLabel(sumOf(parts), centre(index), top, slot + 2, o) : '');
}

function group(index: number, plot: ColumnsPlot): string {
  const { o, box, bar, slot, centre, bars } = plot;
  const start = centre(index) - plot.group / 2;
  const room = bars.length > 1 ? bar + 4 : slot + 2;
  return bars
    .map((row, k) => {
      const x = start + k * (bar + GAP);
      const plan = row.plan?.[index];
      const value = row.values[index];
      const behind = plan ? ghost(x - 2, bar + 4, plan, plot) : '';
      if (!value) return behind;
      const y = box.yOf(value);
      const words = valueLabel(value, x + bar / 2, Math.min(y, box.yBase), room, o);
      return behind + vbar(x, bar, y, box.yBase, { fill: barColor(row, index) }) + words;
    })
    .join('');
}

/** Left out where it would run into its neighbours. */
function valueLabel(value: number, x: number, top: number, room: number, o: BarsChartOptions): string {
  const words = vTxt(value, o);
  if (!o.values || textWidth(words, 11) > room) return '';
  return label(x, top - 4, words, { size: 11, weight: 600, fill: PALETTE.ink, anchor: 'middle', ...HALO });
}

function legendOf(o: BarsChartOptions, series: ChartSeries[]): LegendItem[] {
  const items = series.map(({ name, kind, color }) =>
    kind === 'plan' ? { name, ghost: true } : { name, color, box: true },
  );
  const hasPlans = series.some(({ plan }) => plan?.some(isKnown));
  return hasPlans ? [...items, { name: o.planLabel || chartText('plan'), ghost: true }] : items;
}
