import type { LinePlot } from './linePlot';
import type { ChartSeries } from './series';

export type Box = { left: number; right: number; top: number; bottom: number };

/** The first place where the least is in the way. */
export function clearest<Place>(places: Place[], crowding: (place: Place) => number): Place | undefined {
  const scores = places.map(crowding);
  return places[scores.indexOf(Math.min(...scores))];
}

const LOOKS = 12;

/** At how many of some points across a place lines run through it. */
export function crossings({ left, right, top, bottom }: Box, plot: LinePlot): number {
  const looks = Array.from({ length: LOOKS + 1 }, (_, k) => left + ((right - left) * k) / LOOKS);
  return plot.series
    .flatMap(row => looks.map(x => valueAt(row, x, plot)))
    .filter(value => {
      if (value === null) return false;
      const y = plot.box.yOf(value);
      return y >= top - 3 && y <= bottom + 3;
    }).length;
}

function valueAt({ values }: ChartSeries, x: number, { count, xOf, distance }: LinePlot): number | null {
  const along = Math.max(0, Math.min(count - 1, (x - xOf(0)) / distance));
  const before = values[Math.floor(along)] ?? null;
  const after = values[Math.ceil(along)] ?? null;
  if (before === null || after === null) return before ?? after;
  return before + (after - before) * (along % 1);
}
