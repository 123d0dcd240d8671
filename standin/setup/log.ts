import type { Context } from 'hono';
import { changedIn, log, type Values } from '../history/changes';
import { type Env, projectId } from '../protocol';

/** Writes down which fields of the setup were changed, if any. */
export function logValues(c: Context<Env>, entity: string, title: string, before: Values, after: Values) {
  const values = changedIn(before, after);
  if (!values) return;
  log(c.var.state, c.var.user, {
    pid: projectId(c),
    module: 'setup',
    entity,
    action: 'update',
    summary: `${title} güncellendi (${Object.keys(values.after).length} alan)`,
    ...values,
  });
}
