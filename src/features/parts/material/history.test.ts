import { setLang } from '@/core/texts';
import { listOptions, weightOf } from './history';

beforeEach(() => setLang('de'));

test.each([
  ['initial', 0, 1200.4, '1.200'],
  ['delete', '800', 0, '−800'],
  ['revision', 800, '800.4', 'von 800 auf 800 (0)'],
  ['revision', 800, 798, 'von 800 auf 798 (−2)'],
  ['revision', 800, 2000, 'von 800 auf 2.000 (+1.200)'],
])('%s from %p to %p kg', (kind, kg_before, kg_after, text) => {
  expect(weightOf({ kind, kg_before, kg_after })).toBe(text);
});

test('a list has its name of today, a deleted one its last', () => {
  const rev = (id: number, stueckliste_id: string, liste_name: string) => ({
    id,
    stueckliste_id,
    liste_name,
    kind: '',
  });
  const revs = [rev(1, 'l10', ''), rev(2, 'l10', 'Kranbahn'), rev(3, 'l2', 'Dach alt'), rev(4, 'l10', 'Kran')];
  const lists = [
    { id: 'l2', name: 'Dach' },
    { id: 'l3', name: 'Wand' },
  ];
  expect(listOptions(revs, lists)).toEqual([
    ['l2', 'Dach'],
    ['l10', 'Kranbahn'],
  ]);
});
