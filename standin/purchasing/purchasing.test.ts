import { read, utils } from '@e965/xlsx';
import { api, upload } from '@/core/server/client';
import { readMissing } from '@/features/purchasing/missing/records';
import { readIncoming } from '@/features/purchasing/receipt/records';
import { type PurchaseRow, readPurchaseBoot, readPurchaseDetail } from '@/features/purchasing/records';
import { readBom } from '@/features/purchasing/request/records';
import { readSpendSummary, readSupplierHistory } from '@/features/purchasing/suppliers/records';
import { disk } from '@/platform/__mocks__/files';
import { addDays, today } from '../days';
import { standinInTest } from '../inTests';
import { notificationsOf } from '../notifications/notifications';
import { fieldReports } from '../parts/fieldReports';
import { HALL } from '../sample/projects';
import { loadOf } from '../shipping/shipments';
import type { Account } from '../state';
import { date } from '../words';
import { manyPurchases } from './crowd';
import { purchase } from './purchases';
import { mayBuy, mayCheck } from './rights';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
});

/** Of its many answers, what is read here. */
type Reply = {
  ids: [number];
  rows: [{ no: string }];
  similar: [{ name: string }];
  result: object;
  files: [{ id: string }];
};

const buy = (action: string, body?: object, scope = `&pid=${HALL}`) =>
  api<Reply>(`/api/buy.php?a=${action}${scope}`, body);
const get = async (id: number) => readPurchaseDetail(await buy('get', undefined, `&id=${id}`));
const boot = async (scope?: string) => readPurchaseBoot(await buy('boot', undefined, scope));
const status = (request: Promise<unknown>) =>
  request.then(
    () => 200,
    ({ status }) => status,
  );

const EMPTY = { rent: false, req_on: '', rent_from: '', rent_to: '', dest_text: '', note: '', files: [], for: 0 };
const request = (what: string, qty = '10', more = {}) => ({
  ...EMPTY,
  lines: [{ what, spec: '', qty, unit: 'adet' }],
  need: addDays(today(), 5),
  dest: 'site',
  ...more,
});
const quote = (id: number, supplier: string, price: string, more = {}) => ({
  id,
  supplier,
  price,
  rent_unit: '',
  day_mode: '',
  price_mode: 'total',
  extra: '',
  extra_note: '',
  date: addDays(today(), 3),
  note: '',
  revise: 0,
  ...more,
});

/** What people hear of purchases, the latest first. */
const told = () =>
  server.state.users.flatMap(user =>
    notificationsOf(server.state, user).flatMap(({ type, title }) =>
      type === 'purchase' ? [[user.username, title]] : [],
    ),
  );

/** What the record is now, as its `seen`. */
const seen = async (id: number) => ({ id, seen: (await get(id)).row.upd });

test('a request becomes quotes, an approval, an order and two deliveries', async () => {
  await server.signIn('emre');
  const { ids, rows } = await buy('create', request('Spannschlösser M20', '1.200'));
  const [id] = ids;
  expect((await boot()).rows.find(row => row.id === id)).toMatchObject({ no: rows[0].no, st: 'req', qty: 1200 });

  await server.signIn('okan');
  const offer = quote(id, 'Bühnenverleih Donautal', '1,25', { price_mode: 'unit', extra: '49,90' });
  await buy('quote_add', offer);
  await buy('quote_send', await seen(id));
  expect(await status(seen(id).then(body => buy('pick', { ...body, quote: 1 })))).toBe(403);

  await server.signIn('markus');
  expect((await get(id)).row.quotes).toMatchObject([{ price: 1549.9, unit_price: 1.25, extra: 49.9 }]);
  expect(await buy('pick', { ...(await seen(id)), quote: 1 })).toEqual({ ok: true });

  await server.signIn('okan');
  const { next_order_no: order_no } = await boot();
  const order = { order_date: '', order_no, eta: addDays(today(), 3), ptype: 'fixing', dest: 'site', kg: '', note: '' };
  await buy('order', { ...order, ...(await seen(id)), supplier: '', price: '', noappr: 0 });

  await server.signIn('emre');
  const line = { id, cert: false, heat: '', certs: [] };
  const receipt = { date: today(), note_no: 'LS 1', note: '', photos: [] };
  const receive = (qty: number) => buy('receive', { ...receipt, lines: [{ ...line, qty }] });
  expect((await receive(700)).result).toMatchObject({ short: true });
  expect((await get(id)).row).toMatchObject({ st: 'ord', partial: true, delivered_qty: 700 });
  expect(await status(receive(700))).toBe(409);
  expect((await receive(500)).result).toMatchObject({ short: false });
  expect(await status(receive(500))).toBe(409);
  const { row, deliveries, log } = await get(id);
  expect(row).toMatchObject({ st: 'recv', total: 1549.9, ord: { no: order_no, supplier: 'Bühnenverleih Donautal' } });
  expect(deliveries).toHaveLength(2);
  expect(log.length).toBeGreaterThan(6);
  // What is decided, ordered and here asks nobody any more, and nobody waits for it.
  expect(told()).toEqual([['okan', 'Yeni talep']]);
});

