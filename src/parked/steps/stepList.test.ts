import type { Phase, WorkStep } from '@/steel/records';
import { addStep, addSubStep, moveStep, removeStep, type Uses, usesOf, weightSum, weightText } from './stepList';

const PHASES: Record<string, Phase | ''> = { b: 'satinalma', i: 'imalat', k: 'kaplama', s: 'saha', '-': '' };

/** "i:cut i:cut>saw": the step "cut" of fabrication, and its sub-step "saw". */
const list = (text: string): WorkStep[] =>
  text.split(' ').map(word => {
    const [, phase = '', parent_key = null, key = ''] = /^(.):(?:(\w+)>)?(\w*)$/.exec(word) ?? [];
    return { step_key: key, parent_key, phase: PHASES[phase], is_active: 1, color: `#${phase}` };
  });

const keys = (steps: WorkStep[]) =>
  steps.map(({ step_key, is_active }) => (step_key || 'new') + (is_active ? '' : '-')).join(' ');
const placeOf = (steps: WorkStep[], key: string) => steps.findIndex(step => step.step_key === key);

test.each<[string, string, -1 | 1, string]>([
  ['i:a i:b i:c', 'c', -1, 'a c b'],
  ['i:a i:a>a1 i:b i:b>b1 i:b>b2', 'a', 1, 'b b1 b2 a a1'],
  ['i:a s:x i:b i:b>b1', 'b', -1, 'b b1 a x'],
  ['i:a s:x i:b', 'a', 1, 'b a x'],
  ['i:a -:b', 'b', -1, 'b a'],
  ['i:a i:a>a1 i:a>a2 i:b i:b>b1', 'a1', 1, 'a a2 a1 b b1'],
])('in "%s" %s moves by %i', (text, key, by, expected) => {
  const steps = list(text);
  expect(keys(moveStep(steps, placeOf(steps, key), by))).toBe(expected);
});

test.each<[string, string, -1 | 1]>([
  ['b:x i:a i:b', 'a', -1],
  ['i:a i:a>a1 i:b i:b>b1', 'a1', 1],
  ['i:a s:b', 'a', 1],
])('in "%s" %s has nowhere to go by %i', (text, key, by) => {
  const steps = list(text);
  expect(moveStep(steps, placeOf(steps, key), by)).toBe(steps);
});

test.each<[string, string, string, string, Uses]>([
  ['alone', 'i:a i:b', 'a', 'b', {}],
  ['with its sub-steps', 'i:a i:a>a1 i:a>a2 i:b', 'a', 'b', {}],
  ['a new one, which none can hang on', 'i: i:b i:b>b1', '', 'b b1', {}],
  ['in use', 'i:a i:a>a1 i:b', 'a', 'a- a1 b', { a: 4 }],
  ['with a sub-step in use', 'i:a i:a>a1 i:a>a2 i:b', 'a', 'a- a1- a2 b', { a1: 4 }],
])('a step is removed: %s', (_case, text, key, expected, uses) => {
  const steps = list(text);
  expect(keys(removeStep(steps, placeOf(steps, key), uses))).toBe(expected);
});

test('uses count with those of the sub-steps', () => {
  const steps = list('i:a i:a>a1 i:b');
  expect(steps.map(step => usesOf(steps, step, { a: 2, a1: 4, b: 8 }))).toEqual([6, 4, 8]);
});

const name = { lang: 'de', name: 'Neuer Schritt' } as const;

test('a new step stands behind the last of its phase, a sub-step behind the others', () => {
  const steps = list('b:x i:a i:a>a1 k:c i:b');
  expect(keys(addStep(steps, 'satinalma', name))).toBe('x new a a1 c b');
  expect(keys(addStep(steps, 'saha', name))).toBe('x a a1 c b new');
  expect(addStep(steps, 'saha', name)[5]).toEqual({
    ...{ step_key: '', parent_key: null, phase: 'saha', color: '#7c3aed', weight_pct: 0, is_active: 1 },
    ...{ name_tr: '', name_de: 'Neuer Schritt', name_en: '' },
  });
  const added = addSubStep(steps, 1, name, 'u1');
  expect(keys(added)).toBe('x a a1 new c b');
  expect(added[3]).toMatchObject({ parent_key: 'a', phase: 'imalat', color: '#i' });
});

test('a step without a key takes one for its sub-steps', () => {
  const steps = addSubStep(list('i:a s: s:b'), 1, name, 'u7x');
  expect(steps.map(step => [step.step_key, step.parent_key])).toEqual([
    ['a', null],
    ['u7x', null],
    ['', 'u7x'],
    ['b', null],
  ]);
});

test.each([
  [['60', '39,6'], '99.6'],
  [[60, 40], '100'],
  [[33.3, 33.3, 33.4], '100'],
  [['12,5', '', '1.2.3', null], '12.5'],
])('%j weigh %s together', (weights, expected) => {
  const steps: WorkStep[] = weights.map(weight_pct => ({ step_key: '', weight_pct, is_active: 1 }));
  expect(weightText(weightSum([...steps, { step_key: '', weight_pct: 50, is_active: 0 }])).replace(',', '.')).toBe(
    expected,
  );
});
