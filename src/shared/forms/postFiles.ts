import { api } from '@/core/server/client';
import type { ApiReply } from '@/core/server/request';
import { appendFile } from '@/platform/http';
import type { Attachment } from './attachments';

type Fields = Record<string, string | number | boolean | null | undefined>;

type Options = {
  /** What the server calls the files. */
  part?: string;
  /** For a file that has no name, or no type, of its own. */
  name?: string;
  type?: string;
};

/** Sends a form with files. Fields without a value are left out. */
export async function postFiles<T = ApiReply>(
  path: string,
  fields: Fields = {},
  files: readonly Attachment[] = [],
  { part = 'files[]', name: unnamed, type = 'image/jpeg' }: Options = {},
): Promise<T> {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) {
    if (value !== null && value !== undefined) form.append(name, String(value));
  }
  for (const [i, { uri, fileName, name, mimeType }] of files.entries()) {
    const asName = fileName || name || unnamed || `dosya-${Date.now()}-${i}.jpg`;
    await appendFile(form, part, { uri, name: asName, type: mimeType || type });
  }
  return api(path, form);
}
