import type { Context } from 'hono';
import type {
  DeliveryNoteBody,
  PackListState,
  PackReceiptBody,
  ShippingModulesReply,
} from '@/features/shipping/records';
import type { PackList, PackListItem } from '@/steel/records';
import { stamp } from '../days';
import { type Actions, type Env, projectId, refuse } from '../protocol';
import { steelOf } from '../steel/request';
import { rightsOf } from '../steel/rights';
import { nextId } from '../store';
import { changeItems, contentReader, isShipment } from './content';
import { describer } from './describe';
import { line, pieces } from './lines';
import { loadingListOf } from './loadingListLink';
import { reportFault } from './missing';
import { checkHeld, dissolve, newListId, takeOffPlans, tellSite } from './packageChanges';
import { stateOf } from './packages';
import { forgetReceipt } from './receipt';
import { loadOf, shipments } from './shipments';
import { visitTo } from './visit';

/** The statuses of a list of each kind, from first to last. */
const STATES: Record<string, string[]> = {
  sevkiyat: ['hazirlik', 'yuklendi', 'sevk', 'teslim'],
  kaplama: ['hazirlik', 'gonderildi', 'kaplandi', 'geldi'],
};

type PackDraft = { packlist: PackList; items: Pick<PackListItem, 'position_id' | 'qty' | 'note'>[] };

/** `/api.php`: the lists themselves. */
export const packlistActions: Actions = {
  async steel_save_packlist(c) {
    const visitor = visitTo(c, 'pack');
    const { steel } = visitor;
    const { packlist, items } = await c.req.json<PackDraft>();
    if (!packlist.no?.trim()) refuse('Paket no boş olamaz');
    const known = steel.packlists.find(({ id }) => id === packlist.id);
    if (packlist.id && !known) refuse('Bulunamadı.', 404);
    const isLeaving = packlist.status === 'sevk' && (!known || stateOf(known) === 'prep');
    if (isLeaving) checkHeld(visitor, contentReader({ ...steel, packlist_items: { new: items } })('new'));
    const id = known?.id ?? newListId(visitor);
    if (known?.received_at && packlist.status !== known.status) forgetReceipt(visitor, known);
    const before = known?.status;
    const list = Object.assign(known ?? {}, packlist, { id });
    // Without a receipt from site, whoever says that it is there has received it.
    if (stateOf(list) === 'done' && !list.received_at) {
      Object.assign(list, { received_at: stamp(), received_by: visitor.user.name });
      loadOf(visitor.state, visitor.pid, id).before = before;
    }
    if (!known) steel.packlists.push(list);
    const marks = new Map(steel.packlist_items[id]?.map(({ position_id, recv_status }) => [position_id, recv_status]));
    steel.packlist_items[id] = items.map(item => ({ ...item, recv_status: marks.get(item.position_id) ?? '' }));
    if (isShipment(list)) takeOffPlans(visitor, list);
    if (list.status !== before) tellSite(visitor, list);
    return { ok: true, id };
  },
  async steel_delete_packlist(c) {
    const visitor = visitTo(c, 'pack');
    const { id } = await c.req.json<{ id: string }>();
    const list = visitor.steel.packlists.find(each => each.id === id) ?? refuse('Bulunamadı.', 404);
    // What has left is planned anew, as after a cancelled package.
    const isHere = stateOf(list) === 'prep';
    dissolve(visitor, list, isHere);
    if (!isShipment(list)) return { ok: true };
    if (isHere) visitor.note('pack', line.deleted(list.no ?? ''));
    else visitor.note('cancel', line.cancelled(list.no ?? ''));
    return { ok: true };
  },
};

/** What the lists' own records lack. Everybody on the project may ask: much of the app wants to know his rights. */
function statesOf(c: Context<Env>): ShippingModulesReply {
  const { state, user } = c.var;
  const pid = projectId(c);
  const { edit = false, pack = false, receive = false } = rightsOf(state, user, pid);
  const can = { pack, receive, any: edit };
  if (!pid) return { can, packlists: [], notes: [] };
  const steel = steelOf(c);
  const contentOf = contentReader(steel);
  const { describe } = describer({ state, pid, steel });
  return {
    can,
    ...(edit && { statuses: STATES }),
    packlists: steel.packlists.map((list): PackListState => {
      const { loaded, photos, entered_at } = loadOf(state, pid, list.id);
      return {
        id: list.id,
        no: list.no,
        name: list.name,
        units: [...contentOf(list.id)].map(([key, n]) => {
          const { label, name, kgu } = describe(key);
          return { key, label, name, kg: kgu * n, loaded: loaded.has(key) };
        }),
        lade: isShipment(list) ? loadingListOf(pid, list.id) : '',
        received_at: list.received_at,
        received_entered_at: entered_at ?? list.received_at,
        photos: photos.map(photo => pathOf(pid, photo)),
        delivery_note_no: list.delivery_note_no,
      };
    }),
    notes: shipments(state, pid).notes,
  };
}

