import { el, label, textWidth } from '@/shared/charts/markup';
import { PALETTE } from '@/shared/charts/series';

export const CHART_HEIGHT = 200;
export const TOP = 16;
export const BASE = 178;

const WIDEST_BAR = 26;
const LETTERS = 11;
const SMALL = { size: LETTERS, weight: 600, anchor: 'middle' } as const;

/** Where the bars of a chart stand, each over the name of its week or month. */
export function columnsOver(names: string[], width: number, left = 0) {
  const slot = (width - left) / names.length;
  const bar = Math.min(WIDEST_BAR, 0.6 * slot);
  const middle = (place: number) => left + (place + 0.5) * slot;
  const frame = [
    ...names.map((name, place) => label(middle(place), BASE + 16, name, { ...SMALL, fill: PALETTE.mut })),
    el('line', { x1: left, x2: width, y1: BASE, y2: BASE, stroke: PALETTE.grid }),
  ];
  return {
    bar,
    frame: frame.join(''),
    startOf: (place: number) => middle(place) - bar / 2,
    /** Words over a bar, unless they would run into its neighbours. */
    over: (place: number, y: number, words: string, fill: string) =>
      textWidth(words, LETTERS) <= slot + 2 ? label(middle(place), y - 4, words, { ...SMALL, fill }) : '',
  };
}
