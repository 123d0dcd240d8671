import type { Place, StockRequest } from '@/features/serial/base/records';
import { stamp } from '../days';
import { notify, takeBack } from '../notifications/notifications';
import { filesOf } from '../projects/office';
import { refuse } from '../protocol';
import type { Account, State } from '../state';
import { nextId } from '../store';
import { textIn } from '../texts/serverTexts';
import { say, type Words } from '../words';
import type { Request, Series } from './records';
import { allSeries, standingOf } from './series';

type Actor = { state: State; user: Account; series: Series };

const rounded = (amount: number) => Math.round(amount * 100) / 100;

const noticeOf = ({ id }: Request) => `stock request ${id}`;

const outdated = ({ user }: Actor) => refuse(textIn(user.lang, 'p5.ser.err.state'), 409);

/** The one that a body names, in one of these states. Other sites' requests are the workshop's business alone. */
function requestIn(actor: Actor, rid: unknown, ...states: Request['st'][]) {
  const { user, series } = actor;
  const found = series.requests.find(({ id }) => id === Number(rid)) ?? refuse('Bu kayıt artık yok.', 404);
  const isOwn = found.by_id === user.id || user.projects.includes(found.pid);
  if (!isOwn && standingOf(user, series) === 'pub') refuse('Bu işlem için yetkiniz yok.', 403);
  return !states.length || states.includes(found.st) ? found : outdated(actor);
}

/** A step of a request, told to whoever asked for it. */
function step({ state, user, series }: Actor, request: Request, words: Words) {
  request.hist.push({ words, by: user.name, at: stamp() });
  const asker = state.users.find(({ id }) => id === request.by_id && id !== user.id);
  const route = `/standart_talepler.php?pid=${request.pid}&r=${request.id}`;
  const link = request.pid ? { pid: request.pid, route } : { route: `/seri_uretim.php?id=${series.id}` };
  if (asker) notify(state, [asker], { type: 'purchase', title: words, body: request.no, ...link });
}

export type NewRequest = {
  lines: { product_id: number; qty: number }[];
  need: string;
  place_id: number;
  place_name: string;
  place_address: string;
  note: string;
};

/** The building sites of these projects, as places to deliver to. */
export const sitesOf = (state: State, pids: number[]): (Place & { address: string })[] =>
  filesOf(state)
    .filter(({ entry, location }) => location && !entry.completed && pids.includes(entry.id))
    .map(({ entry, location }) => ({
      id: entry.id,
      name: `${entry.number} ${entry.name}`.trim(),
      address: location ?? '',
    }));

export function createRequest(actor: Actor, form: NewRequest, pid = 0): Request {
  const { state, user, series } = actor;
  const text = (key: string) => textIn(user.lang, `p5.ser.err.${key}`);
  if (series.status === 'closed') refuse(text('closed'), 409);
  const lines = form.lines.filter(
    ({ product_id, qty }) => qty > 0 && series.products.some(({ id }) => id === product_id),
  );
  if (!lines.length) refuse(text('lines'));
  if (!form.need) refuse(text('need'));
  const place = sitesOf(state, user.projects).find(({ id }) => id === form.place_id);
  const name = place?.name ?? form.place_name.trim();
  if (!name) refuse(text('place'));
  const id = nextId(allSeries(state).flatMap(each => each.requests));
  const request: Request = {
    id,
    no: `LA-${String(id).padStart(3, '0')}`,
    pid: pid || place?.id || 0,
    by_id: user.id,
    by: user.name,
    st: 'yeni',
    need: form.need,
    place: name,
    place_address: place?.address ?? form.place_address.trim(),
    note: form.note.trim(),
    lines: lines.map(line => ({ ...line, got: null })),
    cm: [],
    hist: [],
  };
  series.requests.unshift(request);
  step(actor, request, ['Talep açıldı', 'Angefordert', 'Requested']);
  const shop = state.users.filter(each => each.id !== user.id && standingOf(each, series) === 'shop');
  const title = ['Stoktan yeni talep', 'Neue Lageranforderung', 'New stock request'] as const;
  notify(state, shop, {
    type: 'purchase',
    title,
    body: request.no,
    route: `/seri_uretim.php?id=${series.id}&v=req&r=${id}`,
    of: noticeOf(request),
  });
  return request;
}

