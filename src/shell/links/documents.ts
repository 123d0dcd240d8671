import { say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { fetchRenewed } from '@/core/server/download';
import { absUrl, isSiteUrl } from '@/core/server/site';
import { t } from '@/core/texts';
import { writeBytes } from '@/platform/files';
import { openAddress } from '@/platform/links';
import type { SiteHref } from '../nav/records';
import { decoded, dispositionName, isDocumentName, mimeOf } from './fileNames';
import { push } from './go';
import { handOver, sayNoFile } from './handOver';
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
  /^\/api\//i.test(path) ||
  isDocumentName(path) ||
  Boolean(q.a) ||
  ['export', 'download', 'dl'].some(name => name in q) ||
  (!path.endsWith('.php') && /\/(uploads?|files?|docs?)\//i.test(path));

/** Shows a page of the platform as it is. */
export const openPage = (href: SiteHref) => push(webPage(sitePath(href), projectOf(parseHref(href))));

/** Downloads a file and shows it, or tells why not. */
export async function openFile(href: SiteHref): Promise<void> {
  const url = absUrl(href.trim());
  const answer = await fetchRenewed(url, isLost).catch(() => null);
  if (!answer) return void (await say(t('Bağlantı yok — internet bağlantısını kontrol edin.')));
  if (isLost(answer)) return void (await say(t('Oturum kapandı — yeniden giriş yapın.')));

  const type = mimeOf(answer.headers.get('content-type') ?? '');
  if (answer.ok && type === 'text/html') return openPage(url);
  try {
    const refusal = type.includes('json') && (await refusalOf(answer.clone()));
    if (refusal) await sayNoFile(refusal);
    else if (!answer.ok) await say(t('Dosya alınamadı (HTTP {s}) — tekrar deneyin.', { s: answer.status }));
    else {
      const bytes = new Uint8Array(await answer.arrayBuffer());
      await handOver(nameOf(answer, url), type, uri => writeBytes(uri, bytes));
    }
  } catch (error) {
    await sayNoFile(messageOf(error));
  }
}

/** The server sends a document request without a session to its sign-in page, or to the page that offers the app. */
const isLost = ({ status, url }: Response) =>
  status === 401 || /\/(login|indir)\.php(\/|$)|\/app\/?$/i.test(parseHref(url).path);

/** Why the server gives no file; empty when the JSON is the file. */
async function refusalOf(answer: Response): Promise<string> {
  const reply = await answer.json().catch(() => null);
  if (reply?.error) return t(String(reply.error));
  return answer.ok ? '' : `HTTP ${answer.status}`;
}

function nameOf(answer: Response, url: string): string {
  const { file } = parseHref(answer.url || url);
  const named = dispositionName(answer.headers.get('content-disposition')) || (isDocumentName(file) && decoded(file));
  return named || `TAVIK-${new Date().toISOString().slice(0, 10)}`;
}
