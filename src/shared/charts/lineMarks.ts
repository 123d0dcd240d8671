import { HALO } from './drawing';
import { boxOf, type PlacedEnd } from './lineEnds';
import type { LinePlot } from './linePlot';
import { crisp, el, esc, label, REAL_WIDTH, textWidth } from './markup';
import { type ChartSeries, col, isKnown, PALETTE } from './series';

type Box = { left: number; right: number; top: number; bottom: number };

const overlap = (a: Box, b: Box) => a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom;

const around = ({ x, y }: PlacedEnd): Box => ({ left: x - 6, right: x + 6, top: y - 6, bottom: y + 6 });

/** Lines over the whole height, each with its name at the top. */
export function drawMarks(ends: PlacedEnd[], plot: LinePlot): string {
  const { o, count, xOf, box } = plot;
  const marks = (o.marks ?? []).filter(({ x }) => isKnown(x) && x >= 0 && x <= count - 1);
  const taken = ends.flatMap(end => [boxOf(end), around(end)]);
  return marks
    .map((mark, k) => {
      const x = xOf(mark.x ?? 0);
      const title = el('title', {}, esc(mark.title || mark.label || ''));
      const place = { x1: crisp(x), x2: crisp(x), y1: box.top, y2: box.bottom };
      const line = el('line', { ...place, stroke: PALETTE.mut, 'stroke-dasharray': '4 3' }, title);
      return line + (mark.label ? markLabel(mark.label, title, x, k % 2, taken, plot) : '');
    })
    .join('');
}

const ROW = 13;

/** The labels stand in two rows by turns, lower where one would cover another text; without a free place it is left out. */
function markLabel(words: string, title: string, x: number, row: number, taken: Box[], { box }: LinePlot): string {
  const width = textWidth(words, 11);
  const isTurned = x + width + 6 > box.right;
  const at = x + (isTurned ? -4 : 4);
  const left = isTurned ? at - width * REAL_WIDTH : at;
  const places: Box[] = [];
  for (let top = box.top + 2 + row * ROW; top + ROW < box.bottom; top += ROW) {
    places.push({ left, right: left + width * REAL_WIDTH, top, bottom: top + 12 });
  }
  const place = places.find(free => !taken.some(other => overlap(other, free)));
  if (!place) return '';
  taken.push(place);
  const look = { size: 11, weight: 600, fill: PALETTE.mut, anchor: isTurned ? 'end' : 'start', ...HALO } as const;
  return label(at, place.top + 10, '', look, esc(words) + title);
}

export const drawRefs = ({ refs, box }: LinePlot) =>
  refs
    .map(({ value, color }) => {
      const y = box.yOf(value ?? 0);
      const stroke = color ? col(color) : PALETTE.mut;
      return el('line', {
        x1: box.left,
        x2: box.right,
        y1: y,
        y2: y,
        stroke,
        'stroke-width': 1.5,
        'stroke-dasharray': '6 4',
      });
    })
    .join('');

/** Reference lines carry their label at the end, above or below, where it covers least. */
export function refLabels(ends: PlacedEnd[], plot: LinePlot): string {
  const { refs, box, series } = plot;
  const taken: Box[] = ends.map(boxOf);
  let markup = '';
  for (const ref of refs) {
    if (!ref.label) continue;
    const width = textWidth(ref.label, 11.5, 0.5) + 6;
    const y = box.yOf(ref.value ?? 0);
    const crowding = (place: Box) =>
      series.reduce((sum, row) => sum + crossings(row, place, plot), 0) +
      20 * taken.filter(other => overlap(place, other)).length;
    const places = [y - 17, y + 3]
      .flatMap(top =>
        [box.right - 2 - width, box.left + 6].map(left => ({ left, right: left + width, top, bottom: top + 14 })),
      )
      .filter(({ top, bottom }) => top >= box.top - 14 && bottom <= box.bottom + 2)
      .map(place => ({ place, score: crowding(place) }));
    const best = places.reduce<(typeof places)[0] | null>((a, b) => (a && a.score <= b.score ? a : b), null);
    if (!best) continue;
    taken.push(best.place);
    const look = { size: 11.5, weight: 600, fill: PALETTE.mut, ...HALO };
    markup += label(best.place.left, best.place.top + 11, ref.label, look);
  }
  return markup;
}

const LOOKS = 12;

/** At how many of some points across a place the line runs through it. */
function crossings(series: ChartSeries, { left, right, top }: Box, { box, ...plot }: LinePlot): number {
  let count = 0;
  for (let k = 0; k <= LOOKS; k++) {
    const value = valueAt(series, left + ((right - left) * k) / LOOKS, { box, ...plot });
    if (value === null) continue;
    const y = box.yOf(value);
    if (y >= top - 3 && y <= top + 17) count++;
  }
  return count;
}

function valueAt({ values }: ChartSeries, x: number, { count, xOf, distance }: LinePlot): number | null {
  const along = Math.max(0, Math.min(count - 1, (x - xOf(0)) / distance));
  const before = values[Math.floor(along)] ?? null;
  const after = values[Math.ceil(along)] ?? null;
  if (before === null || after === null) return before ?? after;
  return before + (after - before) * (along % 1);
}
