import type { Context } from 'hono';
import { type Env, type Pages, projectId, refuse } from '../../protocol';
import { nextId } from '../../store';
import { mayWriteCosts } from '../costControl';
import { seesMoney } from '../rights';
import { cashItems } from './items';

function visit(c: Context<Env>, isChange = false) {
  const { state, user } = c.var;
  const pid = projectId(c);
  if (!seesMoney(user) || (isChange && !mayWriteCosts(user))) refuse('Bu işlem için yetkiniz yok.', 403);
  return cashItems(state, pid);
}

export const pages: Pages = {
  '/api.php': {
    budget_get: c => visit(c),
    budget_suppliers_get: c => [...new Set(visit(c).flatMap(({ supplier }) => supplier || []))],
    async budget_save(c) {
      const all = visit(c, true);
      const { id, ...form } = await c.req.json();
      const stored = all.find(item => item.id === id);
      if (id && !stored) refuse('Bu kayıt artık yok.', 404);
      const next = nextId(all);
      if (stored) Object.assign(stored, form);
      else all.push({ ...form, id: next, pos_no: next });
      return { ok: true };
    },
    async budget_delete(c) {
      const all = visit(c, true);
      const { id } = await c.req.json();
      const place = all.findIndex(item => item.id === id);
      if (place >= 0) all.splice(place, 1);
      return { ok: true };
    },
  },
  '/api/app.php': {
    fin_can: c => ({ read: seesMoney(c.var.user), edit: mayWriteCosts(c.var.user) }),
  },
};
