import { download } from '@/core/server/download';
import { t } from '@/core/texts';
import { writeBytes } from '@/platform/files';
import { push } from '@/shell/links/go';
import { documentFile, share } from '@/shell/links/handOver';
import { attachmentPath } from '../rules/places';
import { certificateName } from './files';

/** Shows a certificate of a request: a picture on its screen, a PDF in an app of the user's choice. */
export async function openCertificate(request: number, id: string, title: string) {
  const path = attachmentPath(request, id);
  const file = path ? await download(path) : null;
  const name = file?.ok ? certificateName(request, id, file.type) : '';
  if (!file || !name) throw new Error(t('Dosya alınamadı — tekrar deneyin.'));
  const uri = documentFile(name);
  await writeBytes(uri, file.bytes);
  if (file.type.startsWith('image/')) push({ pathname: '/doc', params: { uri, title } });
  else await share(uri, file.type, title);
}
