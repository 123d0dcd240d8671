import { loadWebDict } from '@/core/server/webDict';
import { standinInTest } from '../../../standin/inTests';
import { when } from './words';

beforeAll(async () => {
  await standinInTest('de').signIn('selin');
  await loadWebDict(['rem.']);
});

test.each([
  ['2024-03-01 08:00', 'Morgen 08:00'],
  ['2024-02-29 09:15:00', 'Heute 09:15'],
  ['2024-02-28 17:15', 'Gestern 17:15'],
  ['2024-03-04 08:00', 'Mo 04.03. 08:00'],
  ['2024-03-10 08:00', 'So 10.03. 08:00'],
  ['', ''],
])('on the last day of February "%s" reads "%s"', (value, words) => {
  expect(when(value, '2024-02-29')).toBe(words);
});
