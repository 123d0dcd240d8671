import { say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { decoded } from '@/core/server/dispositionName';
import { type Download, download, FETCHED } from '@/core/server/download';
import { parse, StorageError } from '@/core/server/request';
import { absUrl, isSiteUrl } from '@/core/server/site';
import { t } from '@/core/texts';
import { fileIn, move, remove, writeBytes } from '@/platform/files';
import { openAddress } from '@/platform/links';
import type { SiteHref } from '../nav/records';
import { deedOf, isPage } from './deeds';
import { isDocumentName, mimeOf } from './fileNames';
import { push } from './go';
import { handOver, once, sayNoFile } from './handOver';
import { type ParsedLink, parseHref, projectOf, sitePath, webPage } from './resolve';

/** Whether a link is for another app: a mail address, a telephone number or another site. */
export const isOutside = (link: string) =>
  /^(mailto|tel):/i.test(link) || (/^https?:\/\//i.test(link) && !isSiteUrl(link));

export async function openOutside(link: string) {
  try {
    await openAddress(link);
  } catch {
    await say(link.replace(/^(mailto|tel):/i, ''), t('açılamadı'));
  }
}

/**
 * Opens a link as what it is, never as one of the app's screens: a file, a page of the platform, or another site. A
 * button that returns the promise is busy while the file comes.
 */
export function openDoc(href: SiteHref): Promise<void> | undefined {
  const link = href.trim();
  if (!link) return;
  if (isOutside(link)) return openOutside(link);
  if (isFileUrl(parseHref(link))) return openFile(link);
  openPage(link);
}

const isFileUrl = ({ path, q }: ParsedLink) =>
  /^\/api(\/|\.php$)/i.test(path) ||
  isDocumentName(path) ||
  Boolean(q.a) ||
  ['export', 'download', 'dl'].some(name => name in q) ||
  (!path.endsWith('.php') && /\/(uploads?|files?|docs?)\//i.test(path));

/** Shows a page of the platform as it is. */
export const openPage = (href: SiteHref) => push(webPage(sitePath(href), projectOf(parseHref(href))));

/** Downloads a file and shows it, or tells why not. */
export function openFile(href: SiteHref): Promise<void> {
  const url = absUrl(href.trim());
  // To ask for it would do it: its page has a question first.
  if (deedOf(url) !== undefined) return Promise.resolve(openPage(url));
  return once(url, () => fetchAndShow(url));
}

let downloads = 0;

async function fetchAndShow(url: string) {
  const uri = fileIn('cache', FETCHED, `download-${++downloads}`);
  const place = (file: Download) => (isFile(file) ? uri : undefined);
  const file = await download(url, { isFollowed: true, isLost, place }).catch(async error => {
    await remove(uri);
    if (error instanceof StorageError) await sayNoFile(messageOf(error));
    else await say(t('Bağlantı yok — internet bağlantısını kontrol edin.'));
  });
  if (!file) return;
  if (isLost(file)) return void (await say(t('Oturum kapandı — yeniden giriş yapın.')));

  const type = mimeOf(file.type);
  const isHtml = file.ok && type === 'text/html';
  if (isHtml && [url, file.url].every(each => isPage(parseHref(each)))) return openPage(url);
  const refusal = type.includes('json') && refusalOf(file);
  if (refusal) await sayNoFile(refusal);
  else if (!file.ok) await say(t('Dosya alınamadı (HTTP {s}) — tekrar deneyin.', { s: file.status }));
  // Somebody's file is what its name says. Without a name it is a message of the network, such as a hotel's.
  else if (isHtml && !file.name) await sayNoFile('');
  else
    await handOver(nameOf(file), isHtml ? '' : type, end =>
      isFile(file) ? move(uri, end) : writeBytes(end, file.bytes),
    );
}

/** What may be large, and is no message of the server. */
const isFile = (file: Download) => file.ok && !isLost(file) && !/html|json/.test(file.type);

/** The server sends a document request without a session to its sign-in page, or to the page that offers the app. */
const isLost = ({ status, url }: Download) =>
  status === 401 || /\/(login|indir)\.php(\/|$)|\/app\/?$/i.test(parseHref(url).path);

/** Why the server gives no file; empty when the JSON is the file. */
function refusalOf({ ok, status, bytes }: Download): string {
  const error = parse(new TextDecoder().decode(bytes))?.error;
  if (error) return t(String(error));
  return ok ? '' : `HTTP ${status}`;
}

function nameOf({ name, url }: Download): string {
  const { file } = parseHref(url);
  return name || (isDocumentName(file) && decoded(file)) || `TAVIK-${new Date().toISOString().slice(0, 10)}`;
}
