import { quantityParse } from '@/core/quantities';
import { setLang } from '@/core/texts';
import { readShippingBoot, type ShippingBoot, type ShippingPackage, type ShippingUnit } from '../records';
import { shippingNumber, shippingPercent, shippingTonnes, shippingWeight } from './formats';
import {
  type ShippingPackageDraft,
  shippingNextNo,
  shippingPackageBody,
  shippingPackageError,
  shippingPackUnchanged,
} from './packages';
import { shippingAssignmentBody, shippingDefaultEta, shippingPlanDraft, shippingPlanError } from './plans';
import { shippingReceiveBody, shippingReceiveDraft, shippingReceiveError } from './receipt';
import { shippingTon } from './typed';

beforeEach(() => setLang('de'));

test.each([
  [shippingWeight, null, '—'],
  [shippingWeight, 0, '0 kg'],
  [shippingWeight, 9.96, '10 kg'],
  [shippingWeight, 999.96, '1.000 kg'],
  [shippingWeight, 1000, '1 t'],
  [shippingTonnes, 994, '0,99 t'],
  [shippingTonnes, 1234, '1,2 t'],
  [shippingTonnes, undefined, '0 t'],
  [shippingNumber, '12.345', '12,35'],
])('%p writes %p as "%s"', (write, value, text) => expect(write(value)).toBe(text));

test.each([
  ['tr', '%12,5'],
  ['de', '12,5 %'],
  ['en', '12.5%'],
] as const)('a share in %s', (code, text) => {
  setLang(code);
  expect(shippingPercent(12.5)).toBe(text);
});

test.each<[text: string, pieces: number | null, tonnes: number | null]>([
  ['', null, null],
  [' 1,5 ', 1.5, 1.5],
  ['1.5', 1.5, 1.5],
  // In a field beside "/ 8.200" this is 4100.
  ['4.100', 4100, 4100],
  ['2 1,5', Number.NaN, 21.5],
  ['1.234,5', 1234.5, 1234.5],
  ['-1', Number.NaN, -1],
  ['1e3', Number.NaN, null],
  ['zwei', Number.NaN, null],
])('"%s" is read as %p pieces or %p tonnes', (text, pieces, tonnes) => {
  expect([quantityParse(text), shippingTon(text)]).toEqual([pieces, tonnes]);
});

const unit = (label: string, n: number): ShippingUnit => ({ key: `pos:${label}`, label, n });
const product = { product_id: 101, code: 'M20', unit: 'adet' };

const plan = { id: 12, no: 'SP-012', vehicle: 'kamyon', cap_t: 12.5, kg: 0, parts: 2, pcs: 5, packs: [] };
const boot: ShippingBoot = readShippingBoot({
  can: {},
  today: '2030-05-06',
  cap_t: 21,
  vehicles: {},
  dest: 'Regensburg',
  plans: [{ ...plan, units: [unit('A', 3), unit('B', 2)] }],
  loose: [unit('A', 1)],
  std_stock: [{ ...product, stock: 10 }],
} as Partial<ShippingBoot> as ShippingBoot);

test('a new truck comes in three days, a planned one keeps what is stored', () => {
  const fresh = { id: 0, date: '2030-05-09', vehicle: 'tir', cap_t: '21', dest: 'Regensburg' };
  expect(shippingPlanDraft(boot)).toEqual(fresh);
  expect(shippingPlanDraft({ ...boot, vehicles: { tir: 24.5 }, today: '' })).toMatchObject({ cap_t: '24,5', date: '' });
  expect(shippingPlanDraft(boot, boot.plans[0])).toEqual({
    id: 12,
    date: '',
    vehicle: 'kamyon',
    cap_t: '12,5',
    dest: '',
  });
});

test.each([
  ['0,5', '', null],
  ['100', '2030-02-28', null],
  ['0.49', '', ['shp.err.cap']],
  ['100.01', '', ['shp.err.cap']],
  ['', '', ['shp.err.cap']],
  ['viel', '2030-02-30', ['shp.err.cap']],
  ['21', '2030-02-30', ['p5.err.daterange']],
])('a truck for "%s" t on "%s" is answered %p', (cap_t, date, fault) => {
  expect(shippingPlanError({ ...shippingPlanDraft(boot), cap_t, date })).toEqual(fault);
});

test('parts go to a truck that is there, or to a new one', () => {
  const request = { keys: ['pos:A'], n: 2, early: 0 as const, from: 12 };
  const draft = { ...shippingPlanDraft(boot), dest: ' Passau ' };
  expect(shippingAssignmentBody(request, '3', draft)).toEqual({ ...request, lean: 0, plan: 3 });
  const made = { date: '2030-05-09', vehicle: 'tir', cap_t: 21, dest: 'Passau' };
  expect(shippingAssignmentBody(request, 'new', draft)).toEqual({ ...request, lean: 0, new: made });
});

