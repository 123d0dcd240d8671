import type { Context } from 'hono';
import type { PurchaseAction, PurchaseRight } from '@/features/purchasing/records';
import { seesMoney } from '../finance/rights';
import { pageId } from '../menus';
import { isOver } from '../projects/over';
import { type Env, projectId, refuse } from '../protocol';
import { seriesWith } from '../serial/series';
import type { Account, State } from '../state';
import type { RoleKey } from '../users/records';
import { isCut, isOneOf, mayRead, rolesIn } from '../users/rights';
import { roleOf } from '../users/roles';
import { approvalBy } from './approval';
import { allPurchases, isToOrder, purchase } from './purchases';
import type { Purchase } from './records';

const RIGHTS: Partial<Record<RoleKey, PurchaseRight[]>> = {
  admin: ['all', 'buyer', 'create', 'pm', 'sup', 'sup_w', 'recv', 'bom'],
  management: ['all', 'sup'],
  project_manager: ['all', 'create', 'pm', 'sup', 'recv', 'bom'],
  purchasing: ['buyer', 'create', 'sup', 'sup_w', 'recv', 'bom'],
  fabrication_lead: ['create', 'recv', 'bom'],
  site_manager: ['create', 'recv'],
  quality_manager: ['create'],
  hse_officer: ['create'],
};

/** Check the certificates of deliveries. */
const CHECKERS: RoleKey[] = ['admin', 'quality_manager', 'quality_inspector'];

const FOR_SERIES: RoleKey[] = ['admin', 'management', 'project_manager', 'fabrication_lead', 'purchasing'];

/** Work for all projects, their own or not. */
const EVERYWHERE: RoleKey[] = ['admin', 'management', 'purchasing'];

const is = (user: Account, roles: RoleKey[]) => isOneOf(user, 'purchasing', roles);

export function mayBuy(user: Account, right: PurchaseRight) {
  if (right === 'cost') return seesMoney(user);
  const has = (role: RoleKey) => !!RIGHTS[role]?.includes(right);
  // Who may only read by now still sees what he could do something about, but no more suppliers and prices than before.
  const isMore = right === 'sup' && isCut(user, 'purchasing') && !has(roleOf(user));
  return !isMore && rolesIn(user, 'purchasing').some(has);
}

export const mayCheck = (user: Account) => is(user, CHECKERS);

/** Where he works follows from his own role: a level opens no projects and no series. */
const worksFor = (user: Account, roles: RoleKey[]) => mayRead(user, 'purchasing') && roles.includes(roleOf(user));

export const seesAll = (user: Account) => worksFor(user, EVERYWHERE);

export const readsReceipt = (user: Account) => mayBuy(user, 'recv') || mayBuy(user, 'all') || mayCheck(user);

export function needRight(user: Account, right: PurchaseRight) {
  if (!mayBuy(user, right)) refuse('p5.err.perm', 403);
}

export const isOwn = (user: Account, { by_id, entered_by_id }: Purchase) =>
  by_id === user.id || entered_by_id === user.id;

function sees({ projects }: State, user: Account, row: Purchase) {
  // With its project they lie in the bin or in the archive.
  if (row.pid && !projects.some(({ id }) => id === row.pid)) return false;
  const isOpen = row.sid ? worksFor(user, FOR_SERIES) : seesAll(user) || user.projects.includes(row.pid ?? 0);
  return isOpen && (readsReceipt(user) || isOwn(user, row));
}

export const visibleTo = ({ state, user }: { state: State; user: Account }) =>
  allPurchases(state).filter(row => sees(state, user, row));

/**
 * The project or series that a request names, and what the user sees of its purchases; without one, of all. `rows` are
 * those of its menu that lead there: who buys for all projects needs none.
 */
