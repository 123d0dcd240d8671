import { addDays, today } from '@/core/dates';
import { isLate, reminderText } from './dates';

// Without the server's dictionary every text is empty: what tells the lines apart is whether they are hot.
test.each<[reminder: string, lines: string]>([
  ['d1+late', 'hot hot text text text'],
  ['d2+late', 'hot hot text text text'],
  ['day+late', 'hot text text text text'],
  ['d1', '- hot text text text'],
  ['none', '- - - - -'],
  ['legacy', '- - - - -'],
])('%s reminds from a day late to three days ahead: %s', (reminder, lines) => {
  const line = (ahead: number) => {
    const found = reminderText({ status: 'open', due: addDays(today(), ahead), reminder });
    return found ? (found.isHot ? 'hot' : 'text') : '-';
  };
  expect([-1, 0, 1, 2, 3].map(line).join(' ')).toBe(lines);
});

test('what is done, and what is due today, is not late', () => {
  const due = addDays(today(), -1);
  expect([
    isLate({ status: 'prog', due }),
    isLate({ status: 'done', due }),
    isLate({ status: 'open', due: today() }),
  ]).toEqual([true, false, false]);
});
