import { api } from '@/core/server/client';
import {
  type LoadingDocument,
  readShippingBoot,
  readShippingModules,
  type ShippingBoot,
  type ShippingLog,
  type ShippingModulesReply,
  type ShippingPlansReply,
} from '@/features/shipping/records';
import type { PackList } from '@/steel/records';
import { addDays, today } from '../days';
import { standinInTest } from '../inTests';
import { ncrs } from '../ncr/ncrs';
import { notificationsOf } from '../notifications/notifications';
import { HALL, PLAIN } from '../sample/projects';
import { saveScope, scopeOf } from '../setup/scope/scope';
import type { Account } from '../state';
import { SHIPPED } from '../steel/progress';
import type { Kind } from '../steel/records';
import { steelStore } from '../steel/store';
import { date } from '../words';
import { pieceValues } from '../work/pieces';
import { deliveriesOf } from './delivery';
import { reportFault } from './missing';
import { shipments } from './shipments';

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  server = standinInTest();
  await server.signIn('markus');
});

const ship = <T = ShippingBoot>(action: string, body?: object, pid = HALL) =>
  api<T>(`/api/ship.php?a=${action}&pid=${pid}`, body);
const board = (action = 'boot', body?: object, pid = HALL) => ship(action, body, pid).then(readShippingBoot);
const modules = (action: string, body?: object) =>
  api<ShippingModulesReply>(`/api/app_modules.php?a=${action}&pid=${HALL}`, body).then(readShippingModules);
const history = async (q = '', t = '') => {
  const { rows } = await ship<ShippingLog>(`log_list&off=0&q=${encodeURIComponent(q)}&t=${t}`);
  return rows.map(({ text }) => text);
};
const missing = () =>
  api<{ missing: { id: number; label: string; descr: string; qty: number; status: string }[] }>(
    `/api/ncr.php?a=missing_list&pid=${HALL}`,
  );

const TOMORROW = addDays(today(), 1);
const DAY = date('tr', TOMORROW);
const GRATING = 'GR-9';
const FORBIDDEN = /yetkiniz yok|Keine Berechtigung/;

/** All pieces of a part, on a truck of their own. */
async function planned(label: string) {
  const { oos, waiting } = await board();
  const unit = [...oos, ...waiting].find(each => each.label === label);
  const [keys, early] = [[unit?.key ?? ''], oos.includes(unit as (typeof oos)[0]) ? 0 : 1];
  const form = { date: '', vehicle: 'kamyon', cap_t: 12.5, dest: 'Regensburg' };
  const { plans, result } = await board('plan_add', { keys, n: null, early, from: null, lean: 0, new: form });
  const plan = plans.find(({ no }) => no === result?.no);
  return { ...plan, key: keys[0] ?? '', n: unit?.n ?? 0 };
}

/** A new package with them. */
async function pack(label = GRATING) {
  const { key, n, ...plan } = await planned(label);
  const units = [{ key, n }];
  const { packs } = await board('create', { units, std: [{ product_id: 101, n: 10 }], eta: TOMORROW, plan: plan.id });
  return { plan, id: packs[0]?.id, no: packs[0]?.no, key, n };
}

