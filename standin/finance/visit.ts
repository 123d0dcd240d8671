import type { Context } from 'hono';
import { today } from '../days';
import { type Env, projectId, refuse } from '../protocol';
import { nextId } from '../store';
import { mayWriteCosts } from './costControl';
import { budgetOf, finances } from './finances';
import type { CostCode, CostItem, Finances } from './records';
import { seesMoney } from './rights';

/** A project's finances, for whoever may see them, or change them. */
export function visit(c: Context<Env>, isChange = false) {
  const { state, user } = c.var;
  const pid = projectId(c);
  if (!seesMoney(user) || (isChange && !mayWriteCosts(user))) refuse('Bu işlem için yetkiniz yok.', 403);
  return { state, user, pid, own: finances(state, pid) };
}

/** What a change is about; undefined for something new. */
export function storedIn<Row extends { id: number }>(rows: Row[], id?: number | '') {
  const stored = rows.find(each => each.id === id);
  if (id && !stored) refuse('Bu kayıt artık yok.', 404);
  return stored;
}

export function saveItem(own: Finances, form: Omit<CostItem, 'id'>, id?: number | '') {
  const stored = storedIn(own.items, id);
  // What was spent belongs to a month, and lies before or after the figures of the books.
  const date = form.date || (form.kind === 'actual' ? today() : '');
  if (form.kind === 'actual' && date > today()) refuse('Tarih bugünden sonra olamaz.');
  if (stored) Object.assign(stored, form, { date });
  else own.items.push({ ...form, date, id: nextId(own.items) });
}

const cents = (amount: number | null) => Math.round((amount ?? 0) * 100);

/** Null leaves a budget to the server. What it would be anyway stays so when the contract or the share changes. */
export function saveBudgets(own: Finances, budgets: Partial<Record<CostCode, number | null>>) {
  for (const [code, amount] of Object.entries(budgets) as [CostCode, number | null][]) {
    if (amount === null || cents(amount) === cents(budgetOf(own, code).auto)) delete own.budgets[code];
    else if (Number.isFinite(amount)) own.budgets[code] = amount;
  }
}