test.each([
  ['2030-05-06', '2030-05-06'],
  ['2030-05-05', '2030-05-09'],
  [null, '2030-05-09'],
])('a truck planned for %p arrives on %s', (date, eta) => expect(shippingDefaultEta(boot, { date })).toBe(eta));

test.each([
  [[], 'L-01'],
  [['L-09', 'L-2'], 'L-10'],
  [['L-123 ', 'L-200a'], 'L-124'],
])('after the packages %p comes %s', (numbers, next) => {
  expect(shippingNextNo({ packs: numbers.map(no => ({ no }) as ShippingPackage) })).toBe(next);
});

const all: ShippingPackageDraft = { choices: {}, eta: '2030-05-09', plan: 0 };
const off = { isOn: false };
const nothing = { '12|pos:A': off, '12|pos:B': off, '0|pos:A': off };
const bolts = (n?: string) => ({ 'std|101': { isOn: true, n } });

test.each<[string, Partial<ShippingPackageDraft>, string[]]>([
  ['all plans and what is on none', {}, ['pos:A 3', 'pos:B 2', 'pos:A 1']],
  ['one plan', { plan: 12 }, ['pos:A 3', 'pos:B 2']],
  [
    'what is ticked and typed',
    { choices: { '12|pos:A': off, '12|pos:B': { n: '1,5' }, '0|pos:A': { n: '' } } },
    ['pos:B 1.5'],
  ],
  ['products that are ticked', { choices: { ...nothing, ...bolts() } }, ['101 10']],
  ['some of a product', { choices: { ...nothing, ...bolts('4') } }, ['101 4']],
])('a package takes %s', (_case, change, lines) => {
  const { units, std } = shippingPackageBody(boot, { ...all, ...change });
  expect([
    ...units.map(({ key, n }) => `${key} ${n}`),
    ...std.map(({ product_id, n }) => `${product_id} ${n}`),
  ]).toEqual(lines);
});

const tooMany = ['p5.ship.err.toomany', { u: 'A', n: '3' }];
const noStock = ['p5.ship.err.stock', { u: 'M20' }];

test.each<[Partial<ShippingPackageDraft>, unknown]>([
  [{}, null],
  [{ eta: '' }, ['p5.ship.err.eta']],
  [{ choices: { '12|pos:A': { n: '3,0004' } } }, null],
  [{ choices: { '12|pos:A': { n: '3,0006' } } }, tooMany],
  [{ choices: { '12|pos:A': { n: 'drei' } } }, tooMany],
  [{ choices: { '12|pos:A': { n: 'drei', isOn: false } } }, null],
  [{ choices: bolts('10,0009') }, null],
  [{ choices: bolts('10,0020') }, noStock],
  [{ choices: { 'std|101': { n: 'zehn' } } }, null],
  [{ choices: nothing }, ['p5.ship.err.empty']],
  [{ plan: 12, choices: { '12|pos:A': { n: '' }, '12|pos:B': { n: '0' } } }, ['p5.ship.err.empty']],
])('a package with %p is answered %p', (change, fault) => {
  expect(shippingPackageError(boot, { ...all, ...change })).toEqual(fault);
});

const pack: ShippingPackage = {
  id: 7,
  no: 'L-07',
  st: 'way',
  kg: 0,
  parts: 1,
  pcs: 3,
  units: [unit('A', 3)],
  std: [{ ...product, n: 8.125 }],
};

test('a package has changed when its state or its content has', () => {
  expect(shippingPackUnchanged(pack, { ...pack, eta: '2030-06-01', units: [unit('A', 3)] })).toBe(true);
  for (const fresh of [undefined, { ...pack, st: 'done' as const }, { ...pack, units: [unit('A', 2)] }]) {
    expect(shippingPackUnchanged(pack, fresh)).toBe(false);
  }
});

test('what arrived is sent as it was shipped, unless something else is typed', () => {
  const draft = { ...shippingReceiveDraft(pack, '2030-05-06'), note_no: ' LS 4 ' };
  const sent = { id: 7, got: { 'pos:A': 3 }, std: { 101: 8.125 }, date: '2030-05-06', note_no: 'LS 4', note: '' };
  expect(shippingReceiveBody(pack, draft)).toEqual(sent);
  expect(shippingReceiveBody(pack, { ...draft, got: { 'pos:A': ' ' } }).got).toEqual({ 'pos:A': '' });
});

test.each([
  ['2030-05-06', '', null],
  ['2030-05-06', '3,0004', null],
  ['2030-05-06', '4', ['p5.buy.err.qty', { v: 'A: 4' }]],
  ['2030-05-06', 'drei', ['p5.buy.err.qty', { v: 'A: drei' }]],
  ['2030-05-07', '3', ['p5.err.daterange']],
  ['', '3', ['p5.err.daterange']],
])('a receipt on "%s" of "%s" pieces is answered %p', (date, got, fault) => {
  const draft = { ...shippingReceiveDraft(pack, date), got: { 'pos:A': got } };
  expect(shippingReceiveError(pack, draft, '2030-05-06')).toEqual(fault);
});