export function planRequest(actor: Actor, { rid, date }: { rid: number; date: string }) {
  const request = requestIn(actor, rid, 'yeni', 'plan');
  if (!date) refuse(textIn(actor.user.lang, 'p5.ser.err.plandate'));
  Object.assign(request, { st: 'plan', plan: date });
  step(actor, request, ['Hazır olma günü planlandı', 'Termin geplant', 'Ready day planned']);
  return {};
}

/** Packs it: from here on the goods are no longer on stock. */
export function shipRequest(actor: Actor, { rid, eta }: { rid: number; eta: string }) {
  const { state, user, series } = actor;
  const request = requestIn(actor, rid, 'yeni', 'plan');
  if (!eta) refuse(textIn(user.lang, 'p5.ship.err.eta'));
  const taken = request.lines.map(({ product_id, qty }) => {
    return { product: series.products.find(({ id }) => id === product_id), qty };
  });
  if (taken.some(({ product, qty }) => (product?.stock ?? 0) < qty - 0.001)) {
    refuse(textIn(user.lang, 'p5.ser.err.stock'), 409);
  }
  for (const { product, qty } of taken) if (product) product.stock = Math.max(0, rounded(product.stock - qty));
  const packages = allSeries(state).flatMap(each => each.requests.map(({ pk }) => Number(pk?.slice(3) ?? 0)));
  const pk = `LP-${String(Math.max(0, ...packages) + 1).padStart(3, '0')}`;
  Object.assign(request, { st: 'hazir', eta, pk });
  takeBack(state, noticeOf(request));
  step(actor, request, ['Paketlendi', 'Verpackt', 'Packed']);
  return { pk };
}

export function sendRequest(actor: Actor, { rid }: { rid: number }) {
  const request = requestIn(actor, rid, 'hazir');
  request.st = 'yolda';
  step(actor, request, ['Yola çıktı', 'Unterwegs', 'On its way']);
  return {};
}

/** What was packed for it comes back. */
export function cancelRequest(actor: Actor, { rid }: { rid: number }) {
  const request = requestIn(actor, rid, 'hazir');
  for (const { product_id, qty } of request.lines) {
    const product = actor.series.products.find(({ id }) => id === product_id);
    if (product) product.stock = rounded(product.stock + qty);
  }
  request.st = 'iptal';
  step(actor, request, ['İptal edildi', 'Storniert', 'Cancelled']);
  return {};
}

export function receiveRequest(actor: Actor, { rid, got }: { rid: number; got: Record<string, number> }) {
  const request = requestIn(actor, rid, 'yolda');
  for (const line of request.lines) line.got = got[line.product_id] ?? line.qty;
  request.st = 'teslim';
  step(actor, request, ['Teslim alındı', 'Angenommen', 'Received']);
  return {};
}

export function commentOn(actor: Actor, { rid, text }: { rid: number; text: string }) {
  if (!text.trim()) refuse('Zorunlu alan');
  const request = requestIn(actor, rid);
  request.cm.push({ by_name: actor.user.name, at: stamp(), text: text.trim() });
  return {};
}

export const isOpen = ({ st }: Request) => st !== 'teslim' && st !== 'iptal';

/** As phones get it. */
export function shown({ state, user, series }: Actor, { hist, pid, by_id: _, ...request }: Request): StockRequest {
  return {
    ...request,
    serial_id: series.id,
    pno: state.projects.find(({ id }) => id === pid)?.number,
    hist: hist.map(({ words, by, at }) => ({ text: `${say(user.lang, words)} · ${by}`, at })).reverse(),
  };
}
