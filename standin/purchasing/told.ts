import { type Deed, tell } from '../notifications/deeds';
import { takeBack } from '../notifications/notifications';
import type { State } from '../state';
import { levelOf } from '../users/access';
import type { RoleKey } from '../users/records';
import { roleOf } from '../users/roles';
import { date, type Words } from '../words';
import { deciders } from './approval';
import { allPurchases } from './purchases';
import type { Purchase } from './records';
import type { Visit } from './rights';

// Who hears what of a request. Each is handed the request, and whoever has just done something with it:
// tellNew, tellDeciders, askNoMore, tellApproved, tellOrdered, tellShort, tellFound, tellAsker

type Change = Pick<Visit, 'state' | 'user' | 'row'>;

const pass = (
  { state, user, row }: Change,
  to: Pick<Deed, 'posts' | 'people' | 'of'>,
  title: Words,
  pid = row.pid ?? 0,
) =>
  tell(state, {
    ...to,
    by: user.name,
    type: 'purchase',
    title,
    body: `${row.no} · ${row.title}`,
    pid,
    route: `/purchasing.php?${pid ? `pid=${pid}&` : ''}id=${row.id}`,
  });

const requestOf = ({ id }: Purchase) => `request ${id}`;
const decisionOn = ({ id }: Purchase) => `decision ${id}`;
const orderOf = ({ id }: Purchase) => `order ${id}`;
const arrivalOf = ({ id }: Purchase) => `arrival ${id}`;

/** Whoever has said yes already is asked no more. */
export function tellDeciders(change: Change) {
  const { state, row } = change;
  takeBack(state, decisionOn(row));
  pass(change, { people: deciders(state, row), of: decisionOn(row) }, [
    'Onaylanacak satın alma',
    'Einkauf wartet auf Freigabe',
    'Purchase to approve',
  ]);
}

/** Once there is nothing to decide any more, to order or to buy at all, nobody is asked to, or waits for it. */
export function askNoMore({ state, row }: Change) {
  const isGone = ['rej', 'can'].includes(row.st) || !allPurchases(state).includes(row);
  if (isGone) takeBack(state, requestOf(row));
  if (row.st !== 'ord') takeBack(state, arrivalOf(row));
  if (row.st !== 'quote') takeBack(state, decisionOn(row));
  if (row.st !== 'appr') takeBack(state, orderOf(row));
}

/**
 * Buyers work for all projects, but may not be in this one: their link leads to it among all requests. Without any, an
 * administrator buys.
 */
function buyersElsewhere({ users }: State, { pid }: Purchase) {
  const active = (role: RoleKey) => users.filter(user => !user.status && roleOf(user) === role);
  const buyers = active('purchasing');
  if (!buyers.length) return active('admin');
  return pid && !buyers.some(user => levelOf(user, pid)) ? buyers : [];
}

function tellBuyers(change: Change, title: Words, { people = [], of }: Pick<Deed, 'people' | 'of'> = {}) {
  pass(change, { posts: ['sa'], people, of }, title);
  pass(change, { people: buyersElsewhere(change.state, change.row).map(({ id }) => id), of }, title, 0);
}

export const tellNew = (change: Change) =>
  tellBuyers(change, ['Yeni talep', 'Neue Anforderung', 'New request'], { of: requestOf(change.row) });

export const tellApproved = (change: Change) =>
  tellBuyers(change, ['Sipariş verilebilir', 'Kann bestellt werden', 'Ready to order'], { of: orderOf(change.row) });

/** Whoever has asked for it, and whoever leads the place that it comes to. Another day takes the place of the first. */
export function tellOrdered(change: Change, eta: string) {
  const { pid, dest, by_id } = change.row;
  const posts = pid ? [dest === 'site' ? 'site' : 'shop'] : [];
  takeBack(change.state, arrivalOf(change.row));
  pass(change, { posts, people: [by_id], of: arrivalOf(change.row) }, [
    `Sipariş edildi, geliş: ${date('tr', eta)}`,
    `Bestellt, kommt am ${date('de', eta)}`,
    `Ordered, arrives on ${date('en', eta)}`,
  ]);
}

/** Whoever has asked for it may be a buyer himself. */
export const tellShort = (change: Change) =>
  tellBuyers(change, ['Teslimat eksik', 'Lieferung unvollständig', 'Delivery incomplete'], {
    people: [change.row.by_id],
    of: arrivalOf(change.row),
  });

/** It was missing, and is there or comes from elsewhere. */
export const tellFound = (change: Change) =>
  tellBuyers(change, ['Artık eksik değil', 'Fehlt nicht mehr', 'No longer missing']);

export const tellAsker = (change: Change, ...title: Words) => pass(change, { people: [change.row.by_id] }, title);
