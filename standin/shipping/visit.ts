import type { Context } from 'hono';
import { stamp } from '../days';
import { pagesOf } from '../menus';
import { fieldReports } from '../parts/fieldReports';
import { type Env, projectId, refuse } from '../protocol';
import { rightsOf, roleRights } from '../steel/rights';
import { ROLE_CODES, roleOf } from '../users/roles';
import { entry } from './lines';
import type { LogKind } from './records';
import { shipments } from './shipments';

/** What was seen is no longer so. */
export const outdated = () => refuse('p5.ship.err.state', 409);

/** Who looks at the shipping of a project, and what he may do there. */
export function visit(c: Context<Env>) {
  const { state, user } = c.var;
  const pid = projectId(c) || refuse('Proje bulunamadı', 404);
  const { pack = false, receive: recv = false } = rightsOf(state, user, pid);
  const { pack: packs, receive: receives } = roleRights(user);
  if (!packs && !receives && !pagesOf(user, pid).includes('shipping')) refuse('Bu işlem için yetkiniz yok.', 403);
  const shipping = shipments(state, pid);
  return {
    state,
    user,
    pid,
    steel: state.steel(pid),
    shipping,
    can: { pack, recv },
    role: ROLE_CODES[roleOf(user)],
    note: (kind: LogKind, text: string) => shipping.log.push(entry(kind, text, user.name, stamp())),
  };
}

export type Visitor = ReturnType<typeof visit>;

/** For a change; several rights mean that one of them will do. */
export function visitTo(c: Context<Env>, ...rights: ('pack' | 'recv')[]) {
  const visitor = visit(c);
  if (!rights.some(right => visitor.can[right])) refuse('Bu işlem için yetkiniz yok.', 403);
  // They tell of what the sample's deliveries lacked, so they are read before anything changes.
  fieldReports(visitor.state, visitor.pid);
  return visitor;
}
