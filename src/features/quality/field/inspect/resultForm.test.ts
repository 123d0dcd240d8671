import type { InspectionItem } from '../../records';
import { answered, NO_RESULT, type ResultForm } from './resultForm';

const items: InspectionItem[] = [
  { text: 'Naht', photos: [], meas: true },
  { text: 'Lage', photos: [] },
];

type Step = 'rest' | 'passed' | readonly [item: number, ok: boolean | null];

function after(steps: readonly Step[]) {
  const form = { ...NO_RESULT };
  for (const step of steps) {
    if (step === 'passed') Object.assign(form, { result: step, chosenBy: 'user' });
    else if (step === 'rest') Object.assign(form, answered(form, items, { 1: { ok: true } }, true));
    else Object.assign(form, answered(form, items, { [step[0]]: { ok: step[1] } }));
  }
  return form.result;
}

test.each<[string, Step[], ResultForm['result']]>([
  ['answers that fit leave it open', [[0, true]], ''],
  ['a finding fails it', [[1, false]], 'failed'],
  [
    'a finding taken back leaves it failed',
    [
      [1, false],
      [1, null],
    ],
    'failed',
  ],
  [
    'a slip that is put right leaves it open',
    [
      [1, false],
      [1, true],
    ],
    '',
  ],
  [
    'one of two findings put right leaves it failed',
    [
      [0, false],
      [1, false],
      [1, true],
    ],
    'failed',
  ],
  ['marking the rest passes it', ['rest'], 'passed'],
  ['a finding after that fails it', ['rest', [0, false]], 'failed'],
  ['and once that is put right it has passed', ['rest', [0, false], [0, true]], 'passed'],
  ['with a finding, marking the rest passes nothing', [[0, false], 'rest'], 'failed'],
  ["the user's own choice stays", ['passed', [0, false]], 'passed'],
])('the result: %s', (_, steps, result) => expect(after(steps)).toBe(result));
