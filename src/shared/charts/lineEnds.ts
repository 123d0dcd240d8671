import { esc } from '@/shared/report/esc';
import { HALO } from './drawing';
import { clearest, crossings } from './lineCrossings';
import type { EndLabel, LinePlot } from './linePlot';
import { el, label, REAL_WIDTH } from './markup';
import { PALETTE } from './series';

export type PlacedEnd = EndLabel & {
  x: number;
  y: number;
  /** Where the text starts, or ends when it stands left of the point. */
  at: number;
  height: number;
  isRight: boolean;
  top: number;
};

/** Right of their points where there is room, pushed apart from the top down. */
export function placeEnds(plot: LinePlot): PlacedEnd[] {
  const { ends, xOf, box, width } = plot;
  const placed = ends.map(end => {
    const x = xOf(end.index);
    const y = box.yOf(end.value);
    const height = end.compared ? (end.isSplit ? 45 : 30) : 15;
    const isRight = x + 10 + end.width <= width - 2;
    const above = y - 8 - height;
    const at = isRight ? x + 10 : Math.max(x - 10, Math.min(width - 2, box.left + end.width * REAL_WIDTH));
    // A plan that goes on behind the point may run through the words beside it.
    const beside = clearest(
      [y - 10, y + 5 - height].filter(place => place >= box.top),
      place => crossings({ left: at, right: at + end.width, top: place, bottom: place + height }, plot),
    );
    const top = isRight ? (beside ?? y - 10) : above < box.top ? y + 8 : above;
    return { ...end, x, y, at, height, isRight, top: Math.max(0, Math.min(box.bottom - 2 - height, top)) };
  });
  placed.sort((a, b) => a.top - b.top || a.y - b.y);
  placed.forEach((end, i) => {
    const before = placed[i - 1];
    if (!before || before.isRight !== end.isRight) return;
    const free = before.top + before.height + 2;
    const isBeside = Math.abs(end.x - before.x) < Math.max(end.width, before.width) + 20;
    if (isBeside && end.top < free) end.top = free;
  });
  return placed;
}

/** The place that a label takes, its distance from the point included. */
export const boxOf = ({ x, at, width, isRight, top, height }: PlacedEnd) => ({
  left: isRight ? x : at - width,
  right: isRight ? at + width : Math.max(x, at),
  top,
  bottom: top + height,
});

export const drawEnds = (ends: PlacedEnd[], plot: LinePlot) => ends.map(end => drawEnd(end, plot)).join('');

function drawEnd(
  { series, x, y, at, top, isRight, main, compared, isSplit }: PlacedEnd,
  { o, series: all, box }: LinePlot,
): string {
  const look = { anchor: isRight ? 'start' : 'end', ...HALO } as const;
  const isActual = series.kind === 'actual' || series.color === PALETTE.ind;
  const dot = { cx: x, cy: y, r: '4.5', fill: series.color, stroke: '#FFFFFF', 'stroke-width': 2 };
  const mainLook = { ...look, size: 13, weight: 700, fill: isActual ? PALETTE.ind : PALETTE.ink };
  const value = el('circle', dot) + label(at, top + 13, main, mainLook);
  if (!compared) return value;

  const planColor = all.find(({ kind }) => kind === 'plan')?.color;
  const hollow = { cx: x, cy: box.yOf(compared.plan), r: '3.5', fill: '#FFFFFF', stroke: planColor, 'stroke-width': 2 };
  const { isBad, planText, delta } = compared;
  const isAlarm = isBad && !o.quiet;
  const deltaLook = {
    fill: isAlarm ? PALETTE.red : PALETTE.mut,
    'font-weight': isAlarm ? 700 : isBad ? 600 : 500,
  };
  const small = { ...look, size: 11.5, fill: PALETTE.mut };
  const tail = el('tspan', deltaLook, esc(delta));
  const below = isSplit
    ? label(at, top + 28, planText, small) + label(at, top + 43, '', small, tail)
    : label(at, top + 28, '', small, esc(`${planText} · `) + tail);
  return el('circle', hollow) + value + below;
}
