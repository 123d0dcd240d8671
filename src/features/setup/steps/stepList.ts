import { n0, sum } from '@/core/figures';
import { decimalParse, num } from '@/core/numbers';
import type { Lang } from '@/core/texts';
import type { Phase } from '@/steel/records';
import type { EditedStep } from '@/steel/stepRecords';
import { phaseOf } from '@/steel/workSteps';

// The work steps of a project while they are edited: one list, in which sub-steps name the key of their step.

type Steps = EditedStep[];

export const STEP_COLOURS = [
  '#9aa7b8',
  '#6a7585',
  '#f59e0b',
  '#d98b1f',
  '#c2541b',
  '#7c3aed',
  '#64748b',
  '#0891b2',
  '#2e6fb0',
  '#1f8a5b',
  '#15803d',
  '#274d7e',
];

export const isActive = (step: EditedStep) => n0(step.is_active) === 1;

export const topsOf = (steps: Steps, phase: Phase) => steps.filter(step => !step.parent_key && phaseOf(step) === phase);

/** A step that the server hasn't stored yet has no key, so nothing can hang on it. */
export const subsOf = (steps: Steps, { step_key }: EditedStep) =>
  step_key ? steps.filter(step => step.parent_key === step_key) : [];

const withSubs = (steps: Steps, step: EditedStep) => [step, ...subsOf(steps, step)];

/** The weight as it is typed, or as the server sent it. */
export const weightOf = (step: EditedStep) => decimalParse(step.weight_pct) || 0;

/** What the active steps weigh together, without the noise of adding decimals. */
export const weightSum = (steps: Steps) => Math.round(sum(steps.filter(isActive), weightOf) * 1e4) / 1e4;

export const weightText = (weight: number) => num(weight, Number.isInteger(weight) ? 0 : 1);

export const changeStep = (steps: Steps, place: number, change: Partial<EditedStep>) =>
  steps.map((step, i) => (i === place ? { ...step, ...change } : step));

type NewName = { lang: Lang; name: string };

const insert = (steps: Steps, place: number, { lang, name }: NewName, rest: Partial<EditedStep>): Steps => {
  const names = { name_tr: '', name_de: '', name_en: '', [`name_${lang}`]: name };
  const step = { step_key: '', ...names, weight_pct: 0, is_active: 1, used: 0, ...rest };
  return [...steps.slice(0, place), step, ...steps.slice(place)];
};

/** A new step behind the last one of its phase. */
export function addStep(steps: Steps, phase: Phase, name: NewName): Steps {
  const last = steps.findLastIndex(step => phaseOf(step) === phase);
  const color = STEP_COLOURS[steps.length % STEP_COLOURS.length];
  return insert(steps, last < 0 ? steps.length : last + 1, name, { parent_key: null, phase, color });
}

/** A new sub-step behind the others. A parent without a key takes `key` until the server gives it one. */
export function addSubStep(steps: Steps, place: number, name: NewName, key: string): Steps {
  const parent = steps[place];
  if (!parent) return steps;
  const { phase, color } = parent;
  const step_key = parent.step_key || key;
  const last = steps.indexOf(subsOf(steps, parent).at(-1) ?? parent);
  const keyed = changeStep(steps, place, { step_key });
  return insert(keyed, last + 1, name, { parent_key: step_key, phase, color });
}

/** How often a step and its sub-steps are in use. */
export const usesOf = (steps: Steps, step: EditedStep) => sum(withSubs(steps, step), ({ used }) => n0(used));

/** Takes the sub-steps along. What is in use stays and becomes passive, and so does the step that it hangs on. */
export function removeStep(steps: Steps, place: number): Steps {
  const step = steps[place];
  if (!step) return steps;
  const family = withSubs(steps, step);
  if (!usesOf(steps, step)) return steps.filter(other => !family.includes(other));
  const passive = family.filter(other => other === step || n0(other.used));
  return steps.map(other => (passive.includes(other) ? { ...other, is_active: 0 } : other));
}

/**
 * Changes places with the sibling before or behind, each with its sub-steps. What stood between the two follows them.
 * Gives back the same list when there is no such sibling.
 */
export function moveStep(steps: Steps, place: number, by: -1 | 1): Steps {
  const step = steps[place];
  if (!step) return steps;
  const siblings = step.parent_key
    ? steps.filter(({ parent_key }) => parent_key === step.parent_key)
    : topsOf(steps, phaseOf(step));
  const other = siblings[siblings.indexOf(step) + by];
  if (!other) return steps;
  const pair = (by < 0 ? [step, other] : [other, step]).flatMap(each => withSubs(steps, each));
  const start = Math.min(place, steps.indexOf(other));
  const isOutside = (each: EditedStep) => !pair.includes(each);
  return [...steps.slice(0, start).filter(isOutside), ...pair, ...steps.slice(start).filter(isOutside)];
}
