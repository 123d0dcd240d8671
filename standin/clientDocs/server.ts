import type { Context } from 'hono';
import { html, raw } from 'hono/html';
import { pagesOf } from '../menus';
import { page } from '../pages';
import { type Env, type Pages, projectId, refuse } from '../protocol';
import { clientDocs, type Publication, publish } from './docs';

/** `/client_doc.php`: one document. Its text comes from a phone, so nothing in it may run or be loaded. */
function show(c: Context<Env>) {
  const found = clientDocs(c.var.state, projectId(c)).find(({ id }) => id === Number(c.req.query('id')));
  if (!found) return c.notFound();
  const { title, sub, html: body } = found.doc;
  c.header(
    'Content-Security-Policy',
    "default-src 'none'; img-src data:; style-src 'self' 'unsafe-inline'; font-src 'self'",
  );
  return page(c, 'client', html`<h2>${title}</h2><p>${sub}</p>${raw(body)}`);
}

export const pages: Pages = {
  '/client_doc.php': show,
  '/api/client_docs.php': {
    async publish(c) {
      const { state, user } = c.var;
      const pid = projectId(c) || refuse('Proje bulunamadı', 404);
      if (!pagesOf(user, pid).some(name => name === 'ncr' || name === 'dossier')) {
        refuse('Bu işlem için yetkiniz yok.', 403);
      }
      publish(state, pid, user, await c.req.json<Publication>());
      return { ok: true };
    },
  },
};
