import { setLang } from '@/core/texts';
import { en1090Panels } from './en1090Panels';
import { findPanels } from './panels';
import { sitePanels } from './sitePanels';

beforeEach(() => {
  setLang('tr');
});

test.each([
  ['M20', ['torque', 'wrench', 'holes']],
  ['HEB 200', ['profkg']],
  ['heb-200', ['profkg']],
  ['S355', ['steel']],
  ['M 20', ['torque', 'wrench', 'holes']],
  ['S 355', ['steel']],
  ['exc-2', ['exc']],
  ['a5', ['weld']],
  ['a 5', ['weld']],
  ['8.8', ['bolt', 'snug']],
  ['8,8', ['bolt', 'snug']],
  ['M2', ['torque', 'wrench', 'holes']],
  ['M20)', []],
  ['10.9', ['bolt', 'torque', 'snug']],
  ['1461', ['galv']],
  ['iso', ['galv', 'bolt', 'wrench', 'exc', 'corr']],
  ['ön yükleme', ['torque']],
  ['EN 1090', []],
  ['IŞIK', []],
])('"%s" finds %s', (search, keys) => {
  expect(findPanels([...sitePanels(), ...en1090Panels()], search).map(({ key }) => key)).toEqual(keys);
});

test.each([
  ['heb300', [['HEB 300', '117,0']]],
  [
    'm 24',
    [
      ['M24', '41', '247', '220', { bold: '800' }],
      ['M24', '36 mm', '41 mm'],
      ['M24', '2 (Ø 26)', '6 (Ø 30)'],
    ],
  ],
])('of the tables only the rows of %s remain', (search, rows) => {
  const found = findPanels([...sitePanels(), ...en1090Panels()], search);
  expect(found.flatMap(({ tables = [] }) => tables.flatMap(table => table.rows))).toEqual(rows);
});

const rows = (key: string, table = 0) =>
  [...sitePanels(), ...en1090Panels()].find(panel => panel.key === key)?.tables?.[table]?.rows;

test('values that are worked out come out as the trade knows them', () => {
  const sheets = rows('sac');
  expect(sheets?.[4]).toEqual(['6', '47,1', '94,2', '211,9']);
  expect(sheets?.at(-1)).toEqual(['50', '392,5', '785,0', '1.766,3']);
  expect(rows('torque')?.[2]).toEqual(['M20', '32', '172', '160', { bold: '450' }]);
  expect(rows('torque')?.[3]).toEqual(['M22', '36', '212', '—', 'üretici belgesi']);
  expect(rows('holes')?.[5]).toEqual(['M24', '2 (Ø 26)', '6 (Ø 30)']);
  expect([0, 1, 2].map(table => rows('profkg', table)?.length)).toEqual([18, 24, 24]);
  expect(rows('profkg')?.[0]).toEqual(['IPE 80', '6,0']);
});
