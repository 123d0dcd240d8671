import { setLang } from '@/core/texts';
import { clashes, nextWorkday } from './measures';
import { bodyOf, formOf, isRising, tonnagesIn } from './rules';

beforeEach(() => void setLang('de'));

test.each([
  ['a Thursday', '2030-05-02', '2030-05-03'],
  ['a Friday', '2030-05-03', '2030-05-06'],
  ['a Saturday', '2030-05-04', '2030-05-06'],
  ['a Sunday', '2030-05-05', '2030-05-06'],
])('the working day after %s', (_, today, next) => {
  expect(nextWorkday(today)).toBe(next);
});

test('a meeting clashes within an hour, and at any time when it has none', () => {
  const day = '2030-05-06';
  const meets = ['09:01', '10:59', '11:00', '09:00', '', null].map((t, i) => ({ d: day, t, no: `B-${i}` }));
  meets.push({ d: '2030-05-07', t: '10:00', no: 'B-9' });
  expect(clashes(meets, day, '10:00').map(({ no }) => no)).toEqual(['B-0', 'B-1', 'B-4', 'B-5']);
});

test.each([
  [['', '50', '', '200'], true],
  [['1,5', '1.000', '', ''], true],
  [['50', '50', '', ''], false],
  [['', '', '', ''], false],
  [['0,5', '', '', ''], false],
  [['100.001', '', '', ''], false],
])('tonnages %j', (typed, isRight) => {
  expect(isRising(tonnagesIn(Object.fromEntries(typed.map((text, i) => [`ton ${i + 1}`, text]))))).toBe(isRight);
});

test('rules are sent as plain numbers, and an empty field as null', () => {
  const fb = { d: 0, y: 0 };
  const rules = {
    th: [{ k: 'slip', a: 'time', u: 'days', v: [1.125, null] as [number, null], fb }],
    gen: { again: 14 },
  };
  const form = { ...formOf({ ...rules, ton: [50, 1000] }), 'gen again': '' };
  expect(bodyOf(form, rules)).toEqual({ th: { slip: [1.125, null] }, gen: { again: null }, ton: [50, 1000] });
});
