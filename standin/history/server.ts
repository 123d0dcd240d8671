import type { Context } from 'hono';
import type { HistoryReply } from '@/features/history/records';
import { pagesOf } from '../menus';
import { page } from '../pages';
import { type Env, type Pages, projectId, refuse } from '../protocol';
import { roleOf } from '../users/roles';
import { fold } from '../words';
import { changesOf } from './changes';
import { otherWords } from './glossary';
import type { Change } from './records';

const AT_FIRST = 150;
const MOST = 1000;

/** What a change is found by. */
const textOf = ({ user, summary, before, after }: Change) =>
  fold([user, summary, otherWords(summary), JSON.stringify([before, after])].join(' '));

/** `/history.php`: the latest changes in one project, or in all whose history the user may see. */
function history(c: Context<Env>) {
  if (!c.req.query('json')) return page(c, 'in_app');
  const { state, user } = c.var;
  const pid = projectId(c);
  const { proj = '', m = '', u = '', from = '', to = '', q = '', n = '' } = c.req.query();
  const isOpen = (id: number) => user.projects.includes(id) && pagesOf(user, id).includes('history');
  const open = state.projects.filter(({ id }) => isOpen(id));
  if (pid ? !isOpen(pid) : !open.length) refuse('Bu işlem için yetkiniz yok.', 403);

  const names = new Map(open.map(({ id, number, name }) => [id, `${number} ${name}`.trim()]));
  const seen = changesOf(state, pid ? { pid } : {}).filter(change => names.has(change.pid) || roleOf(user) === 'admin');
  const wanted = fold(q);
  const isFound = (change: Change) =>
    (!proj || change.pid === Number(proj)) &&
    (!m || change.module === m) &&
    (!u || change.user === u) &&
    (!from || change.at.slice(0, 10) >= from) &&
    (!to || change.at.slice(0, 10) <= to) &&
    (!wanted || textOf(change).includes(wanted));
  const found = seen.filter(isFound);
  const limit = Math.min(MOST, Number(n) || AT_FIRST);
  const values = (of: (change: Change) => string) =>
    [...new Set(seen.map(of))].sort((a, b) => a.localeCompare(b, 'tr'));
  return {
    rows: found.slice(0, limit).map(change => ({ ...change, proj: pid ? '' : names.get(change.pid) })),
    more: found.length > limit,
    f: { proj, m, u, from, to, q, n },
    projects: pid ? [] : [...names],
    modules: values(({ module }) => module),
    users: values(({ user: name }) => name),
    pid,
    project: names.get(pid),
  } satisfies Omit<HistoryReply, 'rows'> & { rows: object[] };
}

export const pages: Pages = { '/history.php': history };
