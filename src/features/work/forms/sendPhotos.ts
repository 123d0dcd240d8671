import type { PickedFile } from '@/core/server/client';
import { type SentFiles, sendEach } from '@/shared/forms/attachments';
import { postFiles } from '@/shared/forms/postFiles';

/** Sends the photos one after another and gives their ids. Another try goes on where the last one has failed. */
export async function sendPhotos(pid: number, photos: readonly PickedFile[], sent: SentFiles): Promise<string[]> {
  const path = `/api/awform.php?a=photo_up&pid=${pid}`;
  const options = { part: 'photo', name: 'photo.jpg' };
  const ids = await sendEach(
    photos,
    sent,
    async photo => (await postFiles<{ id: string }>(path, {}, [photo], options)).id,
  );
  return ids ?? [];
}
