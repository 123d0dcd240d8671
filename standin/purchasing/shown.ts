import type {
  PurchaseBoot,
  PurchaseDetailRecord,
  PurchaseRight,
  PurchaseRow,
  PurchaseType,
} from '@/features/purchasing/records';
import { daysBetween, today } from '../days';
import { certificateOf } from '../people/certRequests';
import { seriesWith } from '../serial/series';
import type { Account, State } from '../state';
import { textIn } from '../texts/serverTexts';
import { mayRead } from '../users/rights';
import { ROLE_CODES, roleOf } from '../users/roles';
import { date, say, speech } from '../words';
import { approvalBy, escalatesOn, FOUR_EYES, isEscalated, namedApprovers, waitDays } from './approval';
import { allPurchases, deliveredOf, isOverdue } from './purchases';
import type { Purchase } from './records';
import { COST_CATS, guessType, purchaseTypes, suppliers } from './register';
import { actionsOf, isOwn, mayAsk, mayBuy, readsReceipt, type scopeOf, seesAll, type Visit } from './rights';

/** A project or a series, as requests name it. */
export const placeOf = (state: State, { pid, sid }: Pick<Purchase, 'pid' | 'sid'>) =>
  sid ? seriesWith(state, sid) : state.projects.find(({ id }) => id === pid);

/** A request as a user sees it, with what depends on the day and on him. */
function shownRow(state: State, user: Account, row: Purchase): PurchaseRow {
  const { group, deliveries, log, own_yes, via, source_ref, ...facts } = row;
  const { st, need, at_late, ord, ptype, qty } = row;
  const late = (key?: string | null) => key && textIn(user.lang, key);
  const place = placeOf(state, row);
  const approval = approvalBy(state, user, row);
  const delivered = deliveredOf(row);
  const arrives = row.recv?.date ?? ord?.eta;
  // Whoever only checks the certificates of deliveries has nothing to do with their prices.
  const seesPrices = mayRead(user, 'purchasing') || isOwn(user, row);
  return {
    ...facts,
    ...(!seesPrices && { quotes: [], total: null, extra: null }),
    project: place?.number,
    project_name: place?.name,
    at_late: late(at_late),
    ptype_guess: ptype ? null : guessType({ ...row, service: !!row.service }),
    can_appr: !!approval,
    deputy_for: approval?.via?.for,
    esc: isEscalated(row),
    wait_days: st === 'quote' ? waitDays(row) : null,
    late: isOverdue(row),
    eta_late: ord && need && arrives ? Math.max(0, daysBetween(need, arrives)) : null,
    partial: st === 'ord' && delivered > 0 && delivered < (qty ?? 0),
    delivered_qty: deliveries.length ? delivered : null,
    delivered_at: deliveries.at(-1)?.delivered_on,
    ord: ord && { ...ord, late: late(ord.late) },
  };
}

export const typeIn = (lang: string | undefined, type: PurchaseType) =>
  say(lang, [type.tr ?? type.code, type.de || type.tr || type.code, type.en || type.tr || type.code]);

const UNITS = [
  'adet',
  'kg',
  'm',
  'm²',
  'takım',
  'levha',
  'paket',
  'litre',
  'makara',
  'hizmet',
  'boy (6 m)',
  'boy (12 m)',
];

/** "B-0442": one more than the last. */
function nextOrderNo(state: State) {
  const last = Math.max(...allPurchases(state).map(({ ord }) => Number(/^B-(\d+)$/.exec(ord?.no ?? '')?.[1] ?? 0)));
  return `B-${String(last + 1).padStart(4, '0')}`;
}

/** Changes with every change of what the scope holds. */
export const versionOf = (rows: Purchase[]) => `${rows.length}-${rows.reduce((all, { upd }) => all + upd, 0)}`;

export function boot({ state, user, pid, sid, rows }: ReturnType<typeof scopeOf>): PurchaseBoot {
  const may = (right: PurchaseRight) => mayBuy(user, right);
  const keyOf = (row: Purchase) => (row.sid ? `s${row.sid}` : `p${row.pid}`);
  const places = new Map(rows.map(row => [keyOf(row), row]));
  const here = placeOf(state, { pid, sid });
  return {
    ver: versionOf(rows),
    today: today(),
    scope: sid ? 'serial' : pid ? 'project' : 'all',
    see_all: seesAll(user),
    my_pids: user.projects,
    me: { id: user.id, name: user.name, role: ROLE_CODES[roleOf(user)], admin: roleOf(user) === 'admin' },
    can: {
      all: may('all'),
      buyer: may('buyer'),
      create: mayAsk(state, user, pid),
      pm: may('pm'),
      sup: may('sup'),
      sup_w: may('sup_w'),
      cost: may('cost'),
      recv: may('recv'),
      bom: may('bom') && !!pid,
    },
    recv_read: readsReceipt(user),
    rows: rows.map(row => shownRow(state, user, row)),
    suppliers: may('sup') ? suppliers(state) : [],
    types: purchaseTypes(state).map(type => ({ ...type, name: typeIn(user.lang, type) })),
    cost_cats: COST_CATS,
    proj_meta: Object.fromEntries(
      [...places].map(([key, row]) => {
        const place = placeOf(state, row);
        return [key, { no: place?.number, name: place?.name }];
      }),
    ),
    project: here && { number: here.number, name: here.name },
    units: UNITS,
    requesters: may('buyer')
      ? state.users
          .filter(each => !each.status && mayBuy(each, 'create') && (!pid || each.projects.includes(pid)))
          .map(each => ({ id: each.id, name: each.name, role: textIn(user.lang, `role.${each.role}`) }))
      : [],
    next_order_no: may('buyer') ? nextOrderNo(state) : null,
    four_eyes: FOUR_EYES,
  };
}

export function detail({ state, user, row }: Visit): PurchaseDetailRecord {
  const words = speech(user.lang);
  const siblings = allPurchases(state).filter(({ group }) => group === row.group);
  const cert = certificateOf(state, row.id, user.lang);
  const isOffice = mayBuy(user, 'buyer') || mayBuy(user, 'pm');
  return {
    row: shownRow(state, user, row),
    can: actionsOf(state, user, row),
    group: siblings.map(({ id, no, title, desc: spec, qty, unit, rent }) => ({ id, no, title, spec, qty, unit, rent })),
    log: row.log.map(({ words: text, ...entry }) => ({ ...entry, text: words.say(...text) })),
    deliveries: row.deliveries,
    appr: {
      who: namedApprovers(state, row).map(({ name, until }) => ({
        name,
        away:
          until &&
          words.say(
            `${date(user.lang, until)} tarihine kadar yok`,
            `bis ${date(user.lang, until)} abwesend`,
            `away until ${date(user.lang, until)}`,
          ),
      })),
      esc: isEscalated(row),
      esc_on: escalatesOn(row),
      days: waitDays(row),
      via: row.via ?? approvalBy(state, user, row)?.via,
    },
    // A birthday is only for those who apply for the certificate.
    cert: cert && (isOffice ? cert : { ...cert, personal: false, birth_date: null, birth_place: null }),
  };
}
