import { dispositionName } from './dispositionName';

test.each([
  ['attachment; filename="Plan A.pdf"', 'Plan A.pdf'],
  ["attachment; filename*=utf-8''Pl%C3%A4n.pdf; size=3", 'Plän.pdf'],
  ['attachment; filename="Plan; 1.pdf"; filename*=UTF-8\'\'Other.pdf', 'Plan; 1.pdf'],
  ['attachment; filename = 100%.pdf ; size=3', '100%.pdf'],
  ['inline', ''],
  [null, ''],
])('the header %s names %j', (header, name) => {
  expect(dispositionName(header)).toBe(name);
});
