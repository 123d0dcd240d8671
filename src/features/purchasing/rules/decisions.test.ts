import { api } from '@/core/server/client';
import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { standinInTest } from '../../../../standin/inTests';
import { HALL } from '../../../../standin/sample/projects';
import {
  type PurchaseBoot,
  type PurchaseQuote,
  type PurchaseRow,
  readPurchaseBoot,
  readPurchaseDetail,
} from '../records';
import { etaWarning, NEW_TYPE, orderBody, orderDraft, orderFault, typeOptions } from './order';
import { buyPath, detailPath } from './places';
import { groupQuoteBody, groupQuoteFault, type QuoteDraft, quoteBody, quoteDraft, quoteFault } from './quote';
import { quoteTotal } from './quoteTotal';
import { answered, suggested } from './supplierNames';

const TODAY = '2030-05-07';
const ROW: PurchaseRow = { id: 5, no: 'ST-5', title: 'Blech', files: [], quotes: [], at: TODAY, st: 'req', qty: 3 };
const PIECES = { qty: 3, unit: 'Stk' };
const RENTAL = { ...PIECES, rent: true, rent_from: '2030-05-06', rent_to: '2030-05-12' };
const QUOTE: PurchaseQuote = { id: 9, sup: 'Stahl AG', price: 1200.1, extra: 200 };

let server: ReturnType<typeof standinInTest>;

beforeEach(async () => {
  server = standinInTest();
  await server.signIn('okan');
  await loadWebDict(['p5.']);
});

test.each<[name: string, quote: Partial<PurchaseQuote>, qty: number, shown: Partial<QuoteDraft>]>([
  ['in all, less its extra costs', {}, 3, { mode: 'total', price: '1000,1', extra: '200' }],
  ['by the piece', { unit_price: 1.125, extra: 0 }, 3, { mode: 'unit', price: '1,1250', extra: '' }],
  ['by the piece of nothing', { unit_price: 1.125 }, 0, { mode: 'total', price: '1000,1' }],
  ['by the week', { rent_unit: 'week', rent_price: 80.5 }, 3, { rent_unit: 'week', price: '80,5' }],
])('a quote %s is revised as it was typed', (_name, quote, qty, shown) => {
  const draft = () => quoteDraft({ ...ROW, qty }, { ...QUOTE, ...quote });
  setLang('tr');
  expect(draft()).toMatchObject({ revise: 9, ...shown });
  setLang('en');
  expect(draft().price).toBe(shown.price?.replace(',', '.'));
});

const typed = (change: Partial<QuoteDraft> = {}): QuoteDraft => ({
  ...quoteDraft(ROW),
  supplier: ' Stahl AG ',
  price: '50',
  ...change,
});

test.each<[change: Partial<QuoteDraft>, fault: unknown]>([
  [{}, null],
  [{ extra: '-5' }, null],
  [{ supplier: ' ', price: '' }, ['p5.buy.err.supplier']],
  [{ price: ' ' }, ['p5.buy.err.price']],
  [{ price: '€' }, ['p5.buy.err.pricefmt', { v: '€' }]],
  [{ price: '-1' }, ['p5.buy.err.pricefmt', { v: '-1' }]],
  [{ extra: 'Fracht' }, ['p5.buy.err.extrafmt', { v: 'Fracht' }]],
])('a quote with %p gives %p', (change, fault) => {
  expect(quoteFault(typed(change))).toEqual(fault);
});

test.each<[text: string, row: Partial<PurchaseRow>, draft: Partial<QuoteDraft>]>([
  ['Toplam 50,00 €', {}, {}],
  ['Toplam 57,50 € (+ 7,50 € ek masraf)', {}, { extra: '7,50' }],
  ['Toplam 150,00 € (50,00 € × 3 adet)', PIECES, { mode: 'unit' }],
  ['Toplam 100,00 € (0,125 € × 800 adet)', { qty: 800, unit: 'Stk' }, { price: '0,125', mode: 'unit' }],
  ['Toplam 750,00 € (50,00 € × 5 iş günü × 3 adet)', RENTAL, {}],
  ['Toplam 1.050,00 € (50,00 € × 7 gün × 3 adet)', RENTAL, { day_mode: 'cal' }],
  ['Toplam 100,00 € (50,00 € × 2 hafta)', { ...RENTAL, rent_to: '2030-05-13', unit: 'kg' }, { rent_unit: 'week' }],
  ['Toplam 100,00 € (50,00 € × 2 ay)', { ...RENTAL, rent_to: '2030-06-05', qty: 1 }, { rent_unit: 'month' }],
  ['', { ...RENTAL, rent_to: null }, {}],
  ['Toplam 0,15 € (0,29 € × 0,5)', { qty: 0.5 }, { price: '0,29', mode: 'unit' }],
  ['', {}, { price: '' }],
  ['', {}, { extra: 'x' }],
])('before it is sent, a quote says "%s"', (text, row, draft) => {
  expect(quoteTotal({ ...ROW, ...row }, typed(draft))).toBe(text);
});

