import { download } from '@/core/server/download';
import { t } from '@/core/texts';
import { writeBytes } from '@/platform/files';
import { push } from '@/shell/links/go';
import { documentFile, share } from '@/shell/links/handOver';
import { attachmentOf } from '../rules/attachments';
import { attachmentPath } from '../rules/places';

/** Shows an attachment of a request: a picture on its screen, anything else in an app of the user's choice. */
export async function openAttachment(request: number, id: string, title: string, isWanted: () => boolean) {
  const path = attachmentPath(request, id);
  const file = path ? await download(path) : null;
  if (!isWanted()) return;
  const attachment = file?.ok ? attachmentOf(file, request, id) : null;
  if (!file || !attachment) throw new Error(t('Dosya alınamadı — tekrar deneyin.'));
  const uri = documentFile(attachment.name);
  await writeBytes(uri, file.bytes);
  if (!isWanted()) return;
  if (attachment.type.startsWith('image/')) push({ pathname: '/doc', params: { uri, title } });
  else await share(uri, attachment.type, title);
}
