import type { Publication } from '@/shared/report/docModel';
import { pagesOf } from '../menus';
import { type Pages, projectId, refuse } from '../protocol';
import { publish } from './docs';
import { portalDoc, portalPage } from './portal';

export const pages: Pages = {
  '/client.php'(c) {
    const pid = projectId(c) || refuse('Proje bulunamadı', 404);
    return portalPage(c, { pid, lang: c.var.user.lang });
  },
  '/client_doc.php': c => portalDoc(c, { pid: projectId(c) }),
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
