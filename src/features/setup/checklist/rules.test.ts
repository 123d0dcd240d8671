import { type ChecklistRecord, readChecklist } from './records';
import { answersOf, areasOf, whole, workedIn } from './rules';

const record = (of: Partial<ChecklistRecord>) => readChecklist({ plan: {}, actual: {}, ...of });

const QUESTIONS = [
  { key: 'height', cert: 'height', def: true },
  { key: 'crane', cert: 'crane', def: true, n: '3', scope: 'some' },
];

test.each([
  ['nobody has answered yet', {}, { height: { on: true, n: 1 }, crane: { on: true, n: 3 } }],
  ['a question came later', { height: { on: '0', n: 0 } }, { height: { on: false, n: 1 }, crane: { on: false, n: 3 } }],
])('answers: %s', (_, answers, expected) => {
  expect(answersOf(record({ questions: QUESTIONS, answers }))).toEqual(expected);
});

test.each([
  ['120', 12],
  ['0', 1],
  ['', 1],
  ['7.9', 7],
])('"%s" people are %s', (typed, n) => {
  expect(whole(2, 1)(typed === '' ? '' : Number(typed))).toBe(n);
});

test.each([
  ['2030-09', 0, 0, null],
  ['2030-09', 4, 0, { worked: 0, isOver: false }],
  ['2030-10', 4, 4, { worked: 4, isOver: false }],
  ['2030-10', 4, 5, { worked: 5, isOver: true }],
  ['2030-10', 0, 5, { worked: 5, isOver: false }],
  ['2030-11', 4, 0, null],
])('in %s %s were planned and %s there', (week, planned, worked, expected) => {
  const heads = (n: number) => ({ shop: { [week]: n }, site: {} });
  expect(workedIn(record({ plan: heads(planned), actual: heads(worked) }), 'shop', week, '2030-10')).toEqual(expected);
});

test.each([
  ['shop', ['shop']],
  ['site', ['site']],
  ['repair', ['shop', 'site']],
])('a project of scope "%s" has %s', (work_scope, areas) => {
  expect(areasOf(record({ project: { work_scope, phase: '' } }))).toEqual(areas);
});
