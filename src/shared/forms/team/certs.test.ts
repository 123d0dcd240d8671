import { untilOf } from './certs';

test.each([
  ['2024-03-15', 24, null, '2026-03-14'],
  ['2024-01-31', 1, null, '2024-03-01'],
  ['2024-03-15', 24, '2025-12-31', '2025-12-31'],
  ['2024-03-15', 24, '', ''],
  ['2024-03-15', 0, null, ''],
  ['', 24, null, ''],
])('issued on "%s" for %i months, with %j as its end: valid until "%s"', (from, months, until, expected) => {
  expect(untilOf({ from, until }, months)).toBe(expected);
});