export function scopeOf(c: Context<Env>, ...rows: string[]) {
  const { state, user } = c.var;
  const sid = Number(c.req.query('serial') ?? 0);
  if (sid && !seriesWith(state, sid)) refuse('p5.buy.err.notfound', 404);
  if (sid && !worksFor(user, FOR_SERIES)) refuse('p5.err.perm', 403);
  const wanted = Number(c.req.query('pid') ?? 0);
  const isKnown = state.projects.some(({ id }) => id === wanted);
  const pid = sid ? 0 : isKnown && seesAll(user) ? wanted : wanted && rows.length ? pageId(c, ...rows) : projectId(c);
  const found = visibleTo(c.var).filter(row => (sid ? row.sid === sid : !pid || (!row.sid && row.pid === pid)));
  return { state, user, pid, sid, rows: found };
}

const WHOLE: RoleKey[] = ['admin', 'project_manager', 'purchasing'];

/** Goods are received by whoever is at the place they go to. */
export function receives(user: Account, { dest, sid }: Purchase) {
  if (!mayBuy(user, 'recv')) return false;
  const isShop = is(user, ['fabrication_lead']) && (!!sid || dest !== 'site');
  return is(user, WHOLE) || isShop || (is(user, ['site_manager']) && dest !== 'shop');
}

export const mayAsk = (state: State, user: Account, pid: number) => mayBuy(user, 'create') && !isOver(state, pid);

/** What a user may do with a request now. */
export function actionsOf(state: State, user: Account, row: Purchase): Record<PurchaseAction, boolean> {
  const isRunning = !isOver(state, row.pid ?? 0);
  const at = (...states: Purchase['st'][]) => isRunning && states.includes(row.st);
  // What was ordered comes, goes back and is closed also after the end of its project.
  const isOrdered = row.st === 'ord';
  const isBuyer = mayBuy(user, 'buyer');
  const isAdmin = is(user, ['admin']);
  const decides = mayBuy(user, 'pm') || !!approvalBy(state, user, row);
  const isNew = at('req') && !row.quotes.length;
  return {
    edit: isBuyer && at('ord', 'recv'),
    withdraw: isOwn(user, row) && at('req', 'quote'),
    del: (isNew && isOwn(user, row)) || (isAdmin && (isNew || at('rej', 'can'))),
    quote: isBuyer && at('req'),
    send: isBuyer && at('req') && row.quotes.some(({ old }) => !old),
    recall: isBuyer && at('quote'),
    pick: !!approvalBy(state, user, row),
    order: (isBuyer && at('appr')) || (isAdmin && at('req')),
    noappr: isAdmin && at('req'),
    short: isBuyer && isOrdered,
    rent: !!row.rent && !row.returned_on && (isOrdered || row.st === 'recv') && (isBuyer || receives(user, row)),
    reject: isRunning && decides && isToOrder(row),
    unpick: mayBuy(user, 'pm') && at('appr'),
    recv: isOrdered && receives(user, row),
    cert: mayCheck(user) && row.deliveries.some(({ cert31 }) => cert31),
  };
}

/** A request that the user may see. */
export function visit(c: Context<Env>, id: unknown) {
  const { state, user } = c.var;
  const row = purchase(state, id);
  if (!sees(state, user, row)) refuse('p5.err.perm', 403);
  return { state, user, row };
}

export type Visit = ReturnType<typeof visit>;

const STATES: Purchase['st'][] = ['req', 'quote', 'appr', 'ord', 'recv', 'rej', 'can'];

/** The same for a change: what somebody else has changed meanwhile is to be looked at first. */
export function visitToChange(c: Context<Env>, { id, seen }: { id: unknown; seen?: unknown }, action: PurchaseAction) {
  const visitor = visit(c, id);
  const { state, user, row } = visitor;
  const mayAt = (st: Purchase['st']) => actionsOf(state, user, { ...row, st })[action];
  // Without `seen`, a request is outdated when he could do it in another state.
  const isOutdated = seen === undefined ? !mayAt(row.st) && STATES.some(mayAt) : Number(seen) !== row.upd;
  if (isOutdated) refuse('p5.buy.err.state', 409);
  if (!mayAt(row.st)) refuse('p5.err.perm', 403);
  return visitor;
}
