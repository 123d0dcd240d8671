import type { PurchaseRow } from '../records';
import type { PurchaseGroup } from '../rules/groups';
import { linesOf, type Unfolded } from './lines';

const rows = (count: number) => Array.from({ length: count }, (_, id) => ({ id }) as PurchaseRow);

const state = (group: PurchaseGroup, unfolded: Unfolded = {}) => {
  const lines = linesOf([group], { [group.key]: unfolded });
  const more = lines.flatMap(line => (line.is === 'more' ? [`${line.what} ${line.count}`] : []));
  const others = lines.flatMap(({ is }) => (is === 'heading' || is === 'none' ? [is] : []));
  return [...others, lines.filter(line => 'row' in line).length, ...more].join(' ');
};

const project = (open: number, closed: number, isExpanded = true): PurchaseGroup => ({
  key: 'p7',
  label: 'Halle',
  rows: rows(open),
  isCards: true,
  project: { closed: rows(closed), isExpanded, quotes: 0, approved: 0, late: 0 },
});

test.each<[name: string, group: PurchaseGroup, unfolded: Unfolded, expected: string]>([
  ['forty rows at first', { key: 'sa', label: '', rows: rows(41), isCards: false }, {}, '40 isWhole 1'],
  ['all when asked for', { key: 'sa', label: '', rows: rows(41), isCards: false }, { isWhole: true }, '41'],
  ['nothing of an empty tab', { key: 'sa', label: '', rows: [], isCards: false }, {}, '0'],
  ['a project whose requests are over', project(0, 3), {}, 'heading none 0 hasClosed 3'],
  ['those with the others', project(39, 3), { hasClosed: true }, 'heading 40 isWhole 2'],
  ['a folded project', project(2, 3, false), {}, 'heading 0'],
  ['the same once opened', project(2, 3, false), { isOpen: true }, 'heading 2 hasClosed 3'],
])('the list shows %s', (_name, group, unfolded, expected) => {
  expect(state(group, unfolded)).toBe(expected);
});
