import { sum, toNumber } from '@/core/figures';
import { decimalParse } from '@/core/numbers';
import type { Lang } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { nameOf } from '@/steel/names';
import type { Phase, WorkStep } from '@/steel/records';
import { phaseOf } from '@/steel/workSteps';

// The work steps of a project while they are edited: one list, in which sub-steps name the key of their step.

type Steps = WorkStep[];

/** How many entries there are of each step, by its key. */
export type Uses = Record<string, number>;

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

export const isActive = (step: WorkStep) => toNumber(step.is_active) === 1;

export const topsOf = (steps: Steps, phase: Phase) => steps.filter(step => !step.parent_key && phaseOf(step) === phase);

/** A step that the server hasn't stored yet has no key, so nothing can hang on it. */
export const subsOf = (steps: Steps, { step_key }: WorkStep) =>
  step_key ? steps.filter(step => step.parent_key === step_key) : [];

const withSubs = (steps: Steps, step: WorkStep) => [step, ...subsOf(steps, step)];

/** The weight as it is typed, or as the server sent it. */
export const weightOf = (step: WorkStep) => decimalParse(step.weight_pct) || 0;

/** What the active steps weigh together, without the noise of adding decimals. */
export const weightSum = (steps: Steps) => Math.round(sum(steps.filter(isActive), weightOf) * 1e4) / 1e4;

export const weightText = (weight: number) => shortNumber(weight, 1);

export const changeStep = (steps: Steps, place: number, change: Partial<WorkStep>) =>
  steps.map((step, i) => (i === place ? { ...step, ...change } : step));

type NewName = { lang: Lang; name: string };

const insert = (steps: Steps, place: number, { lang, name }: NewName, rest: Partial<WorkStep>): Steps => {
  const names = { name_tr: '', name_de: '', name_en: '', [`name_${lang}`]: name };
  const step = { step_key: '', ...names, weight_pct: 0, is_active: 1, ...rest };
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
export const usesOf = (steps: Steps, step: WorkStep, uses: Uses) =>
  sum(withSubs(steps, step), ({ step_key }) => uses[step_key] ?? 0);

/** Takes the sub-steps along. What is in use stays and becomes passive, and so does the step that it hangs on. */
export function removeStep(steps: Steps, place: number, uses: Uses): Steps {
  const step = steps[place];
  if (!step) return steps;
  const family = withSubs(steps, step);
  if (!usesOf(steps, step, uses)) return steps.filter(other => !family.includes(other));
  const passive = family.filter(other => other === step || uses[other.step_key]);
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
  const isOutside = (each: WorkStep) => !pair.includes(each);
  return [...steps.slice(0, start).filter(isOutside), ...pair, ...steps.slice(start).filter(isOutside)];
}

/** What the progress of a project depends on, wherever the steps stand and whatever they are called. */
export const countedIn = (steps: Steps) =>
  steps
    .map(step => JSON.stringify([step.step_key, step.parent_key, weightOf(step), isActive(step)]))
    .sort()
    .join();

const contentOf = (step: WorkStep) =>
  JSON.stringify([
    ...[step.name_tr, step.name_de, step.name_en, step.color].map(text => text || ''),
    ...[phaseOf(step), weightOf(step), isActive(step)],
  ]);

/** What a list says, whatever keys its new steps have: the server gives them others. */
export const readingOf = (steps: Steps) =>
  steps
    .map(step => contentOf(step) + steps.findIndex(({ step_key }) => !!step_key && step_key === step.parent_key))
    .join();

/** The steps that others have put in another way. */
export function changedNames(mine: Steps, theirs: Steps) {
  const own = new Set(mine.map(contentOf));
  return theirs
    .filter(step => !own.has(contentOf(step)))
    .map(step => nameOf(step))
    .join(', ');
}
