import type { Context } from 'hono';
import type { CostControl } from '@/features/finance/costControl/records';
import { type Env, type Pages, refuse } from '../protocol';
import { nextId } from '../store';
import { textIn } from '../texts/serverTexts';
import { costControlOf } from './costControl';
import { costPaper } from './costPaper';
import type { CostItem, ErpFigure } from './records';
import { saveBudgets, saveItem, visit } from './visit';

function shown(c: Context<Env>): CostControl {
  const { state, user, pid } = visit(c);
  return costControlOf(state, user, pid);
}

const isAmount = (amount: unknown) => typeof amount === 'number' && Number.isFinite(amount);

type ItemForm = Omit<CostItem, 'id'> & { id: number | '' };

export const pages: Pages = {
  '/maliyet.php': c => costPaper(c, shown(c)),
  '/api/cost.php': {
    get: shown,
    async cost_item_save(c) {
      const { own, user } = visit(c, true);
      const { id, ...form } = await c.req.json<ItemForm>();
      const isCredit = form.amount < 0 && own.items.some(item => item.id === id && item.amount < 0);
      if (!form.title.trim() || !(form.amount > 0 || isCredit)) refuse(textIn(user.lang, 'ml.need_title'));
      saveItem(own, form, id);
      return shown(c);
    },
    async cost_item_del(c) {
      const { own } = visit(c, true);
      const { id } = await c.req.json<{ id: number }>();
      own.items = own.items.filter(each => each.id !== id);
      return shown(c);
    },
    async erp_save(c) {
      const { own, user } = visit(c, true);
      const form = await c.req.json<Omit<ErpFigure, 'id' | 'created_by'>>();
      if (!isAmount(form.amount)) refuse(textIn(user.lang, 'ml.need_title'));
      own.erp.push({ ...form, id: nextId(own.erp), created_by: user.name });
      return shown(c);
    },
    async erp_del(c) {
      const { own } = visit(c, true);
      const { id } = await c.req.json<{ id: number }>();
      own.erp = own.erp.filter(each => each.id !== id);
      return shown(c);
    },
    async ship_cost_save(c) {
      const { own } = visit(c, true);
      const { id, amount } = await c.req.json<{ id: string; amount: number | null }>();
      if (amount === null) delete own.trucks[id];
      else if (isAmount(amount)) own.trucks[id] = amount;
      return shown(c);
    },
    async budget_save(c) {
      const { own } = visit(c, true);
      saveBudgets(own, (await c.req.json()).budgets);
      return shown(c);
    },
  },
};
