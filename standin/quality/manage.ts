import type { Context } from 'hono';
import { type Env, refuse } from '../protocol';
import { askNoMore, tellInspector } from './followUp';
import { listOf } from './list';
import { mayManage } from './rights';
import { chosen } from './start';

type Form = {
  ids: number[];
  op: 'reassign' | 'due' | 'cancel';
  assigned_to: number;
  due_on: string;
  reason: string;
  mine: boolean;
};

/** `a=manage`: gives checks to somebody else, moves their date or cancels them. */
export async function manage(c: Context<Env>) {
  const { state, user } = c.var;
  const { ids, op, assigned_to, due_on, reason, mine } = await c.req.json<Form>();
  const inspector = state.users.find(({ id }) => id === assigned_to);
  let n = 0;
  for (const { check, pid } of chosen(c, ids)) {
    const isTheirs = !pid || inspector?.projects.includes(pid);
    if (!mayManage(user, check) || (op === 'reassign' && !isTheirs)) continue;
    if (op !== 'due') askNoMore(state, check);
    if (op === 'reassign') {
      if (!inspector) return refuse('Bulunamadı.', 404);
      Object.assign(check, { assigned_to, assigned_to_name: inspector.name, due_on });
      tellInspector(state, pid, check, user.name);
    }
    if (op === 'due') check.due_on = due_on;
    if (op === 'cancel') check.status = 'cancelled';
    const told = reason.trim();
    if (told && op === 'cancel') check.result_note = told;
    else if (told && !check.instructions?.endsWith(told))
      check.instructions = [check.instructions, told].filter(Boolean).join('\n');
    n++;
  }
  return { ...listOf(c, mine), n, skipped: new Set(ids).size - n };
}
