import { setLang } from '@/core/texts';
import { buildBase } from '@/steel/model';
import type { Position } from '@/steel/records';
import { calculator } from './calc';
import { cellNumber } from './numbers';
import { checkForm, formOf, fromForm, type PosForm } from './posForm';

beforeEach(() => setLang('de'));

const { recalc } = calculator(buildBase({ groups: [{ id: 'g4', qty: 4 }] }));

test.each<[text: string, pasted: number | null]>([
  ['1.200', 1200],
  ['1,125', 1.125],
  ['1,234.5', 1234.5],
  ['1.234.567,8', 1_234_567.8],
  ['73,9 kg', 73.9],
  ['1,2,3', 1.2],
  ['ca. 5', null],
  ['', null],
])('a pasted "%s" is %p', (text, pasted) => {
  expect(cellNumber(text, '.')).toBe(pasted);
});

test.each([
  ['de', '6.000', '1.250'],
  ['en', '6,000', '1,250'],
] as const)('in "%s" figures are typed as the table writes them: %s mm, %s kg', (lang, length_mm, weight_unit_kg) => {
  setLang(lang);
  const typed = { ...formOf({ id: 'p1', qty: 2 }), length_mm, weight_unit_kg };
  const position = fromForm({ id: 'p1' }, typed, recalc);
  expect(position).toMatchObject({ length_mm: 6000, weight_unit_kg: 1250, weight_total_kg: 2500 });
  // What is stored comes back as it is, whatever its decimals.
  const stored = { id: 'p1', qty: 1, length_mm: 1200.5, area_m2: 0.125, weight_unit_kg: 1.125 };
  expect(fromForm(stored, formOf(stored), recalc)).toMatchObject(stored);
});

test.each<[what: string, record: Partial<Position>, typed: Partial<PosForm>, total: number]>([
  ['pieces of four assemblies', { group_id: 'g4' }, { qty: '2', weight_unit_kg: '10' }, 80],
  ['no number counts 0', { qty: 2, weight_total_kg: 0 }, { weight_unit_kg: '10 kg' }, 0],
  ['nothing changed', { qty: '3', weight_unit_kg: '30', weight_total_kg: 95 }, {}, 90],
  ['no kg per piece is known', { qty: 2, weight_total_kg: 95 }, { qty: '3' }, 95],
  ['until it is', { qty: 2, weight_total_kg: 95 }, { weight_unit_kg: '1,5' }, 3],
  ['it is taken away', { qty: 2, weight_unit_kg: 5, weight_total_kg: 10 }, { weight_unit_kg: '' }, 0],
])('the total weight while typing: %s', (_case, change, typed, total) => {
  const record = { id: 'p1', ...change };
  expect(fromForm(record, { ...formOf(record), ...typed }, recalc).weight_total_kg).toBe(total);
});

test('what is no number is refused with its name, nothing is allowed', () => {
  const form = formOf({ id: 'p1', qty: 2 });
  expect(() => checkForm({ ...form, length_mm: '1.2.3' })).toThrow('Gültige Zahl eingeben: Länge');
  expect(() => checkForm({ ...form, qty: '', area_m2: '1.234,5' })).not.toThrow();
});