test('a part is planned, packed, sent and received with two pieces missing, which come later', async () => {
  const { plan, id, no, key, n } = await pack();
  const sent = await board('send', { id });
  expect(sent.packs[0]).toMatchObject({ no, plan_no: plan?.no, st: 'way', parts: 1, pcs: n });
  expect(deliveriesOf(server.state, HALL).map(load => load.no)).toContain(no);

  await server.signIn('emre');
  const receipt = { id, got: { [key]: n - 2 }, std: { 101: '' }, date: today(), note_no: 'LS 4', note: '' };
  const { result, packs, role } = await board('receive', receipt);
  expect({ role, result }).toEqual({ role: 'ss', result: { short: true } });
  expect(packs[0]).toMatchObject({ st: 'done', short: true, units: [{ got: n - 2 }], std: [{ got: 0 }] });
  const isOurs = ({ descr }: { descr: string }) => descr === no;
  const missed = async () => (await missing()).missing.filter(isOurs);
  expect(await missed()).toMatchObject([
    { label: 'GP-1100', qty: 10 },
    { label: GRATING, qty: 2, status: 'open' },
  ]);

  const emre = server.state.users.find(({ username }) => username === 'emre') as Account;
  reportFault(
    { state: server.state, pid: HALL, user: emre },
    { load: String(id), key, qty: 1, category: 'damage', body: '' },
  );

  const after = await board('late', { id, key });
  expect(after.packs[0]?.units).toMatchObject([{ got: n }]);
  expect(await missed()).toMatchObject([{ status: 'open' }, { status: 'done' }]);
  expect(ncrs(server.state, HALL).at(-1)).toMatchObject({ dtype: 'damage', status: 'open' });
  expect((await board('late', { id, key: 'std:101' })).packs[0]).toMatchObject({ short: false, std: [{ got: 10 }] });
  expect(await missed()).toMatchObject([{ status: 'done' }, { status: 'done' }]);
  expect(await history(no)).toEqual([
    `${no} · GP-1100 sonradan geldi · 10/10 (Emre Çağlayan)`,
    `${no} · ${GRATING} sonradan geldi · ${n}/${n} (Emre Çağlayan)`,
    `${no} teslim alındı (Emre Çağlayan) — eksik: ${GRATING} 2 adet, GP-1100 10 adet`,
    `${no} sevk edildi (yola çıktı) · tahmini teslim ${DAY}`,
    `${no} oluşturuldu (${plan?.no}) · 1 parça, ${n} adet + 10 adet standart ürün · tahmini teslim ${DAY}`,
  ]);
  expect(await history(plan?.no, 'plan')).toEqual([
    `Sevkiyat planına alındı (${plan?.no}): ${GRATING} · ${n} adet`,
    `Sevkiyat planı ${plan?.no} açıldı · Kamyon · 12,5 t · Regensburg`,
  ]);
});

test('a packing list completes the step that the project has named for it', async () => {
  const scope = scopeOf(server.state, HALL);
  saveScope(server.state, HALL, { ...scope, ship: { ...scope.ship, list: 'rot' } });
  const { id, key } = await pack('BT-3');
  const { pos, group } = server.state.steel(HALL).marks;
  const stepOf = () => ({ ...pos, ...group })[key.replace(/^\w+:/, '')]?.rot?.pct;
  expect(stepOf()).toBe(100);
  await board('delete', { id });
  expect(stepOf()).toBe(0);
});

test('a deleted package gives back its parts to their plan and its products to the stock', async () => {
  const stock = (await board()).std_stock;
  const { id, key, n, plan, no } = await pack('BT-3');
  const { pos, group } = server.state.steel(HALL).marks;
  const shippedOf = () => ({ ...pos, ...group })[key.replace(/^\w+:/, '')]?.[SHIPPED];
  await board('send', { id });
  expect(shippedOf()).toMatchObject({ pct: 100, done_at: today() });
  await expect(board('delete', { id })).rejects.toThrow('p5.ship.err.state');
  await board('unsend', { id });
  expect(shippedOf()).toMatchObject({ pct: 0, done_at: null });
  const { plans, std_stock, packs } = await board('delete', { id });
  expect(plans.find(each => each.id === plan?.id)?.units).toMatchObject([{ key, n }]);
  expect(std_stock).toEqual(stock);
  expect(packs.map(pack => pack.no)).not.toContain(no);

  const { loose } = await board('plan_delete', { id: plan?.id });
  expect(loose).toContainEqual(expect.objectContaining({ key, n }));
  const { waiting } = await board('plan_remove', { keys: [key], plan: 0 });
  expect(waiting).toContainEqual(expect.objectContaining({ key, n }));
  expect((await history()).slice(0, 5)).toEqual([
    `Plandan çıkarıldı (imalata geri alındı): BT-3 · ${n} adet`,
    `Sevkiyat planı ${plan?.no} silindi · parçaları plandan çıktı`,
    `${no} silindi · parçalar plana, standart ürünler stoğa döndü`,
    `${no} sevki geri alındı (hazırlık)`,
    `${no} sevk edildi (yola çıktı) · tahmini teslim ${DAY}`,
  ]);
  expect(await history('atölyesi bitmeden')).toContain(
    `Sevkiyat planına alındı (${plan?.no}): BT-3 · ${n} adet — atölyesi bitmeden (Markus Brandstätter)`,
  );
});