test('an approval that is taken back is no order to place, and another day of arrival takes the place of the first', async () => {
  await server.signIn('emre');
  const [id] = (await buy('create', request('Spannschlösser M20'))).ids;
  await server.signIn('okan');
  await buy('quote_add', quote(id, 'Bühnenverleih Donautal', '90'));
  await buy('quote_send', await seen(id));
  await server.signIn('markus');
  await buy('pick', { ...(await seen(id)), quote: 1 });
  await buy('unpick', await seen(id));
  expect(told()).toEqual([['okan', 'Yeni talep']]);

  await buy('pick', { ...(await seen(id)), quote: 1 });
  await server.signIn('okan');
  const order = { order_no: 'B-77', ptype: 'fixing', dest: 'site', kg: '', note: '', price: '', supplier: '' };
  await buy('order', { ...order, ...(await seen(id)), order_date: '', eta: addDays(today(), 3), noappr: 0 });
  await buy('order_edit', { ...order, ...(await seen(id)), eta: addDays(today(), 9), why: 'Walzwerk' });
  expect(told()).toEqual([
    ['emre', `Sipariş edildi, geliş: ${date('tr', addDays(today(), 9))}`],
    ['okan', 'Yeni talep'],
  ]);

  await buy('short_close', { ...(await seen(id)), reason: 'Nicht lieferbar' });
  expect(told()).toEqual([['emre', 'Talebinizin kalanı gelmeyecek']]);
});

test.each([
  [51_094.08, 34_062.72],
  [40_000, 40_000],
])('an order of %d € whose rest doesn’t come costs %d €', async (all, left) => {
  const row = purchase(server.state, 413);
  row.total = all;
  await server.signIn('okan');
  await buy('short_close', { ...(await seen(413)), reason: 'Nicht lieferbar' });
  expect(row).toMatchObject({ st: 'recv', total: left });
});

test('a buyer hears of requests in projects that he isn’t in and opens them; who asked hears the answer', async () => {
  const { users } = server.state;
  const okan = users.find(({ username }) => username === 'okan');
  Object.assign(okan ?? {}, { projects: [] });
  await server.signIn('emre');
  const [id] = (await buy('create', request('Spannschlösser M20'))).ids;
  await server.signIn('okan');
  expect((await get(id)).row.title).toBe('Spannschlösser M20');
  expect((await boot()).rows.map(row => row.id)).toContain(id);
  expect(told()).toEqual([['okan', 'Yeni talep']]);
  await server.signIn('markus');
  await buy('reject', { ...(await seen(id)), reason: 'Liegt im Lager' });
  expect(told()).toEqual([['emre', 'Talebiniz reddedildi']]);
});

test('a buyer who has asked for something himself hears once that not all has come, until the rest is given up', async () => {
  const row = purchase(server.state, 413);
  Object.assign(row, { by_id: server.state.users.find(({ username }) => username === 'okan')?.id });
  await server.signIn('markus');
  const line = { id: 413, qty: 1, cert: false, heat: '', certs: [] };
  await buy('receive', { date: today(), note_no: 'LS 2', note: '', photos: [], lines: [line] });
  expect(told()).toEqual([['okan', 'Teslimat eksik']]);
  await server.signIn('okan');
  await buy('short_close', { ...(await seen(413)), reason: 'Nicht lieferbar' });
  expect(told()).toEqual([]);
});

