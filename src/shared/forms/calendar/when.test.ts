import { momentAt, momentOf, shownMoment, stepTime, timeCheck, timeParse } from './when';

test.each([
  ['10:07', 15, '10:15'],
  ['10:07', -15, '09:45'],
  ['10:08', 15, '10:30'],
  ['23:50', 15, '23:45'],
  ['00:05', -15, '00:00'],
  ['00:20', -60, '00:00'],
])('%s moved by %i minutes is %s', (time, minutes, expected) => {
  expect(stepTime(time, minutes)).toBe(expected);
});

test('an entry counts from when it was begun: that is "now" for an hour, and in sight the next morning', () => {
  const begun = '2030-05-14 17:50';
  const shown = (when: string, at: string) => shownMoment({ when, begun }, new Date(at));
  expect(shown('', '2030-05-14T18:40')).toBe('');
  expect(shown('', '2030-05-15T07:00')).toBe(begun);
  expect(shown('2030-05-14 16:00', '2030-05-15T07:00')).toBe('2030-05-14 16:00');
  expect(momentOf({ when: '', begun })).toBe(begun);
});

test('nothing lies later than now', () => {
  const latest = { day: '2030-05-15', time: '14:07' };
  expect(momentAt('2030-05-15', '18:00', latest)).toBe('2030-05-15 14:07');
  expect(momentAt('2030-05-14', '18:00', latest)).toBe('2030-05-14 18:00');
});

test.each([
  ['9:00', '09:00'],
  ['930', '09:30'],
  [' 13.30 ', '13:30'],
  ['1330', '13:30'],
  ['7', '07:00'],
  ['', ''],
  ['25:70', null],
  ['24:00', null],
  ['9:5', null],
  ['9:000', null],
  ['früh', null],
])('the time "%s" is %p', (text, time) => {
  expect(timeParse(text)).toBe(time);
});

test('a check names the first field without a time', () => {
  expect(() =>
    timeCheck([
      ['Beginn', '09:00'],
      ['Ende', '25:70'],
    ]),
  ).toThrow(/Ende$/);
  expect(() =>
    timeCheck([
      ['Beginn', ''],
      ['Ende', null],
    ]),
  ).not.toThrow();
});
