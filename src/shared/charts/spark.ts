import { asNumber } from '@/core/figures';
import { el, tenth, vbar } from './markup';
import { col, isKnown, PALETTE } from './series';

export type SparkOptions = {
  width?: number;
  height?: number;
  type?: 'line' | 'bar';
  min?: number | null;
  max?: number | null;
  target?: number | null;
  color?: string;
  /** The pale ground under the line. */
  area?: boolean;
  /** Marks a value in red. */
  bad?: (value: number, index: number) => boolean;
};

const EDGE = 3;
const GAP = 1.5;

/** A row of numbers as a picture the size of a word. */
export function spark(input: readonly unknown[] | null | undefined, o: SparkOptions = {}): string {
  const { width = 96, height = 28, type, bad, target } = o;
  const values = (input ?? []).map(asNumber);
  const known = values.filter(isKnown);
  const floor = height - EDGE;
  const color = col(o.color || 'ind');
  const colorAt = (value: number, i: number) => (bad?.(value, i) ? PALETTE.red : color);
  const flat = (y: number, look: Record<string, string | number>) =>
    el('line', { x1: EDGE, x2: width - EDGE, y1: y, y2: y, ...look });

  const lo = o.min ?? Math.min(0, ...known);
  const reach = Math.max(...known, target ?? Number.NEGATIVE_INFINITY, o.max ?? Number.NEGATIVE_INFINITY);
  const hi = reach > lo ? reach : lo + 1;
  const yOf = (value: number) => floor - ((value - lo) / (hi - lo)) * (height - 2 * EDGE);
  const yBase = yOf(Math.max(lo, 0));

  const bars = () => {
    const bar = Math.max(1, (width - 2 * EDGE - GAP * (values.length - 1)) / values.length);
    return values.map((value, i) => {
      const x = EDGE + i * (bar + GAP);
      return value
        ? vbar(x, bar, yOf(value), yBase, { fill: colorAt(value, i) })
        : el('rect', { x, y: floor - 1, width: bar, height: 1, fill: PALETTE.seam });
    });
  };

  const line = () => {
    const points = values.flatMap((value, i) => {
      const along = values.length > 1 ? EDGE + (i / (values.length - 1)) * (width - 2 * EDGE) : width / 2;
      return value === null
        ? []
        : [{ x: tenth(along), y: tenth(yOf(value)), color: colorAt(value, i), isBad: bad?.(value, i) }];
    });
    const [first, last] = [points[0], points.at(-1)];
    if (!first || !last) return [];
    const path = `M${points.map(({ x, y }) => `${x} ${y}`).join('L')}`;
    const ground = `${path}L${last.x} ${tenth(yBase)}L${first.x} ${tenth(yBase)}Z`;
    const isLine = points.length > 1;
    return [
      isLine && o.area !== false && el('path', { d: ground, fill: color, 'fill-opacity': 0.1 }),
      isKnown(target) && flat(yOf(target), { stroke: PALETTE.mut, 'stroke-width': 1, 'stroke-dasharray': '3 2' }),
      isLine &&
        el('path', {
          d: path,
          fill: 'none',
          stroke: color,
          'stroke-width': 1.75,
          'stroke-linejoin': 'round',
          'stroke-linecap': 'round',
        }),
      ...points.map(({ x, y, isBad }) => isBad && el('circle', { cx: x, cy: y, r: '2.2', fill: PALETTE.red })),
      el('circle', { cx: last.x, cy: last.y, r: 2.8, fill: last.color, stroke: '#FFFFFF', 'stroke-width': 1.2 }),
    ];
  };

  const shapes = !known.length
    ? [flat(floor, { stroke: PALETTE.grid, 'stroke-width': 2 })]
    : type === 'bar'
      ? bars()
      : line();
  return el(
    'svg',
    {
      class: 'tkc-spark',
      width,
      height,
      viewBox: `0 0 ${width} ${height}`,
      style: 'display:inline-block;vertical-align:middle;overflow:visible',
      'aria-hidden': 'true',
    },
    shapes.filter(Boolean).join(''),
  );
}