/** Of an uploaded photo: "up-12". */
const pathOf = (pid: number, photo: string) =>
  `/api/app_modules.php?a=img&pid=${pid}&t=${photo.replace('-', '&id=')}&size=thumb`;

const listIn = (c: Context<Env>, id: string) =>
  steelOf(c).packlists.find(list => list.id === id) ?? refuse('Bulunamadı.', 404);

/** `/api/app_modules.php`: how the lists travel. */
export const packlistModules: Actions = {
  shipping: statesOf,
  async pack_load(c) {
    const { state, pid, steel } = visitTo(c, 'pack');
    const { id, key, on } = await c.req.json<{ id: string; key: string; on: 0 | 1 }>();
    const list = listIn(c, id);
    if (!/^(hazirlik|yuklendi)$/.test(list.status ?? '')) refuse('Geçersiz durum.');
    const { loaded } = loadOf(state, pid, id);
    if (on) loaded.add(key);
    else loaded.delete(key);
    const isFull = [...contentReader(steel)(id).keys()].every(each => loaded.has(each));
    list.status = isFull ? 'yuklendi' : 'hazirlik';
    return statesOf(c);
  },
  async ship_status(c) {
    const visitor = visitTo(c, 'pack', 'recv');
    const { user, can } = visitor;
    const { id, status } = await c.req.json<{ id: string; status: string }>();
    const list = listIn(c, id);
    // A phone that never heard the answer asks again.
    if (status === list.status) return statesOf(c);
    const chain = STATES[list.kind || 'sevkiyat'] ?? [];
    const isLast = status === chain.at(-1);
    const isNext = chain.indexOf(status) === chain.indexOf(list.status ?? '') + 1;
    // A shipment arrives by its receipt alone.
    if (!chain.includes(status) || (isShipment(list) && isLast)) refuse('Geçersiz durum.');
    const may = rightsOf(c.var.state, user, projectId(c)).edit || (isLast ? can.recv : can.pack && isNext);
    if (!may) refuse('Bu işlem için yetkiniz yok.', 403);
    if (status === 'sevk' && stateOf(list) === 'prep') checkHeld(visitor, contentReader(visitor.steel)(id));
    list.status = status;
    if (status === 'sevk' || status === 'gonderildi') list.ship_date ||= stamp().slice(0, 10);
    tellSite(visitor, list);
    if (list.received_at) forgetReceipt(visitor, list);
    return statesOf(c);
  },
  async ship_receive(c) {
    const visitor = visitTo(c, 'recv');
    const { state, pid, steel, user, note } = visitor;
    const body = await c.req.json<PackReceiptBody>();
    const { id, items, received_at, delivery_note_no, photos = [] } = body;
    const list = listIn(c, id);
    const content = contentReader(steel)(id);
    const result = { ok_units: content.size - items.length, defects: items.length };
    // A phone that never heard the answer sends its receipt again.
    const isRepeated = list.status === 'teslim' && list.received_by === user.name && list.received_at === received_at;
    if (isRepeated) return { ...statesOf(c), result };
    if (!isShipment(list)) refuse('Geçersiz durum.');
    if (list.status === 'teslim') refuse('Şantiyede teslim alındı', 409);

    const wasSent = list.status === 'sevk';
    const load = loadOf(state, pid, id);
    load.missing = new Map();
    Object.assign(load, { photos, entered_at: stamp(), before: list.status });
    Object.assign(list, {
      status: 'teslim',
      received_at,
      received_by: user.name,
      delivery_note_no,
      receipt_note: body.note,
    });
    tellSite(visitor, list);
    for (const item of steel.packlist_items[id] ?? []) item.recv_status = 'ok';
    for (const { key, status, qty, note: what } of items) {
      const n = Math.min(content.get(key) ?? 0, qty ?? Infinity);
      changeItems(steel, id, key, item => Object.assign(item, { recv_status: status }));
      const isMissing = status === 'missing';
      if (isMissing) load.missing.set(key, n);
      reportFault(visitor, {
        load: id,
        key,
        qty: n,
        category: isMissing ? 'missing' : 'damage',
        body: what || `${list.no}`,
      });
    }
    const { describe } = describer(visitor);
    const lost = [...load.missing].map(([key, n]) => pieces(describe(key).label, n));
    note('recv', line.received(list.no ?? '', user.name, lost, wasSent));
    return { ...statesOf(c), result };
  },
  async ship_note(c) {
    const { pid, user, shipping } = visitTo(c, 'recv');
    const { photos = [], ...body } = await c.req.json<DeliveryNoteBody>();
    if (!body.note_no && !photos.length) refuse('İrsaliye no yazın ya da irsaliye fotoğrafı ekleyin.');
    if (shipping.notes.some(({ client_key }) => client_key && client_key === body.client_key)) return statesOf(c);
    const id = nextId(shipping.notes);
    const entered = { entered_at: stamp(), by: user.name, photos: photos.map(photo => pathOf(pid, photo)) };
    shipping.notes.unshift({ ...body, id, ...entered });
    return statesOf(c);
  },
};
