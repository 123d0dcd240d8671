import { esc } from '@/shared/report/esc';
import { HALO } from './drawing';
import { type Box, clearest, crossings } from './lineCrossings';
import { boxOf, type PlacedEnd } from './lineEnds';
import type { LinePlot, Mark, Ref } from './linePlot';
import { crisp, cutTo, el, label, REAL_WIDTH, textWidth } from './markup';
import { col, isKnown, PALETTE } from './series';

const overlap = (a: Box, b: Box) => a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom;

/** The place of a value at the end of a line: its dot, and its words with enough air to not be taken for their title. */
function placeOf(end: PlacedEnd): Box[] {
  const { x, y } = end;
  const words = boxOf(end);
  return [
    { left: x - 6, right: x + 6, top: y - 6, bottom: y + 6 },
    { ...words, top: words.top - AIR, bottom: words.bottom + AIR },
  ];
}

const AIR = 6;

const marksOf = ({ o, count }: LinePlot) => (o.marks ?? []).filter(({ x }) => isKnown(x) && x >= 0 && x <= count - 1);

const titleOf = ({ title, label: name }: Mark) => el('title', {}, esc(title || name || ''));

/** Events are lines over the whole height. */
export const drawMarks = (plot: LinePlot) =>
  marksOf(plot)
    .map(mark => {
      const x = crisp(plot.xOf(mark.x ?? 0));
      const place = { x1: x, x2: x, y1: plot.box.top, y2: plot.box.bottom };
      return el('line', { ...place, stroke: PALETTE.mut, 'stroke-dasharray': '4 3' }, titleOf(mark));
    })
    .join('');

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

/** The names of reference lines and events, where they cover no other text and few lines. */
export function drawNames(ends: PlacedEnd[], plot: LinePlot): string {
  const taken = ends.flatMap(placeOf);
  return [
    ...plot.refs.map(ref => refName(ref, taken, plot)),
    ...marksOf(plot).map((mark, k) => markName(mark, k % 2, taken, plot)),
  ].join('');
}

/** At the end of its line, above or below. */
function refName({ value, label: name }: Ref, taken: Box[], plot: LinePlot): string {
  if (!name) return '';
  const { box } = plot;
  const width = textWidth(name, 11.5, 0.5) + 6;
  const y = box.yOf(value ?? 0);
  const highest = box.top - (plot.today === null ? 14 : 6);
  const places = [y - 17, y + 3]
    .flatMap(top =>
      [box.right - 2 - width, box.left + 6].map(left => ({ left, right: left + width, top, bottom: top + 14 })),
    )
    .filter(({ top, bottom }) => top >= highest && bottom <= box.bottom + 2);
  const best = clearest(places, place => crossings(place, plot) + 20 * covered(place, taken));
  if (!best) return '';
  taken.push(best);
  return label(best.left, best.top + 11, name, { size: 11.5, weight: 600, fill: PALETTE.mut, ...HALO });
}

const ROW = 13;

/** Beside its line, in two rows by turns or lower; without a free place it is left out. */
function markName(mark: Mark, row: number, taken: Box[], plot: LinePlot): string {
  if (!mark.label) return '';
  const { box } = plot;
  const x = plot.xOf(mark.x ?? 0);
  const [before, behind] = [x - box.left - 4, box.right - x - 4];
  const isTurned = textWidth(mark.label, 11) + 2 > behind && before > behind;
  const at = x + (isTurned ? -4 : 4);
  const name = cutTo(isTurned ? before : behind, mark.label, 11);
  const width = textWidth(name, 11);
  const left = isTurned ? at - width * REAL_WIDTH : at;
  const places: Box[] = [];
  for (let top = box.top + 2 + row * ROW; top + ROW < box.bottom; top += ROW) {
    const place = { left, right: left + width * REAL_WIDTH, top, bottom: top + 12 };
    if (!covered(place, taken)) places.push(place);
  }
  const best = clearest(places, place => crossings(place, plot));
  if (!best) return '';
  taken.push(best);
  const look = { size: 11, weight: 600, fill: PALETTE.mut, anchor: isTurned ? 'end' : 'start', ...HALO } as const;
  return label(at, best.top + 10, '', look, esc(name) + titleOf(mark));
}

const covered = (place: Box, taken: Box[]) => taken.filter(other => overlap(place, other)).length;
