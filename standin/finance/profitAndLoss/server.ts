import type { PnlMeta } from '@/features/finance/profitAndLoss/records';
import { today } from '../../days';
import { type Pages, refuse } from '../../protocol';
import { nextId } from '../../store';
import type { CostItem } from '../records';
import { saveBudgets, saveItem, storedIn, visit } from '../visit';
import { profitAndLoss, workPlan } from './figures';

function checkAmount({ amount }: { amount: unknown }) {
  if (typeof amount !== 'number') refuse('Geçerli bir tutar girin.');
}

const REVENUE = ['nachtrag', 'extra'];

/** Booked as costs, though their category is one of revenue. */
const wrongOnes = (items: CostItem[]) =>
  items.filter(({ kind, category }) => kind !== 'revenue' && REVENUE.includes(category));

export const pages: Pages = {
  '/api.php': {
    pnl_load(c) {
      const { state, pid } = visit(c);
      return profitAndLoss(state, pid);
    },
    async meta_patch(c) {
      const { state, pid, own } = visit(c, true);
      const { totalPrice, pnlRate, ...plan } = (await c.req.json<{ meta: PnlMeta }>()).meta;
      if (totalPrice !== undefined) own.contract = Number(totalPrice) || null;
      if (pnlRate !== undefined) own.rate = Number(pnlRate) || null;
      Object.assign(workPlan(state, pid), plan);
      return { ok: true };
    },
    async cost_item_save(c) {
      const { own } = visit(c, true);
      const { id, item_date: date, ...form } = await c.req.json();
      if (!form.title?.trim()) refuse('Kalem adı gerekli.');
      checkAmount(form);
      saveItem(own, { ...form, date }, id);
      return { ok: true };
    },
    async cost_item_del(c) {
      const { own } = visit(c, true);
      const { id } = await c.req.json<{ id: number }>();
      own.items = own.items.filter(each => each.id !== id);
      return { ok: true };
    },
    async cost_fix_revenue(c) {
      const { own } = visit(c, true);
      const { mode } = await c.req.json<{ mode: string }>();
      const wrong = wrongOnes(own.items);
      if (mode === 'preview') return { items: wrong.map(({ title, amount }) => ({ title, amount })) };
      for (const item of wrong) item.kind = 'revenue';
      return { fixed: wrong.length };
    },
    async cost_budget_save(c) {
      const { state, pid, own } = visit(c, true);
      saveBudgets(own, (await c.req.json()).budgets);
      return { costs: profitAndLoss(state, pid).costs };
    },
    async cost_erp_save(c) {
      const { state, user, pid, own } = visit(c, true);
      const { id, ...form } = await c.req.json();
      if (!form.as_of || form.as_of > today()) refuse('Tarih geçmişte olmalı.');
      checkAmount(form);
      const { created_by = user.name } = storedIn(own.erp, id) ?? {};
      // Of two figures for one day the one saved last counts.
      const others = own.erp.filter(each => each.id !== id);
      own.erp = [...others, { ...form, created_by, updated_by: user.name, id: id ?? nextId(own.erp) }];
      return { costs: profitAndLoss(state, pid).costs };
    },
    async cost_erp_del(c) {
      const { state, pid, own } = visit(c, true);
      const { id } = await c.req.json<{ id: number }>();
      own.erp = own.erp.filter(each => each.id !== id);
      return { costs: profitAndLoss(state, pid).costs };
    },
  },
};
