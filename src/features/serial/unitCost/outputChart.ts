/*
 * Draws the layers as stacked columns, one for each week, with the total above. The totals come
 * first, since they set the scale, and the scale's texts set the left edge from which the columns
 * are placed.
 */
import { sum } from '@/core/figures';
import { shortNumber } from '@/core/written';
import { grid, plotBox, valueAxis } from '@/shared/charts/axis';
import { gapBefore } from '@/shared/charts/barOptions';
import { chartSvg } from '@/shared/charts/drawing';
import { vbar } from '@/shared/charts/markup';
import { PALETTE } from '@/shared/charts/series';
import { BASE, CHART_HEIGHT, columnsOver, TOP } from '../hours/columns';
import type { Layer } from './output';

/** What was made week by week, the products on top of each other. */
export function outputChart(layers: Layer[], names: string[], width: number, title: string): string {
  const totals = names.map((_, week) => sum(layers, ({ values }) => values[week] ?? 0));
  // Whole totals ask for an axis in whole numbers.
  const { scale, texts, left } = valueAxis(0, Math.max(...totals), { int: totals.every(Number.isInteger) });
  const box = plotBox(scale, { left, right: width, top: TOP, bottom: BASE });
  const { bar, frame, startOf, over } = columnsOver(names, width, left);

  const stacks = totals.map((total, week) => {
    // Moves up with each layer: heights of 20 and 30 put the second one's top at `BASE` - 50. The
    // gap is cut from a part's lower end, so the total height stays true; the lowest visible part
    // gets none.
    let top = BASE;
    const parts = layers.map(({ color, values }) => {
      const height = BASE - box.yOf(values[week] ?? 0);
      const bottom = top === BASE ? top : top - gapBefore(height);
      top -= height;
      return vbar(startOf(week), bar, top, bottom, { fill: color }, false);
    });
    return parts.join('') + (total ? over(week, top, shortNumber(total, 1), PALETTE.ink) : '');
  });
  return chartSvg(width, CHART_HEIGHT, title, grid(scale, texts, box) + stacks.join('') + frame);
}
