import { isSet, sum, toNumber } from '@/core/figures';
import type { SteelBase } from '@/steel/model';
import { nameOf } from '@/steel/names';
import { posQty } from '@/steel/parts';
import { isRozuve, normHours, plannedTypes, typeFinder } from '@/steel/types';

/** A work step over the whole project, in norm hours. */
export type StepRow = { step_key: string; name: string; color: string; done: number; all: number; pct: number };

export type ProgressFigures = {
  pct: number;
  kg: number;
  /** Norm hours of all positions, and those that the progress has earned. */
  hours: number;
  earned: number;
  count: number;
  steps: StepRow[];
};

/** The figures of the progress screen. Assemblies count through their positions. */
export function progressFigures(base: SteelBase): ProgressFigures {
  const { steps = [], positions = [], progress } = base.raw;
  const typeOf = typeFinder(plannedTypes(base.raw));
  const done: Record<string, number> = {};
  let hours = 0;
  for (const position of positions) {
    const type = typeOf(position.type_key);
    const norm = type ? posQty(position, type.unit) * normHours(type) : 0;
    hours += norm;
    const values = progress?.[position.id];
    for (const key in values) done[key] = (done[key] ?? 0) + (norm * toNumber(values[key])) / 100;
  }
  const pct = overallPct(base);
  return {
    pct,
    kg: sum(positions, position => posQty(position, 'kg')),
    hours,
    earned: (hours * pct) / 100,
    count: positions.length,
    steps: steps
      .filter(step => Number(step.is_active) !== 0)
      .map(step => {
        // Hours add up like percentages: a step with sub-steps is as far as they are.
        const own = base.stepPct({ pct: done }, step);
        return {
          step_key: step.step_key,
          name: nameOf(step) || step.step_key,
          color: step.color ?? '',
          done: own,
          all: hours,
          pct: hours ? (own / hours) * 100 : 0,
        };
      }),
  };
}

/** The server's figure when it sends one. In a Rozuve project every unit counts by its weight, whatever its type. */
function overallPct({ raw, typeRows }: SteelBase): number {
  if (isSet(raw.progress_pct)) return toNumber(raw.progress_pct);
  if (!isRozuve(raw)) return sum(typeRows, row => row.pct * row.weight) / 100;
  const kg = sum(typeRows, row => row.kg);
  return kg > 0 ? sum(typeRows, row => row.w) / kg : 0;
}
