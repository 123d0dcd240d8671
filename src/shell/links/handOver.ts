import { say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { oneByOne } from '@/core/oneByOne';
import { FETCHED } from '@/core/server/download';
import { t } from '@/core/texts';
import { openSheets } from '@/kit/openSheets';
import { fileIn, removeFolder, writeBase64 } from '@/platform/files';
import { canShare, shareFile } from '@/platform/share';
import { extensionOfName, extensionOfType, fileName, mimeOf } from './fileNames';
import { push } from './go';

/** How many documents of a name there were since the app started. */
const counts = new Map<string, number>();

/** A place for a document that goes to another app. The last one of its name may still be open there, and keeps its own. */
export function documentFile(name: string): string {
  const count = (counts.get(name) ?? 0) + 1;
  counts.set(name, count);
  return fileIn('cache', FETCHED, String(count), name);
}

/** The next user of the phone finds no certificates, lists or voice messages of the last one. */
export const forgetDocuments = () => removeFolder('cache', FETCHED);

const underWay = new Set<string>();

/** Does nothing for the second tap on the same document while the first one is at work. */
export async function once(document: string, job: () => Promise<void>) {
  if (underWay.has(document)) return;
  underWay.add(document);
  await job().finally(() => underWay.delete(document));
}

/** Writes a document and shows it, a picture on its screen and anything else through the share sheet; or tells why not. */
export async function handOver(sentName: string, sentType: string, write: (uri: string) => Promise<void>) {
  try {
    const name = fileName(sentName, mimeOf(sentType));
    const uri = documentFile(name);
    await write(uri);
    const type = mimeOf(sentType, name);
    // Under an open sheet nobody would see that screen.
    if (type.startsWith('image/') && !openSheets.open) push({ pathname: '/doc', params: { uri, title: name } });
    else await share(uri, type, name);
  } catch (error) {
    await sayNoFile(messageOf(error));
  }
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

/** The phone refuses a second file while its share sheet is open. */
const inTurn = oneByOne();

/** Offers a file to the phone's other apps. */
export async function share(uri: string, type: string, title: string) {
  if (!(await canShare())) return void (await say(t('Paylaşım bu cihazda kullanılamıyor.')));
  const uti = UTI.get(extensionOfType(type) || extensionOfName(title));
  await inTurn(() => shareFile(uri, { type, title, uti }));
}

/** A file that a page sends as base64. */
export const saveB64 = ({ name, mime, b64 }: { name: string; mime: string; b64: string }) =>
  once(b64, () => handOver(name, mime, uri => writeBase64(uri, b64)));

export const sayNoFile = (detail: string) => say(t('Dosya alınamadı — tekrar deneyin.'), detail);
