import { loadWebDict, wt } from '@/core/server/webDict';
import { standinInTest } from '../../../../standin/inTests';
import type { PurchaseDetailRecord, PurchaseQuote, PurchaseRow } from '../records';
import { actionsOf } from './actions';
import { attachmentOf } from './attachments';
import { correctionBody, correctionFault, correctionOf } from './correction';
import { daysWithin, workDaysWithin } from './days';
import { attachmentPath, buyPath, idFrom, placeOf, requestHref } from './places';
import { quoteMarks, rentalText, stateText, trackOf } from './state';

const FILE = '31c0de31c0de0001';
const ROW: PurchaseRow = { id: 5, no: 'ST-5', title: 'Blech', files: [], quotes: [], at: '2030-05-01', st: 'req' };
const row = (change: Partial<PurchaseRow>): PurchaseRow => ({ ...ROW, ...change });
const ORDER = { no: 'B-7', date: '2030-05-06', eta: '2030-05-20' };

beforeEach(async () => {
  await standinInTest().signIn('okan');
  await loadWebDict(['p5.']);
});

test.each([
  ['007', 7],
  ['3,4', 3],
  [12, 12],
  ...['0', '-1', '5a', '1e3', '12.0', ' 7', '', null, undefined, '99999999999999999'].map(text => [text, 0]),
])('the id in %p is %p', (value, id) => {
  expect(idFrom(value)).toBe(id);
});

test('a series counts before the project', () => {
  expect(placeOf({ serial: '3', pid: '7' })).toEqual({ sid: 3, pid: 0 });
  expect(buyPath({ sid: 3, pid: 7 }, 'order')).toBe('/api/buy.php?a=order&serial=3');
  expect(buyPath({ sid: null, pid: 7 }, 'order')).toBe('/api/buy.php?a=order&pid=7');
  expect([buyPath({}, 'boot'), requestHref({}, 5)]).toEqual(['/api/buy.php?a=boot', '/purchasing.php?id=5']);
  expect([attachmentPath(5, FILE), attachmentPath(0, FILE), attachmentPath(5, FILE.toUpperCase())]).toEqual([
    `/api/buy.php?a=file&id=5&f=${FILE}`,
    '',
    '',
  ]);
});

test.each<[text: string, change: Partial<PurchaseRow>]>([
  ['Satın alma teklif topluyor', {}],
  ['Sipariş edildi, teslim: 20.05.', { st: 'ord', ord: ORDER }],
  ['Gecikti, 20.05. bekleniyordu', { st: 'ord', ord: ORDER, late: true }],
  ['Gecikti, 18.05. bekleniyordu', { st: 'ord', ord: { ...ORDER, eta: '' }, need: '2030-05-18', late: true }],
  [
    '2,125 / 4 geldi, kalanı: 20.05.',
    { st: 'ord', ord: ORDER, late: true, partial: true, delivered_qty: 2.125, qty: 4 },
  ],
  ['21.05. geldi', { st: 'recv', recv: { date: '2030-05-21' } }],
  ['22.05. eksik kapatıldı: bitti', { st: 'recv', delivered_at: '2030-05-22', short_closed: 'bitti' }],
  ['Reddedildi: pahalı', { st: 'rej', reject: 'pahalı' }],
  ['İptal edildi: bitti', { st: 'can', short_closed: 'bitti' }],
  ['Geri çekildi', { st: 'can' }],
])('a request says "%s"', (text, change) => {
  expect(stateText(row(change))).toBe(text);
});

const quote = (id: number, price: number, more: Partial<PurchaseQuote> = {}): PurchaseQuote => ({
  id,
  sup: 'Stahl AG',
  price,
  ...more,
});

test.each<[name: string, change: Partial<PurchaseRow>, states: string, subs: string[]]>([
  ['approved', { st: 'appr', need: '2030-05-30' }, 'done done on  ', ['01.05.', '', '', '30.05. gerekli', '']],
  [
    'partly here',
    { st: 'ord', ord: ORDER, quotes: [quote(1, 5), quote(2, 4, { old: true })], delivered_qty: 0.5 },
    'done done done on ',
    ['01.05.', '1 teklif', '', '06.05. · B-7 · teslim 20.05.', '0,5 geldi'],
  ],
  ['rejected', { st: 'rej' }, 'done on', ['01.05.', '']],
])('the way of a request that is %s', (_name, change, states, subs) => {
  const steps = trackOf(row(change));
  expect([steps.map(({ state }) => state).join(' '), steps.map(({ sub }) => sub)]).toEqual([states, subs]);
});

test.each([
  ['2030-05-03', '2030-05-04', 2, 1],
  ['2030-05-03', '2030-05-06', 4, 2],
  ['2030-01-01', '2030-12-31', 365, 261],
  ['2030-05-04', '2030-05-03', 0, 0],
  ['2030-05-04', '', 0, 0],
])('from %s to %j there are %i days, %i of them for work', (from, to, days, workDays) => {
  expect([daysWithin(from, to), workDaysWithin(from, to)]).toEqual([days, workDays]);
});

