import { lastWorkday } from './days';

test.each([
  ['2027-01-06', '2027-01-05'],
  ['2027-01-04', '2027-01-01'],
  ['2027-01-03', '2027-01-01'],
  ['2027-01-02', '2027-01-01'],
])('before %s people last worked on %s', (day, last) => expect(lastWorkday(day)).toBe(last));
