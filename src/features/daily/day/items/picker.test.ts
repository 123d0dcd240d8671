import { partsByKey } from '../dayForm';
import { readDay, readParts } from '../records';
import { partPicker, type Wanted } from './picker';

const part = (id: string, more = {}) => ({
  kind: 'pos',
  id,
  label: `ST-${id}`,
  type_key: 'st',
  pct: { cut: 0 },
  ...more,
});

const list = readParts({
  steps: [{ key: 'cut', name: 'Sägen' }],
  type_names: { st: 'Stütze', tr: 'Träger' },
  parts: [
    part('1', { pct: { cut: 99.96 } }),
    part('2', { descr: 'IPE 300, Halle' }),
    part('3', { site: 'tavik_tr' }),
    part('4', { site: 'tavik_de', pct: { cut: 100 } }),
    part('5', { type_key: 'tr' }),
    part('6', { off: ['cut'] }),
  ],
});

const LATELY = [
  { key: 'pos:5', date: '2030-05-03' },
  { key: 'pos:4', date: '2030-05-02' },
  { key: 'pos:9', date: '2030-05-02' },
  { key: 'pos:3', date: '2030-05-01' },
];

function find(wanted: Partial<Wanted>, record: object) {
  const picker = partPicker({ list, parts: partsByKey(list), record: readDay(record) });
  const { head, parts } = picker.find({ search: '', type: '', isAnySite: false, ...wanted });
  return [head, parts.map(({ id }) => id).join('')];
}

const DE = { site: 'tavik_de', recent: LATELY };

test.each<[string, Partial<Wanted>, object, string[]]>([
  ['first those of the last days', {}, { recent: LATELY }, ['day.recent', '543']],
  ['of the own company', {}, DE, ['day.recent', '54']],
  ['else what is unfinished', {}, { site: 'tavik_de' }, ['day.open_parts', '256']],
  ['a search: lately booked, unfinished, finished', { search: ' st-' }, DE, ['day.found', '54261']],
  ['of both companies', { search: 'ST', isAnySite: true }, DE, ['day.found', '543261']],
  ['the text as people type it', { search: 'ipe 300' }, {}, ['day.found', '2']],
  ['the name of a type', { search: 'TRÄG' }, {}, ['day.found', '5']],
  ['a type', { type: 'tr' }, {}, ['day.found', '5']],
  ['nothing', { search: 'xyz' }, DE, ['day.found', '']],
])('%s', (_, wanted, record, found) => {
  expect(find(wanted, record)).toEqual(found);
});
