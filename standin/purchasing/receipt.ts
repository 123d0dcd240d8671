import type { Context } from 'hono';
import type { IncomingLine, IncomingList, IncomingOrder } from '@/features/purchasing/receipt/records';
import { stamp, today } from '../days';
import { type Actions, type Env, refuse } from '../protocol';
import type { Account, State } from '../state';
import { store } from '../store';
import { sum } from '../sum';
import { roleOf } from '../users/roles';
import { figure } from '../words';
import { allPurchases, deliveredOf, grouped, note } from './purchases';
import { totalOf } from './quotes';
import type { Purchase } from './records';
import { guessType, purchaseTypes } from './register';
import { mayBuy, mayCheck, readsReceipt, receives, scopeOf, visit, visitToChange } from './rights';
import { typeIn } from './shown';
import { askNoMore, tellAsker, tellShort } from './told';

type LogEntry = { text: string; at: string } & Pick<Purchase, 'pid' | 'sid'>;

/** The newest first. The app knows the beginnings "Eksik geldi: " and "İade edildi: ". */
const receiptLog = store((state): LogEntry[] =>
  allPurchases(state)
    .flatMap(({ title, pid, sid, short_closed, deliveries }) =>
      deliveries.map(({ delivered_on, received_by }) => {
        const text = `${short_closed ? 'Eksik geldi: ' : ''}${title} · ${received_by}`;
        return { text, at: `${delivered_on} 10:25`, pid, sid };
      }),
    )
    .sort((a, b) => (a.at < b.at ? 1 : -1)),
);

function log(state: State, { title, pid, sid }: Purchase, by: string, prefix = '') {
  receiptLog(state).unshift({ text: `${prefix}${title} · ${by}`, at: stamp(), pid, sid });
}

const isSteel = (row: Purchase) => (row.ptype || guessType({ ...row, service: !!row.service })) === 'steel';

function lineOf(state: State, user: Account, row: Purchase): IncomingLine {
  const { st, title, qty, unit, kg, service, rent, rent_from, rent_to, returned_on, short_closed, ord } = row;
  const got = deliveredOf(row);
  const isOpen = st === 'ord';
  const type = purchaseTypes(state).find(({ code }) => code === row.ptype);
  const proof = row.deliveries.findLast(({ cert, certs }) => cert || certs.length);
  return {
    id: row.id,
    no: row.no,
    title,
    by: row.by,
    qty,
    unit,
    kg,
    service,
    rent,
    rent_from,
    rent_to,
    returned_on,
    short_closed,
    spec: row.desc,
    ptype_name: type && typeIn(user.lang, type),
    got: row.deliveries.length ? got : null,
    status: isOpen ? 'ordered' : 'delivered',
    can: receives(user, row),
    cert_need: isSteel(row),
    cert: !!proof,
    partial: isOpen && got > 0,
    eta: ord?.eta,
    dlv: proof && {
      id: proof.id,
      files: proof.certs,
      heat: proof.heat_no,
      checked_at: proof.cert_checked_at,
      checked_by: proof.cert_checked_by,
    },
  };
}

/** Of these nobody knows the single pieces. */
const MEASURES = ['kg', 'm', 'm²', 'litre'];

/** Requests with the same order number and the same place to go came from one order. */
function orderOf(state: State, user: Account, key: string, rows: Purchase[]): IncomingOrder {
  const lines = rows.map(row => lineOf(state, user, row));
  const [{ ord, dest, dest_text } = {} as Purchase] = rows;
  const last = rows.map(({ recv }) => recv).findLast(recv => recv);
  const isHere = lines.every(({ status }) => status === 'delivered');
  const weighed = lines.filter(({ kg }) => kg);
  const pieces = weighed
    .filter(({ unit }) => !MEASURES.includes(unit ?? ''))
    .map(({ title: name, kg, qty }) => ({ name, kg: (kg ?? 0) / (qty || 1) }));
  return {
    key,
    no: ord?.no,
    st: !isHere ? 'siparis' : lines.some(({ rent, returned_on }) => rent && !returned_on) ? 'kira' : 'teslim',
    service: lines.every(({ service }) => service),
    short: isHere && lines.some(({ short_closed }) => short_closed),
    nocert: isHere && lines.some(({ cert_need, cert }) => cert_need && !cert),
    partial: lines.some(({ partial }) => partial),
    eta: ord?.eta,
    supplier: ord?.supplier,
    got: last,
    dest,
    dest_text,
    kg: weighed.length ? sum(weighed, ({ kg }) => kg) : null,
    max: pieces.sort((a, b) => b.kg - a.kg)[0] ?? null,
    lines,
  };
}

function list(c: Context<Env>): IncomingList {
  const { state, user, pid, sid, rows } = scopeOf(c, 'purchase', 'recv');
  if (!readsReceipt(user)) refuse('p5.err.perm', 403);
  const dueOn = ({ ord }: Purchase) => ord?.eta || '9999';
  const ordered = rows
    .filter(({ ord, st }) => ord && ['ord', 'recv'].includes(st))
    .sort((a, b) => dueOn(a).localeCompare(dueOn(b)));
  const orders = grouped(ordered, ({ id, ord, dest }) => [ord?.no || id, dest].join('|'));
  const role = roleOf(user);
  return {
    area: role === 'fabrication_lead' ? 'shop' : role === 'site_manager' ? 'site' : 'both',
    can_write: mayBuy(user, 'recv'),
    can_cert: mayCheck(user),
    today: today(),
    orders: [...orders].map(([key, ofOrder]) => orderOf(state, user, key, ofOrder)),
    log: receiptLog(state)
      .filter(entry => (sid ? entry.sid === sid : !entry.sid && (!pid || entry.pid === pid)))
      .slice(0, 50)
      .map(({ text, at }) => ({ text, at })),
  };
}

