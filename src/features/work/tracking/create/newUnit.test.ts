import { setLang } from '@/core/texts';
import type { ProductType } from '@/steel/records';
import { emptyUnit, groupFrom, type NewUnit, positionFrom } from './newUnit';

beforeAll(() => setLang('tr'));

const typed = (change: Partial<NewUnit>) => ({
  ...emptyUnit({ types: new Map(), raw: {} }, '', ''),
  no: ' N-1 ',
  ...change,
});
const typeOf = (unit: string): ProductType => ({ type_key: unit, unit });

test.each([
  ['m', { count: '4', total: '10', kg: '80' }, { qty: 4, length_mm: 2500, weight_total_kg: 80, weight_unit_kg: 20 }],
  ['m2', { count: '2', total: '7' }, { qty: 2, area_m2: 3.5, weight_total_kg: 0 }],
  ['kg', { count: '2,5', total: '1.234,5', kg: '9' }, { qty: 2.5, weight_total_kg: 1234.5, weight_unit_kg: 493.8 }],
  ['kg', { total: '1.250' }, { weight_total_kg: 1250 }],
  ['kg', { count: '0' }, { qty: 1 }],
  ['kg', { count: '' }, { qty: 1 }],
  ['kg', { count: '0,5' }, { qty: 1 }],
])('a position counted in %s: %j', (unit, fields, saved) => {
  const position = positionFrom('s1', typed({ ...fields, tags: ' a, ,b ' }), typeOf(unit));
  expect(position).toMatchObject({ id: 's1', pos_no: 'N-1', note: null, tags: ['a', 'b'], cut_incl: 1, ...saved });
});

test.each<[Partial<NewUnit>, string]>([
  [{ no: ' ' }, 'Poz numarası girin.'],
  [{ no: '', start: '2030-05-02', end: '2030-05-01' }, 'Bitiş, başlangıçtan önce olamaz — tarihleri düzeltin.'],
  [{ total: '12 m' }, 'Geçerli bir sayı yazın: Toplam miktar (kg)'],
])('%j is refused', (fields, message) => {
  expect(() => positionFrom('s1', typed(fields), typeOf('kg'))).toThrow(message);
});

test('a group needs a code', () => {
  expect(() => groupFrom(typed({ no: '' }), typeOf('kg'))).toThrow('Kod boş olamaz');
  expect(groupFrom(typed({ off: ['kay'] }), undefined)).toMatchObject({
    id: '',
    code: 'N-1',
    unit: 'kg',
    steps_off: ['kay'],
  });
});

test('the form opens with what there is only one of, and with what the list is filtered by', () => {
  const types = new Map([typeOf('m2'), typeOf('kg')].map(type => [type.type_key, type]));
  const one = { types, raw: { listen: [{ id: 'l1' }] } };
  const two = { types, raw: { listen: [{ id: 'l1' }, { id: 'l2' }] } };
  expect(emptyUnit(one, '', '')).toMatchObject({ list: 'l1', type: 'm2', stage: '' });
  expect(emptyUnit(two, '3', 'kg')).toMatchObject({ list: '', type: 'kg', stage: '3' });
});
