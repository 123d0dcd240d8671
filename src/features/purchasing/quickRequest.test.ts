import { quickCode, quickRequest } from './quickRequest';

test.each([
  [7, 'ST-007'],
  [42, 'ST-042'],
  [1234, 'ST-1234'],
])('request %i is called %s', (seq, code) => {
  expect(quickCode(seq)).toBe(code);
});

test.each([
  [2, 'adet', 190, 190],
  [0, '', 191, 190],
  [null, '', 3, 3],
])('%p missing pieces have the unit "%s"; a title of %i letters keeps %i', (qty, unit, typed, kept) => {
  const { path, body } = quickRequest(7, { title: 'x'.repeat(typed), description: '', qty, source_ref: 'fr:12' });
  expect(path).toBe('/api/purchasing.php?a=save&pid=7');
  expect(body).toMatchObject({ qty, unit, title: 'x'.repeat(kept), source_ref: 'fr:12' });
});
