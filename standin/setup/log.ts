import type { Context } from 'hono';
import { log } from '../history/changes';
import { type Env, projectId } from '../protocol';

type Values = Record<string, unknown>;

/** Writes down which fields of the setup were changed, if any. */
export function logValues(c: Context<Env>, entity: string, title: string, before: Values, after: Values) {
  const changed = Object.keys(after).filter(key => before[key] !== after[key]);
  if (!changed.length) return;
  const only = (values: Values) => Object.fromEntries(changed.map(key => [key, values[key]]));
  log(c.var.state, c.var.user, {
    ...{ pid: projectId(c), module: 'setup', entity, action: 'update' },
    summary: `${title} güncellendi (${changed.length} alan)`,
    ...{ before: only(before), after: only(after) },
  });
}
