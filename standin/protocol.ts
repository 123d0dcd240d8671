import type { Context } from 'hono';
import { HTTPException } from 'hono/http-exception';
import type { ContentfulStatusCode } from 'hono/utils/http-status';
import type { Account, State } from './state';

export type Env = { Variables: { state: State; user: Account } };

type Action = (c: Context<Env>) => object | Promise<object>;

/** A page of the platform that does several things: the parameter `a` names one. It answers a record, sent as JSON. */
export const actions =
  (table: Record<string, Action>, parameter = 'a') =>
  async (c: Context<Env>) => {
    const name = c.req.query(parameter) ?? '';
    if (!Object.hasOwn(table, name)) return c.notFound();
    const reply = await table[name]?.(c);
    return reply instanceof Response ? reply : c.json(reply);
  };

/** What the phone or the browser speaks. */
export const languageOf = (c: Context) => c.req.header('Accept-Language')?.slice(0, 2);

/** Ends the request with an error for the user: Turkish, to the letter as the app's dictionaries hold it. */
export function refuse(error: string, status: ContentfulStatusCode = 400): never {
  throw new HTTPException(status, { message: error });
}

export function toReply(error: Error, c: Context) {
  if (error instanceof HTTPException) return c.json({ error: error.message }, error.status);
  console.error(error);
  return c.json({}, 500);
}

/** The project of the request; 0 when it names none. Others' projects are refused. */
export function projectId(c: Context<Env>): number {
  const id = Number(c.req.query('pid') ?? 0);
  if (id && !c.var.state.projects.some(project => project.id === id)) refuse('Proje bulunamadı', 404);
  if (id && !c.var.user.projects.includes(id)) refuse('Bu projeye erişiminiz yok ya da proje kaldırıldı.', 403);
  return id;
}
