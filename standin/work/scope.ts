import type { Context } from 'hono';
import { partOfKey } from '../parts/part';
import { type Env, refuse } from '../protocol';
import { visit } from './rights';

/** `a=scope_in`: a part gets a step that it didn't have. */
export async function takeIntoScope(c: Context<Env>) {
  const { steel, areas, writes } = visit(c);
  if (!areas.some(writes)) refuse('Bu işlem için yetkiniz yok.', 403);
  const { key, step } = await c.req.json<{ key: string; step: string }>();
  const { record } = partOfKey(steel, key) ?? refuse('Bulunamadı.', 404);
  const { phase } = steel.steps.find(({ step_key }) => step_key === step) ?? refuse('Bulunamadı.', 404);
  const off: string[] = JSON.parse(record.steps_off_json || '[]');
  record.steps_off_json = JSON.stringify(off.filter(each => each !== step));
  // What had no coating gets the project's.
  if (phase === 'kaplama' && record.coating === 'yok') record.coating = '';
  return { ok: true };
}
