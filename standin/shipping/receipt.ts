import type { Context } from 'hono';
import type { ShippingReceiptBody } from '@/features/shipping/records';
import type { PackList } from '@/steel/records';
import { stamp, today } from '../days';
import { type Env, refuse } from '../protocol';
import { boardOf } from './board';
import { changeItems, contentReader } from './content';
import { describer } from './describe';
import { line, pieces } from './lines';
import { reportFault, settleFaults, TAKEN_BACK } from './missing';
import { packageIn, tellSite } from './packageChanges';
import { stateOf } from './packages';
import { loadOf, waitAgain } from './shipments';
import { outdated, type Visitor, visitTo } from './visit';

const LEAST = 0.0005;

/** `a=receive`: a field left blank means that nothing came. */
export async function receivePackage(c: Context<Env>) {
  const visitor = visitTo(c, 'recv');
  const { state, pid, steel, user, note } = visitor;
  const { id, got, std, date, note_no, note: remark } = await c.req.json<ShippingReceiptBody>();
  const list = packageIn(visitor, id, 'prep', 'way');
  if (!/^\d{4}-\d\d-\d\d$/.test(date) || date > today()) refuse('p5.err.daterange');
  const load = loadOf(state, pid, list.id);
  const content = contentReader(steel)(list.id);
  /** Whatever the receipt doesn't name has come. */
  const cameOf = (received: number | '' | undefined, n: number) => {
    const came = received === undefined ? n : Number(received);
    return came >= 0 && came <= n + LEAST ? came : outdated();
  };
  const lost = [
    ...[...content].map(([key, n]) => ({ key, n: n - cameOf(got[key], n) })),
    ...load.std.map(({ product_id, n }) => ({ key: `std:${product_id}`, n: n - cameOf(std[product_id], n) })),
  ].filter(({ n }) => n > LEAST);

  const wasSent = stateOf(list) === 'way';
  load.missing = new Map(lost.map(({ key, n }) => [key, n]));
  Object.assign(load, { entered_at: stamp(), before: list.status });
  Object.assign(list, {
    status: 'teslim',
    received_at: date === today() ? stamp() : date,
    received_by: user.name,
    delivery_note_no: note_no,
    receipt_note: remark,
  });
  tellSite(visitor, list);
  const { describe } = describer(visitor);
  for (const key of content.keys()) mark(visitor.steel, list.id, key, load.missing.has(key));
  for (const { key, n } of lost) {
    reportFault(visitor, {
      load: list.id,
      key,
      qty: n,
      category: 'missing',
      body: [list.no, remark].filter(Boolean).join(': '),
    });
  }
  const names = lost.map(({ key, n }) => pieces(describe(key).label, n));
  note('recv', line.received(list.no ?? '', user.name, names, wasSent));
  return { ...boardOf(visitor), result: { short: lost.length > 0 } };
}

const mark = (steel: Parameters<typeof changeItems>[0], list: string, key: string, isMissing: boolean) =>
  changeItems(steel, list, key, item => Object.assign(item, { recv_status: isMissing ? 'missing' : 'ok' }));

/** `a=unreceive`: the package is where it was before. */
export async function takeBackReceipt(c: Context<Env>) {
  const visitor = visitTo(c, 'recv', 'pack');
  const { id } = await c.req.json<{ id: string }>();
  const list = packageIn(visitor, id, 'done');
  const { before = list.ship_date ? 'sevk' : 'hazirlik' } = loadOf(visitor.state, visitor.pid, list.id);
  list.status = before;
  forgetReceipt(visitor, list);
  tellSite(visitor, list);
  return boardOf(visitor);
}

export function forgetReceipt(visitor: Visitor, list: PackList) {
  const { state, pid, steel, note } = visitor;
  const load = loadOf(state, pid, list.id);
  Object.assign(list, { received_at: null, received_by: null, delivery_note_no: null, receipt_note: null });
  Object.assign(load, { missing: new Map(), entered_at: undefined, photos: [] });
  for (const item of steel.packlist_items[list.id] ?? []) item.recv_status = '';
  settleFaults(visitor, list.id, TAKEN_BACK);
  note('recv', line.unreceived(list.no ?? ''));
}

/** A part of a received package, as the request names it. */
async function receivedPart(c: Context<Env>, ...rights: ('pack' | 'recv')[]) {
  const visitor = visitTo(c, ...rights);
  const body = await c.req.json<{ id: string; key: string; n: number; note: string }>();
  const list = packageIn(visitor, body.id, 'done');
  const load = loadOf(visitor.state, visitor.pid, list.id);
  const product = load.std.find(({ product_id }) => body.key === `std:${product_id}`);
  const packed = product?.n ?? contentReader(visitor.steel)(list.id).get(body.key) ?? outdated();
  const { label } = describer(visitor).describe(body.key);
  return { ...body, visitor, list, load, packed, label, no: list.no ?? '', lost: load.missing.get(body.key) ?? 0 };
}

/** `a=missing`: pieces that were thought to be there. */
export async function reportMissing(c: Context<Env>) {
  const { visitor, list, load, key, n, note, packed, lost, label, no } = await receivedPart(c, 'recv', 'pack');
  if (!(n > 0)) refuse('p5.ship.err.missn');
  if (n > packed - lost + LEAST) refuse('p5.ship.err.missmax');
  load.missing.set(key, lost + n);
  mark(visitor.steel, list.id, key, true);
  reportFault(visitor, {
    load: list.id,
    key,
    qty: n,
    category: 'missing',
    body: [no, note].filter(Boolean).join(': '),
  });
  visitor.note('miss', line.missing(no, label, n));
  return boardOf(visitor);
}

/** `a=late`: the rest has come. */
export async function rest(c: Context<Env>) {
  const { visitor, list, load, key, packed, lost, label, no } = await receivedPart(c, 'recv', 'pack');
  if (!lost) outdated();
  load.missing.delete(key);
  mark(visitor.steel, list.id, key, false);
  settleFaults(visitor, list.id, 'Sonradan geldi', key);
  visitor.note('miss', line.late(no, label, packed, visitor.user.name));
  return boardOf(visitor);
}

/** `a=resend`: the rest was never sent, or is lost: it goes on a lorry again. */
export async function sendAgain(c: Context<Env>) {
  const { visitor, list, load, key, lost, label, no } = await receivedPart(c, 'pack');
  // Products go into a package of their own.
  if (!lost || key.startsWith('std:')) outdated();
  changeItems(visitor.steel, list.id, key, (item, each) => {
    Object.assign(item, { qty: Number(item.qty) - lost * each, recv_status: 'ok' });
  });
  load.missing.delete(key);
  settleFaults(visitor, list.id, 'Yeniden gönderilecek', key);
  waitAgain(visitor.shipping, key, { reason: 'short', no, n: lost });
  visitor.note('miss', line.again(no, label, lost));
  return boardOf(visitor);
}
