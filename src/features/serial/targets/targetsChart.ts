/*
 * Turns columns of hours and targets into the markup of one chart, without any state. All columns
 * share a scale set by the largest value among hours and targets, so their heights can be
 * compared. Each column is built as a string of its own, and the base line comes last, over the
 * feet of the bars.
 */
import { chartSvg } from '@/shared/charts/drawing';
import { el, label, textWidth } from '@/shared/charts/markup';
import { PALETTE } from '@/shared/charts/series';
import { difference } from './difference';

export const CHART_HEIGHT = 200;

/**
 * Heights count upwards from here. The names stand 16 below, and the tallest bar ends at 178 - 162
 * = 16, which leaves space for a difference above it.
 */
const BASE = 178;
const TALLEST = 162;
const WIDEST_BAR = 26;
const LETTERS = 11;

/** Less than this, and no difference has room over its bar. */
const ROOM_FOR_WORDS = 22;

export type Column = { name: string; hours: number; target: number };

/** Hours as bars, each with a red line where its target is. What is left of a target is a dashed box. */
export function targetsChart(columns: Column[], width: number, title: string): string {
  // At least 1, so that columns with nothing but zeros don't divide by 0.
  const most = Math.max(1, ...columns.flatMap(({ hours, target }) => [hours, target]));
  const slot = width / columns.length;
  // A slot of 30 gives a bar of 18; from about 44 on it stays at 26.
  const bar = Math.min(WIDEST_BAR, 0.6 * slot);
  // With 80 as the most, 40 lies at 178 - 81 = 97.
  const y = (value: number) => BASE - (value / most) * TALLEST;
  const small = { size: LETTERS, weight: 600, anchor: 'middle' } as const;

  const inside = columns.map(({ name, hours, target }, place) => {
    const x = place * slot + (slot - bar) / 2;
    const middle = x + bar / 2;
    const parts = [label(middle, BASE + 16, name, { ...small, fill: PALETTE.mut })];
    if (hours) {
      // A very small value still gets a bar of 1, so it can be told from none.
      const height = Math.max(1, BASE - y(hours));
      parts.push(el('rect', { x, y: BASE - height, width: bar, height, fill: PALETTE.ind }));
    }
    // Without a target there is nothing to compare: name and bar are all.
    if (!target) return parts.join('');
    if (hours < target) {
      // Reaches from the target down to the top of the bar: for 40 of 80 it starts at 16 and is 81
      // high.
      const open = { x, y: y(target), width: bar, height: y(hours) - y(target), fill: 'none' };
      parts.push(el('rect', { ...open, stroke: PALETTE.mut, 'stroke-dasharray': '3 2' }));
    }
    const at = { x1: x - 2, x2: x + bar + 2, y1: y(target), y2: y(target) };
    parts.push(el('line', { ...at, stroke: PALETTE.red, 'stroke-width': 2.5 }));
    const { text, color } = difference({ hours, target }, 0);
    // Left out where it would run into its neighbours; it may exceed its slot by 2.
    if (hours && slot > ROOM_FOR_WORDS && textWidth(text, LETTERS) <= slot + 2) {
      // Stands above whichever is higher, bar or target line, so it covers neither.
      parts.push(label(middle, y(Math.max(hours, target)) - 4, text, { ...small, fill: color }));
    }
    return parts.join('');
  });
  const base = el('line', { x1: 0, x2: width, y1: BASE, y2: BASE, stroke: PALETTE.grid });
  return chartSvg(width, CHART_HEIGHT, title, inside.join('') + base);
}