test('the server makes the same of a quote as the form', async () => {
  const { rows } = readPurchaseBoot(await api(buyPath({ pid: HALL }, 'boot')));
  const row = rows.find(({ st, rent, qty }) => st === 'req' && !rent && (qty ?? 0) > 1) as PurchaseRow;
  const draft = typed({ mode: 'unit', price: '1.234,50', extra: ' 10 ' });
  const { suppliers } = readPurchaseBoot(await api(buyPath({}, 'boot')));
  const supplier = suppliers[0]?.name ?? '';
  await api(buyPath(row, 'quote_add'), quoteBody(row, { ...draft, supplier }));
  const stored = readPurchaseDetail(await api(detailPath(row.id))).row.quotes.at(-1);
  expect(stored).toMatchObject({ sup: supplier, unit_price: 1234.5, price: 1234.5 * (row.qty ?? 0) + 10 });
  expect(quoteDraft(row, stored)).toMatchObject({ mode: 'unit', price: '1234,5', extra: '10' });
});

test('a quote for several requests needs one price', () => {
  const draft = { supplier: ' Stahl AG', date: '', note: '', prices: { 5: ' ', 6: '12,5' }, names: {} };
  expect(groupQuoteFault(draft)).toBeNull();
  expect(groupQuoteBody(draft)).toEqual({ supplier: 'Stahl AG', date: '', note: '', prices: { 6: '12,5' } });
  expect(groupQuoteFault({ ...draft, prices: { 5: '' } })).toEqual(['p5.buy.err.price']);
  expect(groupQuoteFault({ ...draft, prices: { 5: '1', 6: 'x' } })).toEqual(['p5.buy.err.pricefmt', { v: 'x' }]);
});

const BOOT = { today: TODAY, next_order_no: 'B-8' } as PurchaseBoot;
const ORDER = { ...orderDraft({ ...ROW, total: 1200.125, kg: 7.5 }, BOOT), eta: TODAY, supplier: ' Stahl AG' };

test('an approved quote gives supplier and price, unless there was no approval', () => {
  const body = (can = {}, picked?: PurchaseQuote) => orderBody(ORDER, ROW, TODAY, can, picked);
  expect(body()).toMatchObject({ supplier: 'Stahl AG', price: '1200.1250', kg: '7.5', order_date: '', noappr: 0 });
  expect(body({}, QUOTE)).toMatchObject({ supplier: '', price: '' });
  expect(body({ noappr: true }, QUOTE)).toMatchObject({ supplier: 'Stahl AG', noappr: 1 });
});

test.each<[change: object, picked: PurchaseQuote | undefined, fault: unknown]>([
  [{ price: '', supplier: '' }, undefined, null],
  [{ eta: '' }, undefined, ['p5.buy.err.eta']],
  [{ price: 'x' }, undefined, ['p5.buy.err.pricefmt', { v: 'x' }]],
  [{ price: 'x' }, QUOTE, null],
  [{ order_date: '2030-05-08' }, undefined, ['late.future']],
  [{ ptype: NEW_TYPE, new_type: ' ' }, undefined, ['p5.buy.type_new']],
  [{ kg: 'viel' }, QUOTE, ['p5.buy.err.qty', { v: 'viel' }]],
])('an order with %p after the quote %p gives %p', (change, picked, fault) => {
  expect(orderFault({ ...ORDER, ...change }, TODAY, {}, picked)).toEqual(fault);
});

test.each([
  ['', '2030-05-10', {}],
  ['', '', {}],
  ['', '2030-05-12', { rent: true }],
  ['Bu tarih geçti.', '2030-05-06', {}],
])('it says "%s" of a delivery on "%s"', (text, eta, more) => {
  expect(etaWarning({ ...ROW, need: '2030-05-10', ...more }, eta, TODAY)).toBe(text);
});

test('a late delivery names the days', () => {
  expect(etaWarning({ ...ROW, need: '2030-05-10' }, '2030-05-12', TODAY)).toMatch(/2.*10\.05|10\.05.*2/);
});

test('the chosen type can be kept though it is offered no more', () => {
  const types = [
    { code: 'steel', name: 'Çelik' },
    { code: 'old', off: 1 },
  ];
  const codes = (chosen: string) => typeOptions(types, chosen).map(([code]) => code);
  expect([codes(''), codes('old'), codes('gone'), codes(NEW_TYPE)]).toEqual([
    ['steel'],
    ['steel', 'old'],
    ['steel', 'gone'],
    ['steel'],
  ]);
});

test('known suppliers are suggested, and chosen in answer to a question', () => {
  const names = ['İzmir Çelik', 'Çelik', 'CELIKSAN', ...Array(9).fill('Çelik AG')];
  const suppliers = [{ name: 'Eski Çelik', active: 0 }, ...names.map(name => ({ name }))];
  expect(suggested(suppliers, 'Çelik')).toEqual(['İzmir Çelik', 'CELIKSAN', ...Array(4).fill('Çelik AG')]);
  expect(suggested(suppliers, ' ')).toEqual([]);
  const question = { ask: 'new_supplier' as const, name: 'Celik', similar: [{ name: 'Çelik' }] };
  expect([answered(question, 0), answered(question, 'new'), answered(question, 1), answered(question, null)]).toEqual([
    { supplier: 'Çelik', new_ok: 0 },
    { supplier: 'Celik', new_ok: 1 },
    null,
    null,
  ]);
});
