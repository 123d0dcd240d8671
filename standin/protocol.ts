import type { Context, MiddlewareHandler } from 'hono';
import { HTTPException } from 'hono/http-exception';
import type { ContentfulStatusCode } from 'hono/utils/http-status';
import type { Account, Session, State } from './state';

export type Env = { Variables: { state: State; user: Account; session: Session } };

/** Answers with a record, sent as JSON, or with a response of its own. */
type Action = (c: Context<Env>) => object | Promise<object>;

/** By their name, the parameter `a` of the request. */
export type Actions = Record<string, Action>;

/** What the platform answers, by address: a page does one thing, or several that have names. */
export type Pages = Record<string, Action | Actions>;

/** Pages that name the parameter otherwise. */
const PARAMETERS: Record<string, string> = {
  '/api.php': 'action',
  '/reports.php': 'action',
  '/saha_auth.php': 'op',
};

/** What changes something comes by POST: by GET, any link could do it in the name of whoever follows it. */
const DEEDS =
  /(^|_)(apply|ask|auto|close|create|del|delete|fill|logout|reopen|reset|send|start|test|undo)(_(?!check)|$)/;

/** Lets the owners of pages answer. Two that want to answer the same request are a mistake, reported at the start. */
export function answers(owners: Record<string, Pages>): MiddlewareHandler<Env> {
  const actions = new Map<string, Action>();
  const addressOf = (page: string, name?: string) => (name ? `${page}?${PARAMETERS[page] ?? 'a'}=${name}` : page);
  for (const [owner, pages] of Object.entries(owners)) {
    for (const [page, does] of Object.entries(pages)) {
      for (const [name, action] of Object.entries(typeof does === 'function' ? { '': does } : does)) {
        const address = addressOf(page, name);
        if (actions.has(address)) throw new Error(`${owner}: another area answers ${address} already.`);
        actions.set(address, action);
      }
    }
  }
  return async (c, next) => {
    const { path } = c.req;
    const name = c.req.query(PARAMETERS[path] ?? 'a');
    if (c.req.method === 'GET' && DEEDS.test(name ?? '')) refuse('Geçersiz durum.', 405);
    const address = addressOf(path, name);
    const action = actions.get(address) ?? actions.get(path);
    if (!action) return next();
    const reply = await action(c);
    return reply instanceof Response ? reply : c.json(reply);
  };
}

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
