import { isUsualEnd, untilOf } from './certs';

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

test.each([
  ['2026-03-14', true],
  ['2026-03-15', true],
  ['', true],
  ['2025-12-31', false],
])('an end on "%s" is the usual one: %s', (until, expected) => {
  expect(isUsualEnd({ from: '2024-03-15', until }, 24)).toBe(expected);
});
