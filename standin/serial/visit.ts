import type { Context } from 'hono';
import type { ViewKey } from '@/features/serial/base/records';
import { stamp } from '../days';
import { type Env, refuse } from '../protocol';
import { textIn } from '../texts/serverTexts';
import type { RoleKey } from '../users/records';
import { isCut } from '../users/rights';
import { roleOf } from '../users/roles';
import type { Words } from '../words';
import { closeMonths } from './figures';
import { seriesWith, standingOf } from './series';

const VIEWS: Record<ReturnType<typeof standingOf>, ViewKey[]> = {
  mgr: ['cost', 'req', 'work', 'puantaj', 'hours', 'setup'],
  shop: ['req', 'work', 'puantaj', 'hours', 'setup'],
  pub: ['pub'],
};

/** Ask for something from the stock. */
const ASKERS: RoleKey[] = ['admin', 'management', 'project_manager', 'site_manager', 'purchasing'];

export const mayRequest = (user: Parameters<typeof roleOf>[0]) =>
  ASKERS.includes(roleOf(user)) && !isCut(user, 'purchasing');

/** Who looks at a series, and what he is to it. */
export function visit(c: Context<Env>) {
  const { state, user } = c.var;
  if (roleOf(user) === 'quality_inspector') refuse('Bu işlem için yetkiniz yok.', 403);
  const series = seriesWith(state, c.req.query('id')) ?? refuse('Bu kayıt artık yok.', 404);
  closeMonths(series);
  const standing = standingOf(user, series);
  return {
    state,
    user,
    series,
    standing,
    views: VIEWS[standing],
    text: (key: string) => textIn(user.lang, key),
    note: (words: Words) => series.log.unshift({ words, by: user.name, at: stamp() }),
  };
}

export type Visitor = ReturnType<typeof visit>;

/** For a change that belongs to a view. */
export function visitTo(c: Context<Env>, view: ViewKey) {
  const visitor = visit(c);
  if (!visitor.views.includes(view)) refuse('Bu işlem için yetkiniz yok.', 403);
  return visitor;
}

/** For what only managers decide. */
export function manage(c: Context<Env>) {
  const visitor = visit(c);
  if (visitor.standing !== 'mgr') refuse('Bu işlem için yetkiniz yok.', 403);
  return visitor;
}
