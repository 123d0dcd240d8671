import type { Context } from 'hono';
import type { Publication } from '@/shared/report/docModel';
import { pagesOf } from '../menus';
import { docPage } from '../pages';
import { type Env, type Pages, projectId, refuse } from '../protocol';
import { clientDocs, publish } from './docs';

/** `/client_doc.php`: one document, as somebody's phone or page has published it. */
function show(c: Context<Env>) {
  const found = clientDocs(c.var.state, projectId(c)).find(({ id }) => id === Number(c.req.query('id')));
  return found ? docPage(c, found.doc, { isForeign: true }) : c.notFound();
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
