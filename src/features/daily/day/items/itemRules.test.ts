import { fromDay, partsByKey } from '../dayForm';
import { readDay, readParts } from '../records';
import { addOther, hoursByPhase, otherItem, removeItem, setPercent, wholePercent } from './itemRules';

const list = readParts({ parts: [{ kind: 'pos', id: '7', label: 'ST-7', pct: { cut: 40 } }] });
const parts = partsByKey(list);
const TYPES = [{ type_key: 'abbau', name_tr: 'Söküm' }];

const day = () =>
  fromDay(
    readDay({
      entries: [
        { worker_id: 'ada', hours: 6, item_kind: 'pos', item_id: '7', item_label: 'ST-7' },
        { worker_id: 'ada', hours: 1, item_kind: 'wait', item_id: '', item_label: 'Kran defekt' },
        { worker_id: 'ada', hours: 1, item_kind: 'other', item_id: '', item_label: 'Besen' },
        { worker_id: 'ben', hours: 5, item_kind: 'wait', item_id: '', item_label: 'Kran defekt' },
        { worker_id: 'ben', hours: 3, item_kind: 'other', item_id: '', item_label: 'Besen' },
      ],
    }),
    parts,
  );

test.each<[string, number[], object, string[]]>([
  ['getting ahead', [60], { cut: 60 }, ['cut']],
  ['back to where it was', [60, 40], {}, ['cut']],
  ['a lower value', [20], { cut: 20 }, []],
])('%s', (_, typed, pending, worked) => {
  const form = day();
  const [item] = form.items;
  const [part] = list.parts;
  if (!item || !part) throw new Error('The day has a part.');
  for (const percent of typed) setPercent(form, item, part, 'cut', wholePercent(percent));
  expect([form.progress['pos:7'], item.steps]).toEqual([pending, worked]);
});

test('an item goes with its percentages; only who worked on it is split anew', () => {
  const form = day();
  const [item] = form.items;
  if (!item) throw new Error('The day has a part.');
  form.progress['pos:7'] = { cut: 60 };
  removeItem(form, item);
  expect(form.progress).toEqual({});
  expect(form.alloc).toEqual({ ada: { 'wait::': 4, 'other::Besen': 4 }, ben: { 'wait::': 5, 'other::Besen': 3 } });
});

test.each([
  [
    { text: ' Kran ', type: 'abbau', hind: '' },
    { kind: 'other', id: '', label: 'Kran', type_key: 'abbau' },
  ],
  [
    { text: '', type: 'abbau', hind: '' },
    { kind: 'type', id: 'abbau', label: 'Söküm', type_key: 'abbau' },
  ],
  [
    { text: 'Regen', type: '_wait', hind: '4' },
    { kind: 'wait', id: '4', label: 'Regen' },
  ],
  [{ text: ' ', type: '', hind: '' }, null],
])('other work: %j', (work, item) => {
  expect(otherItem(work, TYPES)).toEqual(item);
});

test('what is written of the same waiting later is kept', () => {
  const form = day();
  for (const label of ['Regen', 'Regen']) addOther(form, { kind: 'wait', id: '', label });
  expect(form.items.map(({ label }) => label)).toEqual(['ST-7', 'Kran defekt, Regen', 'Besen']);
});

test('the phases of the worked steps share the hours', () => {
  const steps = ['Fertigung', 'Fertigung', 'Montage', ''].map(phase_name => ({ key: '', name: '', phase_name }));
  expect(hoursByPhase(5, steps)).toEqual([
    ['Fertigung', 2.5],
    ['Montage', 2.5],
  ]);
});
