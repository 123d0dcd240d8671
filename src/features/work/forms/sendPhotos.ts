import { api, type PickedFile } from '@/core/server/client';
import { appendFile } from '@/platform/http';

/** What the server calls the photos that it has, by their address on the phone. */
export type SentPhotos = Map<string, string>;

/** Sends the photos one after another and gives their ids. Another try goes on where the last one has failed. */
export async function sendPhotos(pid: number, photos: readonly PickedFile[], sent: SentPhotos): Promise<string[]> {
  for (const { uri, fileName, mimeType } of photos) {
    if (sent.has(uri)) continue;
    const form = new FormData();
    await appendFile(form, 'photo', { uri, name: fileName || 'photo.jpg', type: mimeType || 'image/jpeg' });
    const { id } = await api<{ id: string }>(`/api/awform.php?a=photo_up&pid=${pid}`, form);
    sent.set(uri, id);
  }
  return photos.flatMap(({ uri }) => sent.get(uri) ?? []);
}
