import { type Deed, tell } from '../notifications/deeds';
import { takeBack } from '../notifications/notifications';
import type { State } from '../state';
import { levelOf } from '../users/access';
import { roleOf } from '../users/roles';
import { date, type Words } from '../words';
import { deciders } from './approval';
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

const decisionOn = ({ id }: Purchase) => `decision ${id}`;

export const tellDeciders = (change: Change) =>
  pass(change, { people: deciders(change.state, change.row), of: decisionOn(change.row) }, [
    'Onaylanacak satın alma',
    'Einkauf wartet auf Freigabe',
    'Purchase to approve',
  ]);

/** Once there is nothing to decide any more, nobody is asked to. */
export function askNoMore({ state, row }: Change) {
  if (row.st !== 'quote') takeBack(state, decisionOn(row));
}

/** Buyers work for all projects, but may not be in this one: their link leads to it among all requests. */
const buyersElsewhere = ({ users }: State, { pid }: Purchase) => {
  const buyers = users.filter(user => roleOf(user) === 'purchasing');
  return pid && !buyers.some(user => levelOf(user, pid)) ? buyers.map(({ id }) => id) : [];
};

function tellBuyers(change: Change, title: Words, people: Deed['people'] = []) {
  pass(change, { posts: ['sa'], people }, title);
  pass(change, { people: buyersElsewhere(change.state, change.row) }, title, 0);
}

export const tellNew = (change: Change) => tellBuyers(change, ['Yeni talep', 'Neue Anforderung', 'New request']);

export const tellApproved = (change: Change) =>
  tellBuyers(change, ['Sipariş verilebilir', 'Kann bestellt werden', 'Ready to order']);

/** Whoever has asked for it, and whoever leads the place that it comes to. */
export function tellOrdered(change: Change, eta: string) {
  const { pid, dest, by_id } = change.row;
  const posts = pid ? [dest === 'site' ? 'site' : 'shop'] : [];
  pass(change, { posts, people: [by_id] }, [
    `Sipariş edildi, geliş: ${date('tr', eta)}`,
    `Bestellt, kommt am ${date('de', eta)}`,
    `Ordered, arrives on ${date('en', eta)}`,
  ]);
}

/** Whoever has asked for it may be a buyer himself. */
export const tellShort = (change: Change) =>
  tellBuyers(change, ['Teslimat eksik', 'Lieferung unvollständig', 'Delivery incomplete'], [change.row.by_id]);

/** It was missing, and is there or comes from elsewhere. */
export const tellFound = (change: Change) =>
  tellBuyers(change, ['Artık eksik değil', 'Fehlt nicht mehr', 'No longer missing']);

export const tellAsker = (change: Change, ...title: Words) => pass(change, { people: [change.row.by_id] }, title);
