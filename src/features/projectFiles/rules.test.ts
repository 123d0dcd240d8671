import { setLang } from '@/core/texts';
import type { ProjectFile } from './records';
import { filterFiles, kindLabel } from './rules';

beforeAll(() => {
  setLang('en');
});

test('a kind without a name shows as it is', () => {
  expect(['rapor', 'wps'].map(kindLabel)).toEqual(['Report', 'wps']);
});

const file = (id: number, name: string, kind: string, note?: string) => ({ id, name, kind, note }) as ProjectFile;
const FILES = [
  file(1, 'İMALAT planı.pdf', 'cizim'),
  file(2, 'Vertrag.pdf', 'sozlesme', 'Anlage Imalat'),
  file(3, 'WPS 12.pdf', 'wps'),
];

test.each([
  ['', '', [1, 2, 3]],
  ['', 'imalat', [1, 2]],
  ['cizim', 'IMALAT', [1]],
  ['diger', '', []],
])('the kind "%s" and the search "%s" leave %j', (kind, search, ids) => {
  expect(filterFiles(FILES, kind, search).map(({ id }) => id)).toEqual(ids);
});