type ReceivedLine = { id: number; qty: number | ''; cert: boolean; heat: string; certs: string[] };
type Receipt = { lines: ReceivedLine[]; date: string; note_no: string; note: string; photos: string[] };

/** An empty quantity means that nothing came; of what nobody counts, that all is done. */
async function receive(c: Context<Env>) {
  const { lines, date, note_no, note: remark, photos } = await c.req.json<Receipt>();
  if (date > today()) refuse('p5.buy.err.future');
  const came = lines
    .map(line => ({ ...line, ...visitToChange(c, line, 'recv') }))
    .filter(({ qty, row }) => Number(qty) > 0 || (qty === '' && (row.service || row.qty === null)));
  if (!came.length) refuse('p5.buy.err.nolines');
  for (const { row, qty } of came) {
    const left = (row.qty ?? Number.POSITIVE_INFINITY) - deliveredOf(row);
    if (Number(qty) > left + 0.0005) refuse('p5.buy.err.state', 409);
  }
  for (const { state, user, row, qty, cert, heat, certs } of came) {
    const delivery = { id: 10 * row.id + row.deliveries.length, delivered_on: date, received_by: user.name };
    const papers = { note_no, note: remark, photos, cert, certs, heat_no: heat, cert31: isSteel(row) };
    row.deliveries.push({ ...delivery, ...papers, qty: qty === '' ? null : qty });
    const isAll = row.qty === null || deliveredOf(row) >= row.qty - 0.0005;
    if (isAll) Object.assign(row, { st: 'recv', recv: { date, by: user.name } });
    const much = (pieces: string) => {
      const unit = row.unit === 'adet' ? pieces : (row.unit ?? '');
      return qty === '' ? '' : `: ${figure(user.lang, qty, qty % 1 ? 2 : 0)} ${unit}`;
    };
    note(row, user.name, `Teslim alındı${much('adet')}`, `Angenommen${much('Stk.')}`, `Received${much('pcs')}`);
    log(state, row, user.name, isAll ? '' : 'Eksik geldi: ');
    const change = { state, user, row };
    askNoMore(change);
    if (isAll) tellAsker(change, 'Talebiniz geldi', 'Ihre Anforderung ist da', 'Your request has arrived');
    else tellShort(change);
  }
  const isShort = came.length < lines.length || came.some(({ row }) => row.st === 'ord');
  return { ok: true, result: { short: isShort, nocert: came.some(({ row, cert }) => isSteel(row) && !cert) } };
}

/** `/api/buy.php`: what comes, its certificates, and what goes back. */
export const receipt: Actions = {
  list,
  receive,
  async cert_check(c) {
    const { delivery, on, ...body } = await c.req.json<{ id: number; seen?: number; delivery: number; on: number }>();
    const { user, row } = visitToChange(c, body, 'cert');
    const found = row.deliveries.find(({ id }) => id === delivery) ?? refuse('p5.buy.err.state', 409);
    Object.assign(found, { cert_checked_at: on ? stamp() : null, cert_checked_by: on ? user.name : null });
    if (on) note(row, user.name, '3.1 belgesi kontrol edildi', 'Zeugnis 3.1 geprüft', '3.1 certificate checked');
    else note(row, user.name, '3.1 kontrolü geri alındı', 'Prüfung 3.1 zurückgenommen', '3.1 check taken back');
    return { ok: true };
  },
  /** A rental costs what it lasts. */
  async rent(c) {
    const { id, end, returned } = await c.req.json<{ id: number; end?: string; returned?: string }>();
    const { state, user, row } = visitToChange(c, { id }, 'rent');
    const day = returned || end || '';
    if (!day || day < (row.rent_from ?? '')) refuse('p5.buy.err.rentorder');
    if (returned && returned > today()) refuse('p5.buy.err.future');
    Object.assign(row, returned ? { returned_on: day } : { rent_to: day });
    // What goes back had come, though nobody has booked it.
    if (returned && row.st === 'ord')
      Object.assign(row, { st: 'recv', recv: { date: row.rent_from || day, by: user.name } });
    const picked = row.quotes.find(({ id }) => id === row.pick);
    if (picked?.rent_unit) row.total = totalOf(row, picked);
    if (returned) note(row, user.name, 'İade edildi', 'Zurückgegeben', 'Returned');
    else note(row, user.name, 'Kira uzatıldı', 'Miete verlängert', 'Rental extended');
    if (returned) log(state, row, user.name, 'İade edildi: ');
    askNoMore({ state, user, row });
    return { ok: true };
  },
};

/** May the user open this file of a request? */
export function fileOf(c: Context<Env>) {
  const { row } = visit(c, c.req.query('id'));
  const id = c.req.query('f') ?? '';
  const own = [...row.files, ...row.deliveries.flatMap(({ photos, certs }) => [...photos, ...certs])];
  return own.includes(id) ? id : refuse('Dosya alınamadı — tekrar deneyin.', 404);
}