test('whoever may read purchases on top of what his role may do goes on doing that', () => {
  const [petra, ayse] = ['petra', 'ayse'].map(name => server.state.users.find(({ username }) => username === name));
  for (const user of [petra, ayse]) Object.assign(user ?? {}, { own: { purchasing: 'r' } });
  expect([mayCheck(petra as Account), mayBuy(ayse as Account, 'create')]).toEqual([true, true]);
});

test('the server asks back before it stores something twice', async () => {
  await server.signIn('okan');
  const form = request('Brandschutzbeschichtung R30');
  const before = (await boot()).rows.length;
  expect(await buy('create', form)).toMatchObject({ ask: 'dup', similar: [{ id: 428, status: 'requested' }] });
  expect((await boot()).rows).toHaveLength(before);
  expect((await buy('create', { ...form, dup_ok: 1 })).ids).toHaveLength(1);
  const platform = request('Hubarbeitsbühne 18 m', '1', { rent: true, rent_from: addDays(today(), 30) });
  const whole = { ...platform, rent_to: addDays(today(), 60) };
  expect(await buy('create', whole)).toMatchObject({ ask: 'dup', similar: [{ why: 'rent' }] });

  const offer = quote(428, 'Stahlhandel Oberpfaltz', '900');
  const asked = await buy('quote_add', offer);
  expect(asked).toMatchObject({ ask: 'new_supplier', similar: [{ name: 'Stahlhandel Oberpfalz GmbH' }] });
  expect((await get(428)).row.quotes).toEqual([]);
  await buy('quote_add', { ...offer, supplier: asked.similar[0].name, new_ok: 0 });
  await buy('quote_add', { ...offer, new_ok: 1 });
  expect((await get(428)).row.quotes).toHaveLength(2);

  const supplier = { id: 0, name: 'Bühnenverleih Donau-Tal' };
  expect(await buy('sup_save', supplier)).toMatchObject({ ask: 'sup_similar', name: supplier.name });
  await buy('sup_save', { ...supplier, new_ok: 1 });
  expect((await boot()).suppliers.map(({ name }) => name)).toContain(supplier.name);
});

test('who acts on what has changed meanwhile is told so, and changes nothing', async () => {
  await server.signIn('okan');
  const old = await seen(430);
  await buy('quote_add', quote(430, 'Rostbau Straubing', '12'));
  expect(await status(buy('quote_send', old))).toBe(409);
  expect((await get(430)).row.st).toBe('req');
});

test('nobody approves his own dear request alone', async () => {
  await server.signIn('markus');
  expect(await buy('pick', { ...(await seen(426)), quote: 1 })).toMatchObject({ fe: 1 });
  expect(await get(426)).toMatchObject({ row: { st: 'quote', esc: true, can_appr: false }, can: { pick: false } });
  await server.signIn('ingrid');
  const { row, appr } = await get(426);
  expect(row.deputy_for).toMatch(/Hohenstein/);
  expect(appr?.who[0]?.away).toMatch(/^bis /);
  await buy('pick', { ...(await seen(426)), quote: 1 });
  expect((await get(426)).row.st).toBe('appr');
});

test('an order without approval needs its own supplier and price, read in the language of the user', async () => {
  await server.signIn('okan');
  const form = { order_date: addDays(today(), -1), order_no: 'X-1', eta: today(), ptype: 'coating', dest: 'shop' };
  const order = async () =>
    buy('order', {
      ...form,
      ...(await seen(428)),
      kg: '1.450',
      note: '',
      supplier: 'Neu',
      price: '12.345,6',
      noappr: 1,
    });
  expect(await status(order())).toBe(403);
  await server.signIn('selin');
  expect(await order()).toMatchObject({ ask: 'new_supplier', similar: [] });
  const more = { supplier: 'Neu', price: '12.345,6', kg: '1.450', note: '', noappr: 1, new_ok: 1 };
  await buy('order', { ...form, ...(await seen(428)), ...more });
  expect((await get(428)).row).toMatchObject({ st: 'ord', total: 12_345.6, kg: 1450, ord: { no: 'X-1' } });
  // Only one supplier has this number.
  const second = async (supplier: string) =>
    status(buy('order', { ...form, ...(await seen(430)), ...more, supplier, new_ok: 1 }));
  expect([await second('Anders'), await second('Neu')]).toEqual([400, 200]);
});

