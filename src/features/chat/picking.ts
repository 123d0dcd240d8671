import { say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { pickFiles } from '@/platform/pickFiles';
import { pickPhotos } from '@/ui/photos';
import { isAccepted, MOST_MB } from './rules';
import type { Composer } from './sending';

/** With one message. */
export const MOST_PHOTOS = 4;

export async function pickPhoto(camera: boolean, { held, enclose }: Composer) {
  const picked = await pickPhotos(camera);
  const photos = [...held().photos, ...picked];
  enclose({ photos: photos.slice(0, MOST_PHOTOS) });
  if (photos.length > MOST_PHOTOS) say(t('En çok 4 fotoğraf'), t('Bir seferde 4 fotoğraf gönderilebilir.'));
}

export async function pickPaper({ enclose }: Composer) {
  const refuse = (why: string) => void say(wt('chat.f_err'), why);
  try {
    const [paper] = await pickFiles();
    if (!paper) return;
    if (!isAccepted(paper.name)) return refuse(wt('chat.f_type', { n: paper.name }));
    if ((paper.size ?? 0) > MOST_MB * 1024 * 1024) return refuse(wt('chat.f_big', { mb: MOST_MB }));
    enclose({ paper });
  } catch (error) {
    refuse(messageOf(error));
  }
}
