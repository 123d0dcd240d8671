import { say } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { messageOf } from '@/core/messageOf';
// biome-ignore lint/plugin: it sends several files, each by itself.
import { createOnce } from '@/core/offline/useCreateOnce';
import { api } from '@/core/server/client';
import { signInTurn } from '@/core/server/signIn';
import { t } from '@/core/texts';
import { readBase64, sizeOf } from '@/platform/files';
import { type FileUpload, readFileList } from './records';
import { LARGEST } from './rules';

export const filesPath = (action: string, pid: number) => `/api.php?action=${action}&pid=${pid}`;

export const loadFiles = (pid: number) => api(filesPath('get_project_files', pid), {}).then(readFileList);

/** A chosen file or a photo that was just taken. */
type Picked = { uri: string; name?: string; fileName?: string | null; mimeType?: string | null };

/** A picked file that the server doesn't have. */
export type Unsent = Pick<FileUpload, 'name' | 'kind' | 'mime' | 'note'> & { uri: string };

export const unsentFile = (file: Picked, chosen: Pick<FileUpload, 'kind' | 'note'>): Unsent => ({
  ...chosen,
  uri: file.uri,
  name: file.name || file.fileName || `foto-${Date.now()}.jpg`,
  mime: file.mimeType ?? '',
});

/**
 * Sends one file after the other: each is large, and only one is held at a time. `known` are those that the server has
 * already, `onProgress` gets "2/3 · Plan.pdf". Answers how many have arrived, and which may be sent again. `sending` is that of
 * their draft.
 */
export async function sendFiles(
  pid: number,
  known: readonly number[],
  files: readonly Unsent[],
  onProgress: (text: string) => void,
  sending: <R>(run: Promise<R>) => Promise<R>,
) {
  const left: Unsent[] = [];
  let sent = 0;
  const asked = signInTurn();
  for (const [i, file] of files.entries()) {
    const { uri, ...record } = file;
    const { name } = record;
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
      if (asked !== signInTurn()) {
        left.push(...files.slice(i));
        break;
      }
      const size_bytes = size || Math.round(content_b64.length * 0.75);
      const stored = createOnce(`file ${pid} ${uri}`, {
        known,
        body: record,
        send: () => api(filesPath('project_file_save', pid), { file: { ...record, size_bytes, content_b64 } }),
        async find(isMine) {
          const { items } = await loadFiles(pid);
          const isThere = items.some(
            other => toNumber(other.size_bytes) === size_bytes && isMine(other.id, other.name),
          );
          return isThere ? { reply: {} } : undefined;
        },
      });
      await sending(stored);
      sent++;
    } catch (error) {
      left.push(file);
      say(name, messageOf(error));
    }
  }
  return { sent, left };
}