test('a deputy decides only while he is one', async () => {
  await server.signIn('ingrid');
  expect((await get(427)).row).toMatchObject({ esc: true, can_appr: true });
  for (const user of server.state.users) user.away = undefined;
  expect(await status(seen(427).then(body => buy('pick', { ...body, quote: 2 })))).toBe(403);
});

test.each<[user: string, action: string, id: number]>([
  ['ayse', 'quote_send', 433],
  ['emre', 'quote_recall', 425],
  ['friederike', 'unpick', 433],
  ['okan', 'reject', 430],
  ['markus', 'order', 433],
  ['petra', 'short_close', 413],
  ['mehmet', 'withdraw', 428],
])('%s may not: %s', async (user, action, id) => {
  await server.signIn(user);
  const { st, upd } = purchase(server.state, id);
  expect(await status(buy(action, { id, seen: upd, reason: 'x' }))).toBe(403);
  expect(purchase(server.state, id)).toMatchObject({ st, upd });
});

test('where nobody buys or manages any more, an administrator is asked to', async () => {
  for (const user of server.state.users) {
    if (/purchasing|management/.test(user.role)) Object.assign(user, { status: 'disabled' });
  }
  await server.signIn('markus');
  const [id] = (await buy('create', request('Mobilkran 60 t', '1'))).ids;
  expect(told()).toEqual([['selin', 'Yeni talep']]);
  await server.signIn('selin');
  await buy('quote_add', quote(id, 'Bühnenverleih Donautal', '9000'));
  await buy('quote_send', await seen(id));
  await server.signIn('markus');
  expect(await buy('pick', { ...(await seen(id)), quote: 1 })).toMatchObject({ fe: 1 });
  expect(told()[0]).toEqual(['selin', 'Onaylanacak satın alma']);
});

test('a rental costs what it lasts, and has come when it goes back', async () => {
  purchase(server.state, 409).st = 'ord';
  await server.signIn('okan');
  const total = async () => (await get(409)).row.total ?? 0;
  await buy('rent', { id: 409, end: addDays(today(), 23) });
  const extended = await total();
  await buy('rent', { id: 409, returned: today() });
  expect([extended, await total()]).toEqual([6 * 940 + 340, 2 * 940 + 340]);
  expect(purchase(server.state, 409).st).toBe('recv');
});

test('the same file is stored once, and opened by whoever sees its request', async () => {
  await server.signIn('emre');
  disk.set('file:///plan.pdf', new Uint8Array([37, 80, 68, 70]));
  const file = { uri: 'file:///plan.pdf', fileName: 'Übersicht.pdf', mimeType: 'application/pdf' };
  const send = async () => (await upload<Reply>(`/api/buy.php?a=upload&pid=${HALL}`, [file])).files[0].id;
  const id = await send();
  expect(id).toMatch(/^[0-9a-f]{16}$/);
  expect(await send()).toBe(id);
  const { ids } = await buy('create', request('Podest', '1', { files: [id] }));
  const open = (row: number) => fetch(`https://tavik.example/api/buy.php?a=file&id=${row}&f=${id}`);
  const reply = await open(ids[0]);
  expect(reply.headers.get('content-disposition')).toContain(encodeURIComponent('Übersicht.pdf'));
  expect(new Uint8Array(await reply.arrayBuffer())).toHaveLength(4);
  expect((await open(430)).status).toBe(404);
});

test('the spend is the same as a summary, by supplier and as a spreadsheet', async () => {
  await server.signIn('markus');
  const query = `&pid=${HALL}&year=${today().slice(0, 4)}&proj=1`;
  const { total, types, suppliers, by_cat, budget } = readSpendSummary(await buy('summary', undefined, query));
  const all = (values: unknown[]) => values.reduce<number>((sum, value) => sum + Number(value), 0);
  expect(total).toBeGreaterThan(0);
  expect(all(types.map(type => type.sum))).toBeCloseTo(Number(total));
  expect(all(suppliers.map(supplier => supplier.sum))).toBeCloseTo(Number(total));
  expect(all(Object.values(by_cat))).toBeCloseTo(Number(total));
  expect(budget.material).toBeGreaterThan(0);
  const [{ name, cnt } = { name: '', cnt: 0 }] = suppliers;
  const { orders } = readSupplierHistory(await buy('history', undefined, `&name=${encodeURIComponent(name)}`));
  expect(orders.length).toBeGreaterThanOrEqual(cnt ?? 0);

  const file = await fetch(`https://tavik.example/api/buy.php?a=export${query}`);
  const { SheetNames, Sheets } = read(new Uint8Array(await file.arrayBuffer()));
  const rows = utils.sheet_to_json<unknown[]>(Sheets[SheetNames[0] ?? ''] ?? {}, { header: 1 });
  expect(all(rows.slice(1).map(row => row[5] ?? 0))).toBeCloseTo(Number(total));
});

