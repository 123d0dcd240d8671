import type { Context } from 'hono';
import type { PackList } from '@/steel/records';
import { today, workday } from '../days';
import { isHeld } from '../ncr/ncrs';
import { tell } from '../notifications/deeds';
import { takeBack } from '../notifications/notifications';
import { type Env, refuse } from '../protocol';
import { stockProducts } from '../serial/series';
import { piecesOf, unitsOf } from '../steel/figures';
import type { Kind } from '../steel/records';
import { sum } from '../sum';
import { textIn } from '../texts/serverTexts';
import { boardOf } from './board';
import { changeItems, contentReader, isShipment, itemsOf, piecesOn } from './content';
import { describer } from './describe';
import { line } from './lines';
import { settleFaults } from './missing';
import { stateOf } from './packages';
import { nameOf, POOL, planBy, put, take } from './planning';
import type { Load } from './records';
import { loadOf, newLoad, waitAgain } from './shipments';
import { outdated, type Visitor, visitTo } from './visit';

type Line = { key: string; n: number };
type Package = { units: Line[]; std: { product_id: number; n: number }[]; eta: string; plan: number };

/** The one that a request names, in one of these states. */
export function packageIn({ steel }: Visitor, id: unknown, ...states: ReturnType<typeof stateOf>[]): PackList {
  const list = steel.packlists.find(each => isShipment(each) && each.id === String(id));
  return list && states.includes(stateOf(list)) ? list : outdated();
}

/** Phones work out the same number to show it beforehand. */
const nextNumber = (lists: PackList[]) =>
  `L-${String(Math.max(0, ...lists.map(({ no }) => Number(/\d+$/.exec(no ?? '')?.[0] ?? 0))) + 1).padStart(2, '0')}`;

/** What a phone has begun for a list that was deleted belongs to no other. */
export const newListId = ({ shipping }: Visitor) => String(++shipping.last_list);

/** Tells how many pieces of a part are on no shipment. */
function leftFinder({ steel }: Visitor) {
  const all = new Map(unitsOf(steel).map(unit => [`${unit.kind}:${unit.record.id}`, piecesOf(unit)]));
  const packed = piecesOn(steel);
  return (key: string) => (all.get(key) ?? 0) - (packed.get(key) ?? 0);
}

/** What a new or changed list has taken leaves the plans: no piece travels twice. */
export function takeOffPlans(visitor: Visitor, list: PackList) {
  const { state, pid, shipping, steel } = visitor;
  const { taken } = loadOf(state, pid, list.id);
  const leftOf = leftFinder(visitor);
  for (const key of contentReader(steel)(list.id).keys()) {
    let surplus = sum(shipping.plans, ({ pieces }) => pieces.get(key)) - Math.max(0, leftOf(key));
    for (const plan of surplus > 0.0005 ? shipping.plans : []) {
      const n = take(plan, key, surplus);
      surplus -= n;
      if (n) taken.push({ plan: plan.id, key, n });
    }
  }
}

/** `a=create`: takes the pieces from their plans, and the products from the stock. */
export async function createPackage(c: Context<Env>) {
  const visitor = visitTo(c, 'pack');
  const { state, shipping, steel, note } = visitor;
  const { units, std, eta, plan } = await c.req.json<Package>();
  if (!eta) refuse('p5.ship.err.eta');
  if (!units.length && !std.length) refuse('p5.ship.err.empty');
  const from = plan ? [planBy(shipping, plan) ?? outdated()] : shipping.plans;

  const wanted = new Map<string, number>();
  for (const { key, n } of units) wanted.set(key, (wanted.get(key) ?? 0) + n);
  const leftOf = leftFinder(visitor);
  for (const [key, n] of wanted) {
    if (
      !(n > 0) ||
      Math.min(
        leftOf(key),
        sum(from, ({ pieces }) => pieces.get(key)),
      ) <
        n - 0.0005
    )
      outdated();
  }
  const products = new Map(stockProducts(state).map(({ product }) => [product.id, product]));
  for (const { product_id, n } of std) {
    if (!(n > 0) || (products.get(product_id)?.stock ?? 0) < n - 0.001) outdated();
  }

  const load: Load = { ...newLoad(), eta };
  const { units: parts } = describer(visitor);
  const id = newListId(visitor);
  steel.packlist_items[id] = [...wanted].flatMap(([key, n]) => {
    let left = n;
    for (const each of from) {
      const taken = take(each, key, left);
      left -= taken;
      if (taken) load.taken.push({ plan: each.id, key, n: taken });
    }
    const back = shipping.back.get(key);
    shipping.back.delete(key);
    if (back) load.back.set(key, { ...back, n: Math.min(back.n, n) });
    if (back && back.n > n) shipping.back.set(key, { ...back, n: back.n - n });
    const part = parts.get(key);
    return part ? itemsOf(part, n) : [];
  });
  // Whatever panel it was packed from: what comes from one truck goes on it.
  const trucks = new Set(load.taken.map(each => each.plan));
  const [truck = Number(plan)] = trucks;
  if (truck && trucks.size < 2) load.plan_no = nameOf({ id: truck });
  for (const { product_id, n } of std) {
    const product = products.get(product_id);
    if (product) product.stock = Math.max(0, product.stock - n);
    load.std.push({ product_id, n });
  }
  const no = nextNumber(steel.packlists.filter(isShipment));
  steel.packlists.push({ id, no, kind: 'sevkiyat', name: null, ship_date: null, status: 'hazirlik' });
  shipping.loads.set(id, load);
  const counts = { parts: wanted.size, n: sum([...wanted.values()], n => n), std: sum(std, ({ n }) => n) };
  note('pack', line.created(no, { plan: load.plan_no, ...counts, eta }));
  return boardOf(visitor);
}

