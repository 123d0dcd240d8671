/*
 * Turns the months into one SVG string. A single scale serves the stacked bars, the line of sums,
 * the grid and the budget, so their heights can be compared. The parts are joined from back to
 * front: what comes later covers what came before. Its words come from the dictionary, so the
 * language has to be set before the call.
 */
import { wt } from '@/core/server/webDict';
import { monthName } from '@/core/texts';
import { money, numberText } from '@/core/written';
import { FONT_COND } from '@/shared/charts/drawing';
import { el, label, tenth } from '@/shared/charts/markup';
import { PALETTE } from '@/shared/charts/series';
import type { CostMonth } from './months';
import { COST_CATS } from './records';

export const CHART_HEIGHT = 240;

/**
 * `BASE` is the height of zero. The 28 units below it hold the names of the months, and the 40 on
 * the left the figures of the grid.
 */
const LEFT = 40;
const TOP = 14;
const BASE = 212;

const WIDEST_BAR = 40;
/** Less than this, and the names of the months or their sums would touch. */
const ROOM_FOR_NAME = 24;
const ROOM_FOR_SUM = 30;
const POINT_ROOM = 18;

/** The step between the lines of the grid: a round figure, at most four of them. */
export function gridStep(most: number): number {
  // For 10,800 the least step is 2700 and the power 1000. 2500 is too small, so 5000 is taken.
  // `most` must be above 0, since the logarithm of 0 gives no usable power.
  const least = most / 4;
  const power = 10 ** Math.floor(Math.log10(least));
  return [1, 2, 2.5, 5, 10].map(times => times * power).find(step => step >= least) ?? 10 * power;
}

const thousands = (value: number) => numberText(value / 1000, value >= 10_000 ? 0 : 1);

type Options = { months: CostMonth[]; budget: number; colorOf: (code: string) => string; width: number };

/** What each month costs by category, the sum of all until then as a line, and the budget that it mustn't cross. */
export function monthsChart({ months, budget, colorOf, width }: Options): string {
  // The 1 keeps the scale above zero when there are neither costs nor a budget. The factor leaves
  // some air above the highest value.
  const most = Math.max(budget, 1, ...months.flatMap(({ cum, total }) => [cum, total])) * 1.08;
  // In SVG y grows downwards: 0 lies on `BASE`, `most` on `TOP`.
  const y = (value: number) => BASE - ((BASE - TOP) * value) / most;
  const slot = (width - LEFT - 8) / months.length;
  const bar = Math.min(WIDEST_BAR, 0.6 * slot);
  const centre = (place: number) => LEFT + slot * (place + 0.5);
  const across = { x1: LEFT, x2: width - 4 };
  const small = { size: 12, fill: PALETTE.mut };

  const step = gridStep(most);
  // One more than the steps that fit, for the line at zero.
  const grid = Array.from({ length: Math.floor(most / step) + 1 }, (_, i) => {
    const at = y(i * step);
    const words = label(LEFT - 5, at + 4, thousands(i * step), { ...small, anchor: 'end' });
    return el('line', { ...across, y1: at, y2: at, stroke: PALETTE.grid }) + words;
  });

  // Only every n-th month gets its name. 30 months at a width of 360 have 10.4 each, so every
  // third is named.
  const named = Math.ceil(ROOM_FOR_NAME / slot);
  const bars = months.map(({ month, costs, total, cum, isForecast }, place) => {
    let height = 0;
    const parts = COST_CATS.map(code => {
      if (!costs[code]) return '';
      // Raised before the box is made, because a rect starts at its upper edge. With 100 of
      // material and 50 of labour, the second box begins at 150 and is 50 high.
      height += costs[code];
      const color = colorOf(code);
      const look = isForecast ? { 'fill-opacity': 0.35, stroke: color, 'stroke-dasharray': '3 2' } : {};
      const box = { x: centre(place) - bar / 2, y: y(height), width: bar, height: y(0) - y(costs[code]) };
      return el('rect', { ...box, fill: color, ...look });
    });
    const middle = { ...small, anchor: 'middle' } as const;
    // The line's point lies on the end of the first month's bar: the sum stands above both.
    const top = Math.abs(y(total) - y(cum)) < POINT_ROOM ? Math.min(y(total), y(cum)) - 9 : y(total) - 4;
    // Without costs or without room this is false, and the filter below drops it.
    const sum =
      total > 0 && slot > ROOM_FOR_SUM && label(centre(place), top, thousands(total), { ...middle, fill: PALETTE.ink });
    const name = monthName(Number(month.slice(5)) - 1).slice(0, 3);
    return [...parts, sum, place % named === 0 && label(centre(place), BASE + 19, name, middle)]
      .filter(Boolean)
      .join('');
  });

  const points = months.map(({ cum }, place) => `${tenth(centre(place))},${tenth(y(cum))}`);
  // All from the first month to come is dashed, even a booked month that follows it because
  // something was paid ahead.
  const first = months.findIndex(({ isForecast }) => isForecast);
  const turn = first < 0 ? months.length : first;
  const line = (part: string[], look: object) =>
    part.length > 1 ? el('polyline', { points: part.join(' '), fill: 'none', stroke: PALETTE.ink, ...look }) : '';
  // The dashed part begins at the last point of the solid one, so that the two join. A part with a
  // single point draws no line, but its circle still shows. The circles come last to lie on top of
  // the lines.
  const sums = [
    line(points.slice(0, turn), { 'stroke-width': 2.5 }),
    line(points.slice(Math.max(0, turn - 1)), { 'stroke-width': 2, 'stroke-dasharray': '5 4', 'stroke-opacity': 0.6 }),
    ...months.map(({ cum, isForecast }, place) =>
      el('circle', {
        cx: centre(place),
        cy: y(cum),
        r: 3.5,
        stroke: PALETTE.ink,
        'stroke-width': 1.5,
        fill: isForecast ? PALETTE.pan : PALETTE.ink,
      }),
    ),
  ];

  const limit = budget > 0 && [
    el('line', {
      ...across,
      y1: y(budget),
      y2: y(budget),
      stroke: PALETTE.red,
      'stroke-width': 1.5,
      'stroke-dasharray': '6 4',
    }),
    // On the left the sum is still far below.
    label(LEFT + 4, y(budget) - 5, `${wt('ml.mon.budget')} ${money(budget, 'whole')}`, { size: 12, fill: PALETTE.red }),
  ];
  const view = { viewBox: `0 0 ${width} ${CHART_HEIGHT}`, 'font-family': FONT_COND, 'aria-label': wt('ml.tab.mon') };
  const inside = [...grid, ...bars, ...sums, ...(limit || []), label(2, 12, wt('ml.mon.k'), small)];
  return el('svg', { xmlns: 'http://www.w3.org/2000/svg', ...view }, inside.join(''));
}
