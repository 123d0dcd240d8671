import { type Download, download } from '@/core/server/download';
import { t } from '@/core/texts';
import { writeBytes } from '@/platform/files';
import { handOver } from '@/shell/links/handOver';
import { attachmentPath } from './rules/places';

type Options = {
  /** The name and type under which it is handed on; null for what can't be. */
  as: (file: Download) => { name: string; type: string } | null;
  /** Asked after the wait. */
  isWanted?: () => boolean;
};

/** Shows a file of a request: a picture on its screen, anything else in an app of the user's choice. */
export async function openFile(request: number, id: string, { as, isWanted = () => true }: Options) {
  const path = attachmentPath(request, id);
  const file = path ? await download(path) : null;
  if (!isWanted()) return;
  const shown = file?.ok ? as(file) : null;
  if (!file || !shown) throw new Error(t('Dosya alınamadı — tekrar deneyin.'));
  await handOver(shown.name, shown.type, uri => writeBytes(uri, file.bytes));
}
