/*
 * Draws a line of costs as SVG text, scaled to the known costs and the average. Unknown costs are
 * dropped but keep their place on the x axis, so the line runs straight across them. The scale is
 * settled first, and then the shapes are put together from back to front.
 */
import { shortNumber } from '@/core/written';
import { W } from '@/kit/tables';
import { shownLabels } from '@/shared/charts/axis';
import { chartSvg } from '@/shared/charts/drawing';
import { el, label, tenth, widest } from '@/shared/charts/markup';
import { PALETTE } from '@/shared/charts/series';

export const CHART_HEIGHT = 110;

/**
 * Leaves room for the average's figure, which ends 6 to the left of it.
 */
const LEFT = 34;
const TOP = 8;
const BASE = 90;
const LETTERS = 11;

type Trend = { names: string[]; costs: (number | null)[]; average: number | null; title: string };

/** A product's unit cost as a line, over its dashed average. The last point says on which side of it things stand. */
export function trendChart({ names, costs, average, title }: Trend, width: number): string {
  const known = costs.filter(cost => cost !== null);
  // Without an average the first known cost takes its place in the scale, and 0 if there is none,
  // so that `Math.min` and `Math.max` always have a number.
  const middle = average ?? known[0] ?? 0;
  const low = 0.9 * Math.min(middle, ...known);
  // Costs of 10 and 14 around 12 give a scale from 9 to 15.12, a span of 6.12. If all are 0, the
  // span would be 0 and `y` would divide by it; 1 stands in.
  const span = 1.08 * Math.max(middle, ...known) - low || 1;
  const y = (cost: number) => TOP + (BASE - TOP) * (1 - (cost - low) / span);
  // The last name stands centred under its point, too.
  const right = width - Math.max(8, widest(names, LETTERS) / 2);
  // A single name would make the divisor 0; it stands at `LEFT`.
  const step = (right - LEFT) / Math.max(1, names.length - 1);
  const x = (place: number) => LEFT + place * step;
  const small = { size: LETTERS, weight: 600, fill: PALETTE.mut };

  // The place is taken before the nulls fall out, so later points don't move to the left.
  const points = costs.flatMap((cost, place) => (cost === null ? [] : [{ cost, cx: x(place), cy: y(cost) }]));
  const last = points.at(-1);
  const path = `M${points.map(({ cx, cy }) => `${tenth(cx)} ${tenth(cy)}`).join('L')}`;
  const dashes = { x1: LEFT, x2: width - 4, stroke: PALETTE.mut, 'stroke-dasharray': '4 3' };
  // Later shapes cover earlier ones: the large last point must come after the small points to hide
  // its own.
  const inside = [
    el('line', { x1: LEFT, x2: width, y1: BASE, y2: BASE, stroke: PALETTE.grid }),
    average !== null && el('line', { ...dashes, y1: y(average), y2: y(average) }),
    average !== null &&
      label(LEFT - 6, y(average) + 4, shortNumber(average, average < 100 ? 2 : 0), { ...small, anchor: 'end' }),
    el('path', { d: path, fill: 'none', stroke: PALETTE.ind, 'stroke-width': 2 }),
    ...points.map(({ cx, cy }) => el('circle', { cx, cy, r: 2.5, fill: PALETTE.ind })),
    last &&
      el('circle', {
        cx: last.cx,
        cy: last.cy,
        r: 4.5,
        fill: average !== null && last.cost > average ? PALETTE.red : W.ok,
      }),
    ...shownLabels(names, step, LETTERS).map(place =>
      label(x(place), BASE + 15, names[place] ?? '', { ...small, anchor: 'middle' }),
    ),
  ];
  // Parts that are left out are false or undefined, and would otherwise be joined in as words.
  return chartSvg(width, CHART_HEIGHT, title, inside.filter(Boolean).join(''));
}
