import type { Context } from 'hono';
import { type Env, projectId, refuse } from '../protocol';
import { mayWriteCosts } from './costControl';
import { budgetOf, finances } from './finances';
import type { CostCode, Finances } from './records';
import { seesMoney } from './rights';

/** A project's finances, for whoever may see them, or change them. */
export function visit(c: Context<Env>, isChange = false) {
  const { state, user } = c.var;
  const pid = projectId(c);
  if (!seesMoney(user) || (isChange && !mayWriteCosts(state, user))) refuse('Bu işlem için yetkiniz yok.', 403);
  return { state, user, pid, own: finances(state, pid) };
}

export const nextId = (records: { id: number }[]) => Math.max(0, ...records.map(({ id }) => id)) + 1;

const cents = (amount: number | null) => Math.round((amount ?? 0) * 100);

/** Null leaves a budget to the server. What it would be anyway stays so when the contract or the share changes. */
export function saveBudgets(own: Finances, budgets: Partial<Record<CostCode, number | null>>) {
  for (const [code, amount] of Object.entries(budgets) as [CostCode, number | null][]) {
    if (amount === null || cents(amount) === cents(budgetOf(own, code).auto)) delete own.budgets[code];
    else if (Number.isFinite(amount)) own.budgets[code] = amount;
  }
}
