import type { Figure } from '@/core/data/reader';
import { sum, toNumber } from '@/core/figures';
import { rounded } from '@/core/numbers';
import type { Phase, WorkStep } from './records';

/** The phases for which a unit has a percentage of its own. */
export const PHASES = ['imalat', 'kaplama', 'saha'] as const;

export const phaseOf = (step: WorkStep): Phase => step.phase || 'imalat';

/** From here on a step counts as finished. */
export const FINISHED_PCT = 99.5;

/** What each piece has in a step; null where the part's own value was changed since: then all stand at that. */
export function toldPieces(pct: Figure | undefined, units: readonly Figure[] = []) {
  const own = toNumber(pct);
  // A finished part has no unfinished piece.
  return units.length && Math.abs(sum(units, toNumber) / units.length - own) <= (own < 100 ? 0.5 : 0) ? units : null;
}

/** How far a part is in a step whose pieces are counted each, as the server keeps it. */
export const meanOfPieces = (pcts: readonly number[]) => rounded(sum(pcts, pct => pct) / pcts.length, 2);

/** Stored percentages by step key. */
export type StepValues = Record<string, Figure>;

/** An active step, its figures read once for all units. */
export type Step = { record: WorkStep; key: string; phase: Phase; weight: number; subs: Step[] };

/** The active steps by key, with their sub-steps. */
export function activeSteps(records: readonly WorkStep[]): Map<string, Step> {
  const steps = records
    .filter(record => toNumber(record.is_active) === 1)
    .map(
      (record): Step => ({
        record,
        key: record.step_key,
        phase: phaseOf(record),
        weight: toNumber(record.weight_pct),
        subs: [],
      }),
    );
  const byKey = new Map(steps.map(step => [step.key, step]));
  for (const step of steps) if (step.record.parent_key) byKey.get(step.record.parent_key)?.subs.push(step);
  return byKey;
}

/** Weighted mean, or the plain one while nothing has a weight; null without steps. */
export function mean(steps: readonly Step[], of: (step: Step) => number): number | null {
  if (!steps.length) return null;
  const weight = sum(steps, step => step.weight);
  return weight > 0 ? sum(steps, step => step.weight * of(step)) / weight : sum(steps, of) / steps.length;
}

/** How far a step is, in %. A step with sub-steps has no value of its own. */
export const completion = (step: Step, values: StepValues): number =>
  mean(step.subs, sub => toNumber(values[sub.key])) ?? toNumber(values[step.key]);

/** The steps switched off for a part. Without coating there is nothing to coat and to check afterwards. */
export function offOf(steps_off_json: string | null | undefined, coating: string | null | undefined): string[] {
  const off = parsedList(steps_off_json).map(String);
  return coating === 'yok' ? [...off, 'kap', 'kgn'] : off;
}

/** A list that a record holds as JSON text; empty when it is no list. */
export function parsedList(json: string | null | undefined): unknown[] {
  try {
    const list = JSON.parse(json || '[]');
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
}
