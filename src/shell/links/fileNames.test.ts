import { fileName, mimeOf } from './fileNames';

test.each([
  ['a/b:c', 'application/pdf', 'a_b_c.pdf'],
  ['report.xlsx', 'application/pdf', 'report.xlsx'],
  ['Rapor 06.05.2030', 'application/pdf', 'Rapor 06.05.2030.pdf'],
  ['plan.final\n version', 'image/jpeg', 'plan.final version.jpg'],
  ['', 'application/pdf', 'TAVIK.pdf'],
  ['...hidden', '', 'hidden'],
  ['..', '', 'TAVIK'],
  [' .. ', '', 'TAVIK'],
  ['../../shared/x', '', '_.._shared_x'],
  ['..\\x', '', '_x'],
  ['Plan\u202Efdp.exe', '', 'Planfdp.exe'],
  [`${'x'.repeat(10)}${'y'.repeat(120)}`, '', 'y'.repeat(120)],
])('a file sent as %j of type %j is kept as %j', (name, type, kept) => {
  expect(fileName(name, type)).toBe(kept);
});

test.each([
  ['application/octet-stream', 'plan.pdf', 'application/pdf'],
  ['', 'hall.dwg', 'application/octet-stream'],
  ['application/x-binary', 'x.constructor', 'application/x-binary'],
  ['Text/CSV; charset=utf-8', 'x.pdf', 'text/csv'],
])('the type %j of %s is %s', (type, name, expected) => {
  expect(mimeOf(type, name)).toBe(expected);
});
