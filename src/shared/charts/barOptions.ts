import type { ChartOptions } from './axis';
import { chartNumber, chartValue } from './chartValue';
import { GHOST_EDGE } from './drawing';
import { type ChartSeries, col, PALETTE } from './series';

export type BarsChartOptions = ChartOptions & {
  /** One row for each label in place of one column. */
  horizontal?: boolean;
  stacked?: boolean;
  /** Values written at the bars: in rows unless false, over columns only when true. */
  values?: boolean;
  // Columns
  planLabel?: string | null;
  // Rows
  notes?: readonly (string | null | undefined)[] | null;
  labelW?: number | null;
  barH?: number | null;
  max?: number | null;
  highlight?: number | null;
};

export const GHOST = { fill: PALETTE.sel, ...GHOST_EDGE };

/** Whole axes have whole values, unless the decimals are given. */
const whole = (o: BarsChartOptions) => (o.int ? { ...o, dec: o.dec ?? 0 } : o);

export const valueText = (value: unknown, o: BarsChartOptions) => chartValue(value, whole(o));

/** Over a column, where a unit has no room. */
export const vTxt = (value: number, o: BarsChartOptions) =>
  o.fmt || !o.unit || o.unit === '%' ? valueText(value, o) : chartNumber(value, whole(o).dec);

export const barColor = ({ colors, color }: ChartSeries, index: number) => {
  const own = colors?.[index];
  return own ? col(own) : color;
};

/** Stacks only hold what is there. */
export const partsAt = (series: readonly ChartSeries[], index: number) =>
  series.flatMap(row => {
    const value = row.values[index];
    return value ? [{ value, color: barColor(row, index) }] : [];
  });

export const sumOf = (parts: readonly { value: number }[]) => parts.reduce((sum, { value }) => sum + value, 0);

/** Between the parts of a stack. A thin part keeps half of itself: all gap, it would be a hole. */
export const gapBefore = (length: number) => Math.min(2, length / 2);
