import { api, type PickedFile } from '@/core/server/client';
import type { ApiReply } from '@/core/server/request';
import { appendFile } from '@/platform/http';

/** A photo has a `fileName`, a document a `name`. */
type Attachment = PickedFile & { name?: string | null };

type Fields = Record<string, string | number | boolean | null | undefined>;

/** Sends a form with files. Fields without a value are left out. */
export async function postFiles<T = ApiReply>(path: string, fields: Fields = {}, files: Attachment[] = []): Promise<T> {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) {
    if (value !== null && value !== undefined) form.append(name, String(value));
  }
  for (const [i, { uri, fileName, name, mimeType }] of files.entries()) {
    const asName = fileName || name || `dosya-${Date.now()}-${i}.jpg`;
    await appendFile(form, 'files[]', { uri, name: asName, type: mimeType || 'image/jpeg' });
  }
  return api(path, form);
}
