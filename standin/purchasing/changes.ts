import type { PurchaseAction, PurchaseDest } from '@/features/purchasing/records';
import { today } from '../days';
import { type Actions, refuse } from '../protocol';
import { textIn } from '../texts/serverTexts';
import type { Words } from '../words';
import { approvalBy, FOUR_EYES } from './approval';
import { allPurchases, deliveredOf, isToOrder, note } from './purchases';
import { quote_add, quote_multi } from './quoteChanges';
import { amount, quoteIn, supplierFor, totalOf } from './quotes';
import type { Purchase } from './records';
import { actionsOf, isOwn, needRight, scopeOf, type Visit, visitToChange } from './rights';
import { askNoMore, tellApproved, tellAsker, tellDeciders, tellOrdered } from './told';

/** Changes a request, if the user may, and if it still is what he has seen. */
const change =
  <Body>(action: PurchaseAction, does: (visit: Visit, body: Body) => unknown): Actions[string] =>
  async c => {
    const body = await c.req.json();
    const visitor = visitToChange(c, { id: body.id, seen: body.seen ?? 0 }, action);
    const reply = does(visitor, body) as object | undefined;
    askNoMore(visitor);
    return { ok: true, ...reply };
  };

/** Takes a request to its next state. */
const moves = (action: PurchaseAction, facts: () => Partial<Purchase>, ...words: Words) =>
  change(action, ({ user, row }) => {
    Object.assign(row, facts());
    note(row, user.name, ...words);
  });

const reasonIn = ({ reason }: { reason?: string }) => reason?.trim() || refuse('p5.buy.err.why');

const UNDECIDED = { pick: undefined, approved_at: undefined, own_yes: undefined, via: undefined };

type Rejection = { reason?: string };

function rejectRow(visit: Visit, reason: string) {
  const { user, row } = visit;
  Object.assign(row, { st: 'rej', reject: reason });
  note(row, user.name, `Reddedildi: ${reason}`, `Abgelehnt: ${reason}`, `Rejected: ${reason}`);
  tellAsker(visit, 'Talebiniz reddedildi', 'Ihre Anforderung ist abgelehnt', 'Your request was rejected');
}

type OrderForm = {
  order_date: string;
  order_no: string;
  eta: string;
  ptype: string;
  dest: PurchaseDest;
  kg: string;
  note: string;
  supplier?: string;
  price: string;
  noappr: number;
  new_ok?: number;
};

/** The goods receipt tells orders apart by their number. Several requests to one supplier may share one. */
function checkNumber({ state, user, row }: Visit, no: string, supplier?: string | null) {
  const isTaken = allPurchases(state).some(
    ({ id, ord }) => !!no && id !== row.id && ord?.no === no && ord.supplier !== supplier,
  );
  if (isTaken) refuse(textIn(user.lang, 'p5.buy.err.ordno').replace('{n}', no));
}

function order(visit: Visit, form: OrderForm) {
  const { state, user, row } = visit;
  const day = form.order_date || today();
  if (!form.eta) refuse('p5.buy.err.eta');
  if (day > today()) refuse('p5.buy.err.future');
  const picked = row.quotes.find(({ id }) => id === row.pick);
  if (!picked && !form.noappr) refuse('p5.err.perm', 403);
  const kg = amount(user.lang, form.kg);
  const total = picked ? totalOf(row, picked) : amount(user.lang, form.price);
  const supplier = picked ? { name: picked.sup } : supplierFor(state, form);
  if ('ask' in supplier) return supplier;
  const { order_no: no, eta, ptype, dest } = form;
  checkNumber(visit, no, supplier.name);
  const late = day < today() ? 'late.noted' : null;
  Object.assign(row, { st: 'ord', ptype, dest, kg, total, extra: picked?.extra, extra_note: picked?.extra_note });
  row.ord = { no, supplier: supplier.name, date: day, eta, late };
  const more = [no, supplier.name, form.note].filter(Boolean).join(' · ');
  note(row, user.name, `Sipariş verildi: ${more}`, `Bestellt: ${more}`, `Ordered: ${more}`);
  tellOrdered(visit, eta);
}

type OrderCorrection = { ptype: string; order_no: string; why: string; eta?: string; price?: string };

