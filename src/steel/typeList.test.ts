import { type Lang, setLang } from '@/core/texts';
import type { ProductType, SteelBaseReply } from './records';
import { byHand, editable, renamed, shareOf, spread, toSave, withNewType } from './typeList';
import { calc } from './types';

const type = (type_key: string, more: Partial<ProductType> = {}): ProductType => ({ type_key, ...more });
const shares = (types: readonly ProductType[]) => types.map(({ project_weight_pct }) => project_weight_pct);

test.each([
  ['150', 100],
  ['-5', 0],
  ['12,5', 12.5],
  ['viel', 0],
  ['', 0],
])('the share %j counts as %d', (text, expected) => {
  expect(shareOf(text)).toBe(expected);
});

test('a new type gets a key that no other has, whoever adds one at the same time', () => {
  const types = [type('a'), type('b'), type('tur5'), type('tur6')];
  const five = withNewType(types);
  expect(withNewType(types)[4]?.type_key).not.toBe(five[4]?.type_key);
  expect(five[4]).toMatchObject({ name_tr: 'Yeni tür', sort_order: 4, norm_hours_shop: 0.02 });
});

test.each<[Lang, boolean, Partial<ProductType>]>([
  ['de', true, { name_de: 'Rost' }],
  ['de', false, { name_de: 'Rost', name_tr: 'Rost' }],
  ['tr', true, { name_tr: 'Rost' }],
])('a name typed in %s leaves the other languages alone (Turkish there: %s)', (code, hasTurkish, expected) => {
  setLang(code);
  expect(renamed('Rost', hasTurkish)).toEqual(expected);
});

test('calculated shares become those set by hand, and are spread anew by the planned hours', () => {
  const types = [type('a', { norm_hours: 3 }), type('b', { norm_hours: 1 }), type('c', { is_active: 0 })];
  const reply: SteelBaseReply = {
    positions: ['a', 'b', 'c'].map(key => ({ id: key, type_key: key, weight_total_kg: 10 })),
  };
  expect(shares(byHand(types, calc(reply, types)))).toEqual([75, 25, 0]);

  const set = [type('a', { norm_hours: 3, project_weight_pct: 10 }), type('b', { norm_hours: 1 })];
  expect(shares(byHand(set, calc(reply, set)))).toEqual([10, undefined]);
  expect(shares(spread(reply, set))).toEqual([75, 25]);
});

test('the server gets each type with its hours for workshop and site', () => {
  const [site, grating] = toSave(
    editable([
      type('mon', { norm_hours: 2, scope_area: 'saha', kg_per_unit: '0' }),
      type('izgara', { norm_hours_shop: '0.5', kg_per_unit: '26.50' }),
    ]),
  );
  expect(site).toMatchObject({ norm_hours: 2, norm_hours_shop: 0, norm_hours_site: 2, kg_per_unit: null });
  expect(grating).toMatchObject({ norm_hours: 0.5, norm_hours_shop: 0.5, norm_hours_site: 0, kg_per_unit: '26.5' });
});