test.each<[text: string, change: Partial<PurchaseRow>]>([
  ['', {}],
  ['03.05. – —', { rent_from: '2030-05-03' }],
  ['03.05. – 04.05. · 2 gün (1 iş günü)', { rent_from: '2030-05-03', rent_to: '2030-05-04', day_mode: 'work' }],
  [
    '03.05. – 04.05. · 2 gün (iade edildi)',
    { rent_from: '2030-05-03', rent_to: '2030-05-09', returned_on: '2030-05-04' },
  ],
])('a rental reads "%s"', (text, change) => {
  expect(rentalText(row(change))).toBe(text);
});

test('quotes of the same price are all the cheapest, one alone is not', () => {
  const quotes = [quote(1, 5, { date: '2030-05-02' }), quote(2, 5), quote(3, 7), quote(4, 1, { old: true })];
  const marks = quotes.map(each => quoteMarks(quotes, each));
  expect(marks.map(({ cheapest }) => cheapest)).toEqual([true, true, false, false]);
  expect(marks.map(({ earliest }) => earliest)).toEqual([true, false, false, false]);
  expect(quoteMarks([quote(1, 5)], quote(1, 5))).toEqual({ cheapest: false, earliest: false });
});

test('only what can be done now is offered', () => {
  const record = (can: PurchaseDetailRecord['can'], quotes: PurchaseQuote[] = []) =>
    actionsOf({ row: row({ quotes }), can, group: [ROW, ROW], log: [], deliveries: [] }).map(({ label }) => label);
  const texts = (...keys: string[]) => keys.map(key => wt(`p5.buy.${key}`, { n: 2 }));
  expect(record({ quote: true, send: true })).toEqual(texts('quote_add', 'q_multi'));
  expect(record({ send: true, order: true, noappr: true }, [quote(1, 5)])).toEqual(
    texts('quote_send', 'order_h_noappr'),
  );
  expect(record(null)).toEqual([]);
});

const ORDERED = row({ st: 'ord', ord: ORDER, total: 1250.125, ptype_guess: 'steel' });

test.each<[name: string, order: PurchaseRow, change: object, fault: unknown]>([
  ['as it was', ORDERED, {}, null],
  ['without a price', ORDERED, { price: ' ' }, null],
  ['without a date', ORDERED, { eta: '' }, ['p5.buy.err.eta']],
  ['on a day that never comes', ORDERED, { eta: '2030-02-30' }, ['p5.err.daterange']],
  ['three years ahead', ORDERED, { eta: '2033-05-07' }, ['p5.err.daterange']],
  ['before it is ordered', row({ st: 'appr' }), { eta: '' }, null],
  ['with a price in words', ORDERED, { price: 'viel' }, ['p5.buy.err.pricefmt', { v: 'viel' }]],
  ['with money back', ORDERED, { price: '-5' }, ['p5.buy.err.pricefmt', { v: '-5' }]],
  ['of a rental', { ...ORDERED, rent: true }, { price: 'viel' }, null],
])('an order corrected %s', (_name, order, change, fault) => {
  expect(correctionFault({ ...correctionOf(order), ...change }, order, '2030-05-07')).toEqual(fault);
});

test('a correction carries what the order has', () => {
  const others = { id: 5, seen: undefined, ptype: 'steel', order_no: 'B-7', why: '' };
  expect(correctionBody(correctionOf(ORDERED), ORDERED)).toEqual({ ...others, eta: '2030-05-20', price: '1250,1250' });
  expect(correctionBody(correctionOf(ORDERED), { ...ORDERED, st: 'recv', rent: true })).toEqual(others);
});

const PDF = 'application/pdf';
const ANY = 'application/octet-stream';
const ZIP = 'PK\u0003\u0004…';

test.each([
  [PDF, 'Plan.pdf', '%PDF', 'Plan.pdf', PDF],
  [PDF, 'Plan.php', '%PDF', `TAVIK-5-${FILE}.pdf`, PDF],
  [PDF, 'Plan.pdf', '\n<!DOCTYPE html>', undefined, undefined],
  [PDF, 'Plan.pdf', '', undefined, undefined],
  ['text/html', 'Plan.html', 'x', undefined, undefined],
  [ANY, 'Brief.docx', ZIP, 'Brief.docx', 'application/vnd.openxmlformats-officedocument.wordprocessingml.document'],
  [ANY, 'Brief.docx', 'x', undefined, undefined],
  [ANY, 'Halle.DXF', '0\nSECTION', 'Halle.DXF', 'text/plain'],
  [ANY, 'Plan.pdf', '%PDF', undefined, undefined],
])('an attachment of type %s named %s with %j', (type, name, content, keptName, keptType) => {
  const file = attachmentOf({ type, name, bytes: new TextEncoder().encode(content) }, 5, FILE);
  expect([file?.name, file?.type]).toEqual([keptName, keptType]);
});
