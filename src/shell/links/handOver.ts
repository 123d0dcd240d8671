import { say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { t } from '@/core/texts';
import { fileIn, writeBase64 } from '@/platform/files';
import { canShare, shareFile } from '@/platform/share';
import { extensionOfName, extensionOfType, fileName, mimeOf } from './fileNames';
import { push } from './go';

/** Where a document lies for the phone's other apps: one file for each name. */
export const documentFile = (name: string) => fileIn('cache', 'tavik-docs', name);

/** Writes a document and shows it: a picture on its screen, anything else through the share sheet. */
export async function handOver(sentName: string, sentType: string, write: (uri: string) => Promise<void>) {
  const name = fileName(sentName, mimeOf(sentType));
  const uri = documentFile(name);
  await write(uri);
  const type = mimeOf(sentType, name);
  if (type.startsWith('image/')) push({ pathname: '/doc', params: { uri, title: name } });
  else await share(uri, type, name);
}

/** What Apple calls these kinds of files. */
const UTI = new Map([
  ['pdf', 'com.adobe.pdf'],
  ['jpg', 'public.jpeg'],
  ['png', 'public.png'],
  ['xlsx', 'org.openxmlformats.spreadsheetml.sheet'],
  ['xls', 'com.microsoft.excel.xls'],
  ['csv', 'public.comma-separated-values-text'],
  ['zip', 'public.zip-archive'],
  ['docx', 'org.openxmlformats.wordprocessingml.document'],
  ['txt', 'public.plain-text'],
]);

/** The files in line for the share sheet: the phone refuses a second one while it is open. */
const line = new Map<string, Promise<void>>();

/** Offers a file to the phone's other apps; once, should the user have asked for it twice. */
export async function share(uri: string, type: string, title: string) {
  if (!(await canShare())) return void (await say(t('Paylaşım bu cihazda kullanılamıyor.')));
  if (line.has(uri)) return;
  const options = { type, title, uti: UTI.get(extensionOfType(type) || extensionOfName(title)) };
  const turn = Promise.allSettled(line.values()).then(() => shareFile(uri, options));
  line.set(uri, turn);
  await turn.finally(() => line.delete(uri));
}

/** A file that a page sends as base64. */
export async function saveB64({ name, mime, b64 }: { name: string; mime: string; b64: string }) {
  try {
    await handOver(name, mime, uri => writeBase64(uri, b64));
  } catch (error) {
    await sayNoFile(messageOf(error));
  }
}

export const sayNoFile = (detail: string) => say(t('Dosya alınamadı — tekrar deneyin.'), detail);