test('goods receipt shows each order where it arrives, with its certificates', async () => {
  await server.signIn('ingrid');
  const list = async () => readIncoming(await buy('list'));
  const { orders, can_cert, can_write, log } = await list();
  expect([can_cert, can_write]).toEqual([true, false]);
  expect(new Set(orders.map(({ st }) => st))).toEqual(new Set(['siparis', 'teslim', 'kira']));
  expect(log[0]).toBeTruthy();
  const sheet = orders.flatMap(({ lines }) => lines).find(({ id }) => id === 413);
  expect(sheet).toMatchObject({ cert_need: true, cert: true, partial: true, dlv: { heat: '51 902' } });
  await buy('cert_check', { id: 413, delivery: sheet?.dlv?.id, on: 1 });
  expect((await get(413)).deliveries[0]).toMatchObject({ cert_checked_by: 'Ingrid Löwenstein' });
});

test('what is missing on site is tied to the request that brings it', async () => {
  await server.signIn('emre');
  const list = async () => readMissing(await api(`/api/ncr.php?a=missing_list&pid=${HALL}`));
  const [item] = (await list()).missing;
  if (!item) throw new Error('The sample has no missing pieces.');
  const save = (body: object) => api(`/api/ncr.php?a=missing_save&pid=${HALL}`, { id: item.id, ...body });
  await api(`/api/purchasing.php?a=save&pid=${HALL}`, {
    title: 'M24',
    qty: 6,
    unit: 'adet',
    source_ref: `fr:${item.id}`,
  });
  await save({ close: 1, note: 'Geldi' });
  const [after] = (await list()).missing;
  expect(after).toMatchObject({ status: 'done', done_note: 'Geldi', pr: { status: 'requested' } });
});

test('what was missing from a delivery and is there by now is missing nowhere, and who reported it hears so', async () => {
  await server.signIn('okan');
  const report = fieldReports(server.state, HALL).find(({ load, status }) => load && status === 'open');
  const { id, load = '', unit = '' } = report ?? {};
  const waiting = () => loadOf(server.state, HALL, load).missing.has(unit);
  expect(waiting()).toBe(true);
  await api(`/api/ncr.php?a=missing_save&pid=${HALL}`, { id, close: 1, note: 'Geldi' });
  expect(waiting()).toBe(false);
  const emre = server.state.users.find(({ username }) => username === 'emre') as Account;
  expect(notificationsOf(server.state, emre)[0]?.title).toBe('Eksik parça geldi');
});

test('whoever only checks the certificates of deliveries learns no prices', async () => {
  await server.signIn('petra');
  const { rows } = await boot('');
  const [row] = rows as [PurchaseRow];
  expect(JSON.stringify([rows, (await get(row.id)).row])).not.toMatch(/"(\w*price|total|extra)":\d/);
});

test('a buyer sees all projects, a site manager his own, and thousands of requests', async () => {
  manyPurchases(server.state);
  const places = (rows: PurchaseRow[]) => new Set(rows.map(({ pid, sid }) => (sid ? `s${sid}` : `p${pid}`)));
  await server.signIn('okan');
  const { rows, scope, proj_meta } = await boot('');
  expect([rows.length, scope]).toEqual([3000, 'all']);
  expect(new Set(Object.keys(proj_meta))).toEqual(places(rows));
  expect((await boot('&serial=31')).rows.every(({ sid }) => sid === 31)).toBe(true);
  const { lines } = readBom(await buy('bom'));
  expect(lines[0]?.kg).toBeGreaterThan(1000);
  await server.signIn('emre');
  expect(places((await boot('')).rows)).toEqual(new Set([`p${HALL}`]));
  expect(await status(buy('boot', undefined, '&serial=31'))).toBe(403);
});