test('what is moved between plans, and too much for one, stands in the history', async () => {
  await board('cap_save', { cap_t: 22.5 });
  await board('plan_save', { plan: { id: 2, date: TOMORROW, vehicle: 'kamyonet', cap_t: 0.9, dest: '' } });
  const [first] = (await board()).plans;
  const unit = first?.units[0];
  const moved = await board('plan_add', { keys: [unit?.key], n: 2, early: 0, from: first?.id, lean: 0, plan: 2 });
  expect(moved).toMatchObject({ result: { no: 'SP-002', over: true }, vehicles: { tir: 22.5 } });
  expect(moved.plans[0]?.units[0]).toMatchObject({ key: unit?.key, n: Number(unit?.n) - 2 });
  const load = String(Math.round(Number(moved.plans[1]?.kg) / 10) / 100).replace('.', ',');
  expect((await history()).slice(0, 4)).toEqual([
    `SP-002 kapasite aşıldı: ${load} t / 0,9 t — yine de atandı (Markus Brandstätter)`,
    `Başka plana taşındı (SP-002): ${unit?.label} · 2 adet`,
    `Sevkiyat planı SP-002 değiştirildi · Kamyonet · 0,9 t · ${DAY}`,
    'Araç kapasitesi (tır) 22,5 t olarak değiştirildi',
  ]);
});

test('what did not arrive is sent again, and what was never loaded can be planned', async () => {
  const { id, key, n, no } = await pack();
  await board('receive', { id, got: { [key]: n }, std: {}, date: today(), note_no: '', note: '' });
  expect(await history(no, 'recv')).toEqual([
    `${no} teslim alındı (Markus Brandstätter) — sevk kaydı girilmeden — eksik yok`,
  ]);
  await board('missing', { id, key, n: 3, note: 'Bund fehlt' });
  const again = await board('resend', { id, key });
  expect(again.packs[0]).toMatchObject({ short: false, units: [{ n: n - 3, got: n - 3 }] });
  expect(again.oos).toContainEqual(expect.objectContaining({ key, n: 3, back: { reason: 'short', no, n: 3 } }));
  const { oos } = await board('cancel', { id });
  expect(oos).toContainEqual(expect.objectContaining({ key, n, back: expect.objectContaining({ reason: 'out' }) }));
  expect((await board()).oos).toEqual(oos);
});

test('a part was reported twice: whoever closes one report, also twice, leaves the other', async () => {
  const { id, key, n } = await pack();
  await board('receive', { id, got: { [key]: n - 2 }, std: {}, date: today(), note_no: '', note: '' });
  await board('missing', { id, key, n: 1, note: '' });
  const close = { id: (await missing()).missing[0]?.id, close: 1, note: '' };
  for (const _ of ['pressed', 'again']) await api(`/api/ncr.php?a=missing_save&pid=${HALL}`, close);
  expect((await board()).packs[0]?.units).toMatchObject([{ got: n - 2 }]);
});

test('what the site has erected takes no piece from the next truck', async () => {
  const { id, key, n } = await pack();
  await board('receive', { id, got: { [key]: n - 3 }, std: {}, date: today(), note_no: '', note: '' });
  await board('resend', { id, key });
  const offered = async (pct: number) => {
    const { marks } = server.state.steel(HALL);
    const part = key.replace('pos:', '');
    marks.pos[part] = { ...marks.pos[part], mon_civ: { pct, done_at: null, hist: [] } };
    return (await board()).oos.find(each => each.key === key)?.n;
  };
  expect(await offered(Math.ceil((1e4 * (n - 3)) / n) / 100)).toBe(3);
  expect(await offered(100)).toBe(3);
  await board('plan_add', { keys: [key], n: 1, early: 0, from: null, lean: 0, plan: 2 });
  expect(await offered(100)).toBe(2);
  const { packs } = await board('create', { units: [{ key, n: 1 }], std: [], eta: TOMORROW, plan: 2 });
  expect(await offered(100)).toBe(2);
  await board('unpack', { id: packs[0]?.id, key });
  expect(await offered(100)).toBe(3);
});

