import type { TrackingUnit } from '@/steel/units';
import { stagesOf } from '../filter';

/** A stage with its parts behind it, or one of them. */
export type Line = { stage: string; parts: readonly TrackingUnit[] } | TrackingUnit;

/** What is to do comes first: open parts, of those the begun ones, each by their planned end. */
const placeOf = ({ done, total, pend }: TrackingUnit) => `${done ? 1 : 0}${total > 0 ? 0 : 1}${pend || '9'}`;

/** The parts by stage. */
export function inWeekOrder(units: readonly TrackingUnit[]): Line[] {
  const stages = new Map(stagesOf(units).map(stage => [stage, [] as { unit: TrackingUnit; place: string }[]]));
  for (const unit of units) stages.get(unit.stage)?.push({ unit, place: placeOf(unit) });
  return [...stages].flatMap(([stage, placed]): Line[] => {
    const parts = placed.sort((a, b) => (a.place < b.place ? -1 : a.place > b.place ? 1 : 0)).map(({ unit }) => unit);
    return [{ stage, parts }, ...parts];
  });
}
