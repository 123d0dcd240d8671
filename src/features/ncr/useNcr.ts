import { useData } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { api, upload } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { loadComplete } from './create/complete';
import { keyQuery, ncrPath } from './model/path';
import { saveNcr } from './model/saveNcr';
import type { NcrActions } from './pieces';
import { type NcrReply, type NcrScope, readNcrReply } from './records';

/**
 * A record on screen, and all that can be done with it. Whatever the server answers last is what shows. `onChange` is for
 * lists that show it too.
 */
export function useNcr(key: string, { pid, area }: NcrScope, onChange?: () => unknown) {
  const query = useData(() => loadComplete({ pid, area }, key), [key, pid, area], {
    focus: true,
    offline: `ncr|${pid}|${area}|${key}`,
  });
  // The register of all projects has no project of its own.
  const scope = { pid: query.data?.project_id ?? pid, area };

  const send: typeof query.change = async (request, take) => {
    try {
      return await query.change(request, take);
    } catch (error) {
      // It may have got through all the same. The user is told first: on a dead line a load takes as long once more.
      query.reload();
      throw error;
    } finally {
      onChange?.();
    }
  };

  async function show<R extends NcrReply>(request: () => Promise<R>) {
    const reply = await send(request, (shown, answer) => readNcrReply(answer).item ?? shown);
    if (reply?.item === null) await query.reload();
    return reply;
  }

  const actions: NcrActions = {
    ask: (action, more) => api(ncrPath(scope, action, more)),
    change: (action, body) => show(() => api<NcrReply>(ncrPath(scope, action), { key, ...body })),
    addPhotos: (action, files, more = '') =>
      show(() => upload<NcrReply>(ncrPath(scope, action, keyQuery(key) + more), files)),
    async save(changes, now) {
      const { data: seen } = query;
      const saved = seen && (await show(() => saveNcr(scope, seen, changes, now)));
      if (!saved || saved.isSaved) return saved ?? undefined;
      const { code: c, status } = saved.item;
      const news =
        status === seen.status
          ? t('Değiştirdiğiniz alanda artık başka bir şey yazıyor. Karşılaştırıp yeniden kaydedin.')
          : t('{c} artık “{s}” durumunda. Değişikliğiniz gönderilmedi.', { c, s: wt(`ncr.st.${status}`) });
      await say(t('Bu arada değişti'), news);
    },
    changeOther: (action, body) => send(() => api(ncrPath(scope, action), body)),
    look: query.look,
  };
  return { query, actions };
}
