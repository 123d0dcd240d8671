import { say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import { signInTurn } from '@/core/server/signIn';
import { t } from '@/core/texts';
import { readBase64, sizeOf } from '@/platform/files';
import type { FileUpload } from './records';
import { LARGEST } from './rules';

export const filesPath = (action: string, pid: number) => `/api.php?action=${action}&pid=${pid}`;

/** A chosen file or a photo that was just taken. */
type Picked = { uri: string; name?: string; fileName?: string | null; mimeType?: string | null };

type Options = Pick<FileUpload, 'kind' | 'note'> & {
  /** "2/3 · Plan.pdf" */
  onProgress: (text: string) => void;
};

/** Sends one file after the other: each is large, and only one is held at a time. Answers how many have arrived. */
export async function sendFiles(pid: number, files: Picked[], { kind, note, onProgress }: Options): Promise<number> {
  let sent = 0;
  const asked = signInTurn();
  for (const [i, { uri, mimeType, ...file }] of files.entries()) {
    const name = file.name || file.fileName || `foto-${Date.now()}.jpg`;
    try {
      // Of the data that is sent: a photo is smaller by now than its original.
      const size = await sizeOf(uri);
      if (size && size > LARGEST) {
        say(t('Yüklenemedi (dosya)'), t('{f}: 15 MB sınırını aşıyor', { f: name }));
        continue;
      }
      onProgress(`${i + 1}/${files.length} · ${name}`);
      const content_b64 = await readBase64(uri);
      // What is left must not go out under the name of whoever has signed in since.
      if (asked !== signInTurn()) break;
      const size_bytes = size || Math.round(content_b64.length * 0.75);
      const record: FileUpload = { name, kind, mime: mimeType ?? '', size_bytes, content_b64, note };
      await api(filesPath('project_file_save', pid), { file: record });
      sent++;
    } catch (error) {
      say(name, messageOf(error));
    }
  }
  return sent;
}