test('a receipt is taken back and entered anew: what was missing is bought once, and nobody is told what is settled', async () => {
  const { id, key, n, no } = await pack();
  const tellsOf = (title: string) =>
    server.state.users
      .filter(user =>
        notificationsOf(server.state, user).some(each => each.title === title && each.body.includes(`${no}`)),
      )
      .map(({ username }) => username);
  const receive = () => board('receive', { id, got: { [key]: n - 2 }, std: {}, date: today(), note_no: '', note: '' });
  const lost = async () => (await missing()).missing.find(({ descr }) => descr === no);
  for (const user of server.state.users) user.lang = 'de';
  await board('send', { id });
  await receive();
  expect([tellsOf('Lieferung unterwegs'), tellsOf('Teil fehlt')]).toEqual([[], expect.arrayContaining(['okan'])]);
  const request = { title: GRATING, description: '', unit: '', qty: 2, source_ref: `fr:${(await lost())?.id}` };
  await api(`/api/purchasing.php?a=save&pid=${HALL}`, request);
  await board('unreceive', { id });
  expect([tellsOf('Lieferung unterwegs'), tellsOf('Teil fehlt')]).toEqual([['emre'], []]);
  await receive();
  expect(await lost()).toMatchObject({ status: 'open', pr: { status: 'requested' } });
  await board('missing', { id, key, n: 1, note: '' });
  expect(await lost()).not.toHaveProperty('pr');

  const packlist = { ...server.state.steel(HALL).packlists.find(list => list.id === id), status: 'sevk' };
  const items = server.state.steel(HALL).packlist_items[String(id)];
  await api(`/api.php?action=steel_save_packlist&pid=${HALL}`, { packlist, items });
  expect([tellsOf('Lieferung unterwegs'), tellsOf('Teil fehlt')]).toEqual([['emre'], []]);
});

test.each<[user: string, action: string, change: object, error: string | RegExp]>([
  ['emre', 'send', {}, FORBIDDEN],
  ['emre', 'create', {}, FORBIDDEN],
  ['ingrid', 'receive', {}, FORBIDDEN],
  ['markus', 'unsend', {}, 'p5.ship.err.state'],
  ['markus', 'unreceive', {}, 'p5.ship.err.state'],
  ['markus', 'receive', { got: {}, std: {}, date: TOMORROW }, 'p5.err.daterange'],
  ['markus', 'receive', { got: { 'pos:p525': 99 }, std: {}, date: today() }, 'p5.ship.err.state'],
  ['markus', 'create', { units: [{ key: 'pos:p525', n: 1 }], std: [], eta: TOMORROW, plan: 1 }, 'p5.ship.err.state'],
  ['markus', 'create', { units: [], std: [{ product_id: 104, n: 19 }], eta: TOMORROW, plan: 0 }, 'p5.ship.err.state'],
  ['markus', 'create', { units: [], std: [], eta: TOMORROW, plan: 0 }, 'p5.ship.err.empty'],
  ['markus', 'cap_save', { cap_t: 0.4 }, '0,5'],
  ['markus', 'plan_save', { plan: { id: 1, date: '2030-02-30', vehicle: 'tir', cap_t: 24 } }, 'p5.err.daterange'],
])('%s asks for %s with %j: refused', async (user, action, change, error) => {
  const { id } = await pack();
  await server.signIn(user);
  await expect(board(action, { id, ...change })).rejects.toThrow(error);
});

test('the older lists show the same shipments', async () => {
  const { id, key, no } = await pack();
  const loaded = await modules('pack_load', { id, key, on: 1 });
  expect(loaded.packlists.find(list => list.id === id)).toMatchObject({ no, units: [{ key, loaded: true }] });
  await modules('ship_status', { id, status: 'sevk' });
  await expect(modules('ship_status', { id, status: 'teslim' })).rejects.toThrow();

  await server.signIn('emre');
  const items = [{ key, status: 'missing', qty: 1, note: '' }];
  const receipt = { id, received_at: `${today()} 07:10`, delivery_note_no: '', note: '', items };
  const before = (await missing()).missing.length;
  expect(await modules('ship_receive', receipt)).toMatchObject({ result: { ok_units: 0, defects: 1 } });
  await modules('ship_receive', receipt);
  expect((await missing()).missing).toHaveLength(before + 1);
  expect((await board()).packs[0]).toMatchObject({ id, st: 'done', short: true });
  await server.signIn('markus');
  await expect(modules('ship_receive', receipt)).rejects.toThrow();
  await modules('ship_status', { id, status: 'sevk' });
  expect((await board()).packs[0]).toMatchObject({ id, st: 'way', short: false });
});

