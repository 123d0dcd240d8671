import { say as tell } from '@/core/dialogs';
import { useLive } from '@/core/liveStore';
import { messageOf } from '@/core/messageOf';
import { forgetKey } from '@/core/newKey';
import { QUEUED_MSG, write } from '@/core/offline/queue';
import type { ApiReply } from '@/core/server/request';
import { ownWork } from '@/core/session/ownWork';
import { t } from '@/core/texts';
import { PURCHASING } from '@/features/purchasing/quickRequest';
import { useLatest } from '@/shared/forms/useLatest';
import type { PickedPhoto } from '@/ui/photos';
import { changePart } from '../changePart';
import { usePart } from '../host';
import { type Draft, isWritten, leftOf, MOST_PHOTOS, NO_DRAFT, problemOf, tabShowing, writeOf } from './draft';

/** By part: what is being written outlives a change of tab, the page and a lost session. */
const drafts = ownWork(NO_DRAFT, 'note', draft => ({ ...draft, isSending: false, error: '' }));

/** What was opened and left empty isn't open any more on the next visit. */
export function closeEmpty(base: string) {
  const store = drafts(base);
  if (!store.read().isSending && !isWritten(store.read())) store.write(NO_DRAFT);
}

/** The note, check result or defect that is being written on the open part. There is one, wherever it is shown. */
export function useComposer() {
  const part = usePart();
  const store = drafts(part.base);
  const draft = useLive(store);
  const edit = (change: Partial<Draft>) => store.write({ ...store.read(), ...change });
  const isHere = useLatest(true);

  async function send() {
    const sent = store.read();
    if (sent.isSending) return;
    const problem = problemOf(sent);
    edit({ error: problem, isSending: !problem });
    if (problem) return;

    const request = writeOf(part, sent);
    try {
      const written = await write(request);
      forgetKey(part.base);
      store.write(leftOf(store.read(), sent));
      if (written.queued) return part.tell(String(QUEUED_MSG));
      part.tell(savedText(sent, written.data));
      const isDefect = sent.check === 'defect';
      if (!isDefect) part.setTab(open => tabShowing(sent, open));
      // A note is answered with the whole part. After a defect the part is loaded again.
      await (isDefect ? part.query.reload() : changePart(part.query, async () => written.data));
    } catch (error) {
      const { done = 0 } = error as { done?: number };
      const isStored = request.ops[done]?.path.startsWith(PURCHASING);
      if (isStored) {
        // Sent once more, the defect would be there twice.
        forgetKey(part.base);
        store.write(leftOf(store.read(), sent));
        tell(t('Eksik bildirildi, ama satın alma talebi açılamadı'), messageOf(error));
        return part.query.reload();
      }
      edit({ error: messageOf(error), isSending: false });
      // Its writer has gone on to something else meanwhile.
      if (!isHere.current) tell(request.label, messageOf(error));
    }
  }

  return {
    draft,
    edit,
    /** What was written before stays. */
    open: (target: Pick<Draft, 'at' | 'area' | 'check'>) => edit({ ...target, error: '' }),
    close: () => store.write(NO_DRAFT),
    addPhotos: (photos: PickedPhoto[]) => edit({ photos: [...store.read().photos, ...photos].slice(0, MOST_PHOTOS) }),
    send,
  };
}

function savedText({ check }: Draft, { request }: ApiReply): string {
  if (check === 'ok') return t('"Uygun" kaydedildi');
  if (check === 'nok') return t('"Uygun değil" kaydedildi');
  if (check === '') return t('Not kaydedildi');
  const seq = (request as { seq?: number } | undefined)?.seq;
  return seq
    ? t('Bildirildi — satın alma talebi {c} açıldı', { c: `S-${seq}` })
    : t('Bildirildi — atölye, kalite ve proje müdürüne haber gitti');
}
