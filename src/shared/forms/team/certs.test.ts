import { formOf, issuedOn } from './certs';

test.each([
  ['2024-03-15', 24, '', '2026-03-14'],
  ['2024-01-31', 1, '', '2024-03-01'],
  ['2024-03-15', 24, '2025-12-31', '2025-12-31'],
  ['2024-03-15', 0, '', ''],
  ['', 24, '', ''],
])('issued on "%s" for %i months, with "%s" there already: valid until "%s"', (day, months, before, until) => {
  const form = { ...formOf('weld'), valid_until: before };
  expect(issuedOn(form, day, months)).toEqual({ ...form, issued_on: day, valid_until: until });
});