test.each<[way: string, send: (list: PackList) => Promise<unknown>]>([
  ['the board', ({ id }) => board('send', { id })],
  ['its status', ({ id }) => modules('ship_status', { id, status: 'sevk' })],
  [
    'its form',
    list => {
      const items = server.state.steel(HALL).packlist_items[list.id];
      return api(`/api.php?action=steel_save_packlist&pid=${HALL}`, { packlist: { ...list, status: 'sevk' }, items });
    },
  ],
])('what a non-conformance holds back is not sent by %s', async (_, send) => {
  const { id, key } = await pack();
  const list = server.state.steel(HALL).packlists.find(each => each.id === id) as PackList;
  const [user] = server.state.users as [Account];
  reportFault({ state: server.state, pid: HALL, user }, { load: '', key, qty: 1, category: 'damage', body: '' });
  await expect(send(list)).rejects.toThrow(GRATING);
  expect(list.status).toBe('hazirlik');
});

test('a packing list is saved, shows on the board, and is deleted', async () => {
  const act = (action: string, body: object) => api<{ id: string }>(`/api.php?action=${action}&pid=${HALL}`, body);
  const packlist = { id: '', no: 'PL-020', name: '', status: 'hazirlik', kind: 'sevkiyat' };
  const { id } = await act('steel_save_packlist', { packlist, items: [{ position_id: 'p525', qty: 4, note: '' }] });
  expect((await board()).packs[0]).toMatchObject({ id, no: 'PL-020', pcs: 4 });
  for (const status of ['yuklendi', 'teslim']) {
    await act('steel_save_packlist', { packlist: { ...packlist, id, status }, items: [] });
  }
  expect((await board()).packs[0]).toMatchObject({ st: 'done', received_by: 'Markus Brandstätter' });
  await board('unreceive', { id });
  expect(server.state.steel(HALL).packlists.at(-1)).toMatchObject({ id, status: 'yuklendi' });
  await act('steel_delete_packlist', { id });
  expect((await board()).packs.map(pack => pack.id)).not.toContain(id);
});

test('what a list takes leaves its truck, and nothing is packed twice', async () => {
  const { id: plan, key, n, no } = await planned(GRATING);
  const part = server.state.steel(HALL).positions.find(({ id }) => `pos:${id}` === key);
  const packlist = { id: '', no: 'PL-020', name: '', status: 'hazirlik', kind: 'sevkiyat' };
  const items = [{ position_id: part?.id, qty: n - 2, note: '' }];
  const { id } = await api(`/api.php?action=steel_save_packlist&pid=${HALL}`, { packlist, items });
  const onTruck = async () => (await board()).plans.find(each => each.no === no)?.units;
  expect(await onTruck()).toMatchObject([{ key, n: 2 }]);

  shipments(server.state, HALL)
    .plans.find(each => each.id === plan)
    ?.pieces.set(key, n);
  await expect(board('create', { units: [{ key, n }], std: [], eta: TOMORROW, plan })).rejects.toThrow('err.state');
  await api(`/api.php?action=steel_delete_packlist&pid=${HALL}`, { id });
});

test.each([SHIPPED, 'mon_civ'])('what was sent without a package is offered no more: %s', async step => {
  const [first] = (await board()).ready;
  const [kind, id = ''] = first?.key.split(':') ?? [];
  const marks = server.state.steel(HALL).marks[kind as 'pos' | 'group'];
  marks[id] = { ...marks[id], [step]: { pct: 100, done_at: today(), hist: [] } };
  expect((await board()).ready.map(({ key }) => key)).not.toContain(first?.key);
});

test('a truck that has left is offered no more', async () => {
  const { id, no } = await pack();
  const offered = async () => {
    const { plans } = await ship<ShippingPlansReply>('plans', { keys: [] });
    return plans.map(each => each.no);
  };
  const plan = (await board()).packs.find(each => each.id === id)?.plan_no;
  expect([no, await offered()]).toEqual([no, expect.arrayContaining([plan])]);
  await board('send', { id });
  expect(await offered()).not.toContain(plan);
});