/** `/api/buy.php`: the way of one request from its quotes to its order. */
export const changes: Actions = {
  quote_send: change('send', visit => {
    const { user, row } = visit;
    Object.assign(row, { ...UNDECIDED, st: 'quote', quoted_at: today() });
    note(row, user.name, 'Teklifler onaya gönderildi', 'Angebote zur Freigabe geschickt', 'Quotes sent for approval');
    tellDeciders(visit);
  }),
  quote_recall: moves(
    'recall',
    () => ({ ...UNDECIDED, st: 'req' }),
    'Teklifler geri alındı',
    'Angebote zurückgeholt',
    'Quotes recalled',
  ),
  unpick: change('unpick', visit => {
    const { user, row } = visit;
    Object.assign(row, { ...UNDECIDED, st: 'quote', quoted_at: today() });
    note(row, user.name, 'Onay geri alındı', 'Freigabe zurückgenommen', 'Approval taken back');
    tellDeciders(visit);
  }),
  withdraw: moves('withdraw', () => ({ st: 'can' }), 'Talep geri çekildi', 'Anforderung zurückgezogen', 'Withdrawn'),
  req_delete: change('del', ({ state, row }) => {
    const all = allPurchases(state);
    all.splice(all.indexOf(row), 1);
  }),
  quote_del: change<{ quote: number }>('quote', ({ user, row }, { quote }) => {
    const found = quoteIn(row, quote);
    row.quotes = row.quotes.filter(each => each !== found);
    note(
      row,
      user.name,
      `Teklif silindi: ${found.sup}`,
      `Angebot gelöscht: ${found.sup}`,
      `Quote deleted: ${found.sup}`,
    );
  }),
  /** A dear request of one's own needs the yes of a second person. */
  pick: change<{ quote: number }>('pick', (visit, { quote }) => {
    const { state, user, row } = visit;
    const { id, sup, price } = quoteIn(row, quote);
    if (isOwn(user, row) && price > FOUR_EYES) {
      row.own_yes = user.name;
      note(row, user.name, `İlk onay: ${sup}`, `Erste Freigabe: ${sup}`, `First approval: ${sup}`);
      tellDeciders(visit);
      return { fe: 1 };
    }
    Object.assign(row, { via: approvalBy(state, user, row)?.via, st: 'appr', pick: id, approved_at: today() });
    note(row, user.name, `Teklif onaylandı: ${sup}`, `Angebot freigegeben: ${sup}`, `Quote approved: ${sup}`);
    tellApproved(visit);
  }),
  order: change('order', order),
  order_edit: change<OrderCorrection>('edit', (visit, { ptype, order_no, why, eta, price }) => {
    const { user, row } = visit;
    if (row.st === 'ord' && !eta) refuse('p5.buy.err.eta');
    if (order_no !== row.ord?.no) checkNumber(visit, order_no, row.ord?.supplier);
    const total = row.rent ? null : amount(user.lang, price);
    const numbers = row.ord?.no && order_no !== row.ord.no && `${row.ord.no} → ${order_no || '—'}`;
    const before = row.ord?.eta;
    Object.assign(row, { ptype, total: total ?? row.total });
    row.ord = { ...row.ord, no: order_no, eta: eta ?? row.ord?.eta };
    if (row.st === 'ord' && eta && eta !== before) tellOrdered(visit, eta);
    const facts = [numbers, why.trim()].filter(Boolean).join(' · ');
    const more = facts && `: ${facts}`;
    note(row, user.name, `Sipariş düzeltildi${more}`, `Bestellung berichtigt${more}`, `Order corrected${more}`);
  }),
  /** What has come by now is all that comes, and by its price for a piece all that costs anything. */
  short_close: change<Rejection>('short', (visit, body) => {
    const { user, row } = visit;
    const reason = reasonIn(body);
    const qty = deliveredOf(row);
    const last = qty > 0 ? row.deliveries.at(-1) : undefined;
    const picked = row.quotes.find(({ id }) => id === row.pick);
    // Unless somebody has entered what it costs.
    if (last && picked?.unit_price && row.total === totalOf(row, picked)) row.total = totalOf({ ...row, qty }, picked);
    Object.assign(row, { short_closed: reason, st: last ? 'recv' : 'can' });
    if (last) row.recv = { date: last.delivered_on, by: last.received_by };
    note(
      row,
      user.name,
      `Eksik kapatıldı: ${reason}`,
      `Mit Fehlmenge abgeschlossen: ${reason}`,
      `Closed short: ${reason}`,
    );
    tellAsker(
      visit,
      'Talebinizin kalanı gelmeyecek',
      'Von Ihrer Anforderung kommt nichts mehr',
      'Nothing more of your request will come',
    );
  }),
  reject: change<Rejection>('reject', (visit, body) => rejectRow(visit, reasonIn(body))),
  async reject_many(c) {
    const { state, user, rows } = scopeOf(c);
    needRight(user, 'pm');
    const { ids, ...body } = await c.req.json<{ ids: number[]; reason?: string }>();
    const reason = reasonIn(body);
    if (ids.length > 300) refuse('p5.err.save');
    const found = rows.filter(row => ids.includes(row.id) && isToOrder(row) && actionsOf(state, user, row).reject);
    for (const row of found) {
      rejectRow({ state, user, row }, reason);
      askNoMore({ state, user, row });
    }
    return { done: found.length, skipped: ids.length - found.length };
  },
  quote_add,
  quote_multi,
};
