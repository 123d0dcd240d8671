import { addDays, daysBetween, isDay } from '@/core/dates';
import type { PlannedStage } from './plan';

/** Places are shares of the whole width, in %. */
export type StageBar = { stage: PlannedStage; left: number; width: number };

export type Timeline = { ticks: { day: string; left: number }[]; bars: StageBar[]; now: number | null };

/** So wide is the bar of the shortest stage. */
const LEAST = 0.6;

/** The bars of all stages whose dates can be drawn; null when there are none. */
export function stageTimeline(stages: readonly PlannedStage[], today: string): Timeline | null {
  const drawn = stages.flatMap(stage => {
    const { start_date: from, end_date: to } = stage.row;
    return from && to && isDay(from) && isDay(to) && from <= to ? [{ stage, from, to }] : [];
  });
  const first = drawn.map(({ from }) => from).sort()[0];
  const last = drawn
    .map(({ to }) => to)
    .sort()
    .at(-1);
  if (!first || !last) return null;

  const span = daysBetween(first, last) + 1;
  const place = (day: string) => (daysBetween(first, day) / span) * 100;
  const weeks = Math.ceil(span / 7);
  const ticks = [...new Set([0, Math.floor((weeks - 1) / 2), weeks - 1])].map(week => addDays(first, 7 * week));
  return {
    ticks: ticks.map(day => ({ day, left: place(day) })),
    bars: drawn.map(({ stage, from, to }) => {
      const left = place(from);
      return { stage, left, width: Math.min(100 - left, Math.max(LEAST, place(addDays(to, 1)) - left)) };
    }),
    now: today >= first && today <= last ? place(today) : null,
  };
}