test('of a series the piece that is finished goes, whichever it is, and no other', async () => {
  const unit = (await board()).waiting.find(({ n }) => Number(n) > 2);
  const { key = '', n } = unit ?? {};
  const [kind, id = ''] = key.split(':') as [Kind, string];
  const third = Array.from({ length: Number(n) }, (_, piece) => (piece === 2 ? 100 : 0));
  const { marks, steps } = server.state.steel(HALL);
  for (const { step_key, phase } of steps) {
    if (phase === 'saha' || step_key === SHIPPED) continue;
    marks[kind][id] = { ...marks[kind][id], [step_key]: { pct: 100 / third.length, done_at: null, hist: [] } };
    pieceValues(server.state, HALL).set(`${kind === 'group' ? 'g' : 'p'}:${id}|${step_key}`, third);
  }
  const ready = async () => (await board()).ready.find(each => each.key === key)?.n;
  expect(await ready()).toBe(1);
  await board('plan_add', { keys: [key], early: 0, lean: 0, plan: 1 });
  expect(await ready()).toBeUndefined();
});

test('what has left takes no room from what is still to be loaded', async () => {
  const [truck] = (await board()).plans;
  const [first] = truck?.units ?? [];
  const units = [{ key: first?.key, n: first?.n }];
  const { packs } = await board('create', { units, std: [], eta: TOMORROW, plan: truck?.id });
  const [left] = (await board('send', { id: packs[0]?.id })).plans;
  expect(left?.units.length).toBeGreaterThan(0);
  expect(left?.parts).toBe(Number(truck?.parts) - 1);
});

test.each(['the truck', 'all trucks'])('what is packed from %s still counts on its own', async from => {
  const { plans } = await board();
  const [first] = plans;
  const units = first?.units.map(({ key, n }) => ({ key, n }));
  const packed = await board('create', { units, std: [], eta: TOMORROW, plan: from === 'the truck' ? first?.id : 0 });
  const { units: left, packs, ...load } = packed.plans[0] ?? {};
  expect([left, packs?.length]).toEqual([[], Number(first?.packs.length) + 1]);
  expect(load).toMatchObject({ kg: expect.closeTo(Number(first?.kg)), parts: first?.parts, pcs: first?.pcs });
  expect(Number(first?.kg)).toBeGreaterThan(0);
});

test('a list to the coater has its loading list too', async () => {
  const list = server.state.steel(HALL).packlists.find(({ kind }) => kind === 'kaplama');
  const page = await fetch(`https://tavik.example/ladeliste.php?pid=${HALL}&id=${list?.id}&lang=de`);
  expect(await page.text()).toContain(`"title":"Ladeliste ${list?.no}"`);
});

test('the loading list is a page with its document in the script', async () => {
  const { packs } = await board();
  const page = await fetch(`https://tavik.example${packs[0]?.lade}&lang=de`).then(reply => reply.text());
  const [, json = ''] = page.split('<script>(function () { var o = ');
  const end = '; document.open(); document.write(TAVIKDOC.doc(o)); document.close(); })();</script>';
  const { lang, meta, sign, html }: LoadingDocument = JSON.parse(json.slice(0, json.indexOf(end)));
  expect([lang, meta.length, sign.length]).toEqual(['de', 4, 3]);
  expect(html).toMatch(/^<table class="t">.*GR-1.*Geländerpfosten.*<\/table>$/);
});

test('records are changed behind the back of a phone, and there may be thousands', async () => {
  const { ready } = await board();
  shipments(server.state, HALL).plans[1]?.pieces.delete(ready[0]?.key ?? '');
  expect((await board()).ready[0]?.n).toBeGreaterThan(ready[0]?.n ?? 0);

  const crowded = standinInTest();
  crowded.state.steel = steelStore(23_000);
  await crowded.signIn('selin');
  const { waiting, n_waiting, packs } = await board();
  expect(n_waiting).toBeGreaterThan(waiting.length);
  expect(packs.length).toBeGreaterThan(50);
  const plain = await board('boot', undefined, PLAIN);
  expect(plain.loose).toMatchObject([{ label: 'R1' }]);
});