const idIn = async (c: Context<Env>) => (await c.req.json<{ id: string }>()).id;

/** The site gets ready for what is on its way, and no longer for what has arrived or doesn't come. */
export function tellSite(visitor: Visitor, list: PackList) {
  const { state, user, pid } = visitor;
  const of = `package ${pid} ${list.id}`;
  takeBack(state, of);
  if (stateOf(list) !== 'way') return;
  tell(state, {
    of,
    by: user.name,
    posts: ['site'],
    type: 'other',
    title: ['Sevkiyat yolda', 'Lieferung unterwegs', 'Delivery on its way'],
    body: list.no ?? '',
    pid,
    route: `/sevkiyat.php?pid=${pid}&tab=sent`,
  });
}

/** What a non-conformance holds back doesn't leave, whichever way its list is sent. */
export function checkHeld(visitor: Visitor, content: Map<string, number>) {
  const { state, pid, user } = visitor;
  const held = [...content.keys()].filter(key => {
    const [kind, id = ''] = key.split(':');
    return isHeld(state, pid, kind as Kind, id);
  });
  if (!held.length) return;
  const { describe } = describer(visitor);
  refuse(`${held.map(key => describe(key).label).join(', ')}: ${textIn(user.lang, 'p5.ship.err.held')}`);
}

/** `a=send` */
export async function sendPackage(c: Context<Env>) {
  const visitor = visitTo(c, 'pack');
  const { state, pid, steel, note } = visitor;
  const list = packageIn(visitor, await idIn(c), 'prep');
  checkHeld(visitor, contentReader(steel)(list.id));
  Object.assign(list, { status: 'sevk', ship_date: today() });
  const load = loadOf(state, pid, list.id);
  load.eta ??= workday(today(), 1);
  note('send', line.sent(list.no ?? '', load.eta));
  tellSite(visitor, list);
  return boardOf(visitor);
}

/** `a=unsend` */
export async function unsendPackage(c: Context<Env>) {
  const visitor = visitTo(c, 'pack');
  const list = packageIn(visitor, await idIn(c), 'way');
  Object.assign(list, { status: 'hazirlik', ship_date: null });
  tellSite(visitor, list);
  visitor.note('send', line.unsent(list.no ?? ''));
  return boardOf(visitor);
}

/** Pieces leave a package and wait for another truck. What had been missing from an earlier one still is. */
function comeBack({ state, pid, shipping }: Visitor, { id, no }: PackList, key: string, n: number) {
  const before = loadOf(state, pid, id).back.get(key);
  waitAgain(shipping, key, before?.reason === 'short' ? before : { reason: 'out', no: no ?? '', n });
}

/** Removes a packing list. Its pieces are planned again as they were, or come back to the yard. */
export function dissolve(visitor: Visitor, list: PackList, isPlanned: boolean) {
  const { state, pid, shipping, steel } = visitor;
  const { taken, back, std } = loadOf(state, pid, list.id);
  for (const [key, n] of contentReader(steel)(list.id)) {
    let left = n;
    const waited = back.get(key);
    if (!isPlanned) comeBack(visitor, list, key, n);
    else if (waited) waitAgain(shipping, key, waited);
    for (const from of isPlanned ? taken.filter(each => each.key === key) : []) {
      const plan = planBy(shipping, from.plan) ?? planBy(shipping, POOL);
      if (plan) put(plan, key, Math.min(left, from.n));
      left -= Math.min(left, from.n);
    }
  }
  for (const { product_id, n } of std) {
    const stored = stockProducts(state).find(({ product }) => product.id === product_id);
    if (stored) stored.product.stock += n;
  }
  settleFaults(visitor, list.id, 'Paket silindi');
  tellSite(visitor, { ...list, status: 'hazirlik' });
  steel.packlists = steel.packlists.filter(each => each !== list);
  delete steel.packlist_items[list.id];
  shipping.loads.delete(list.id);
}

/** `a=delete` */
export async function deletePackage(c: Context<Env>) {
  const visitor = visitTo(c, 'pack');
  const list = packageIn(visitor, await idIn(c), 'prep');
  dissolve(visitor, list, true);
  visitor.note('pack', line.deleted(list.no ?? ''));
  return boardOf(visitor);
}

/** `a=cancel` */
export async function cancelPackage(c: Context<Env>) {
  const visitor = visitTo(c, 'pack');
  const list = packageIn(visitor, await idIn(c), 'way', 'done');
  dissolve(visitor, list, false);
  visitor.note('cancel', line.cancelled(list.no ?? ''));
  return boardOf(visitor);
}

/** `a=unpack`: one part leaves the package, wherever that is. */
export async function unpackPart(c: Context<Env>) {
  const visitor = visitTo(c, 'pack');
  const { state, pid, steel, note } = visitor;
  const { id, key } = await c.req.json<{ id: string; key: string }>();
  const list = packageIn(visitor, id, 'prep', 'way', 'done');
  const n = contentReader(steel)(list.id).get(key) ?? outdated();
  changeItems(steel, list.id, key, item => Object.assign(item, { qty: 0 }));
  const load = loadOf(state, pid, list.id);
  load.missing.delete(key);
  load.taken = load.taken.filter(each => each.key !== key);
  settleFaults(visitor, list.id, 'Paketten çıkarıldı', key);
  comeBack(visitor, list, key, n);
  const kind = stateOf(list) === 'prep' ? 'pack' : 'cancel';
  note(kind, line.unpacked(list.no ?? '', describer(visitor).describe(key).label, n));
  return boardOf(visitor);
}
