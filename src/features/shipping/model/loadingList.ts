import { type Download, download } from '@/core/server/download';
import { type Lang, t } from '@/core/texts';
import { openReport } from '@/shared/report/openReport';
import { parseHref } from '@/shell/links/resolve';
import type { LoadingDocument, ShippingPackage } from '../records';

/** The address of a package's loading list; empty when it can't be one. `href`: the link that the server gave for it. */
export function shippingDocumentPath(pid: number, id: ShippingPackage['id'], lang: Lang, href = ''): string {
  const isKnown = Number.isSafeInteger(pid) && pid > 0 && /^[\w-]{1,40}$/.test(String(id));
  if (!isKnown || !/^(tr|de|en)$/.test(lang)) return '';
  const path = `/ladeliste.php?pid=${pid}&id=${id}&lang=${lang}`;
  if (!href) return path;

  const { q } = parseHref(href);
  const isOurs = /^\/ladeliste\.php\?[^#]+$/.test(href) && Number(q.pid) === pid && q.id === String(id);
  if (!isOurs || (q.t && !/^[\da-f]{32}$/.test(q.t))) return '';
  return q.t ? `${path}&t=${q.t}` : path;
}

const MOST_LETTERS = 8_388_608;
const BEFORE = '<script>(function () { var o = ';
const AFTER = '; document.open(); document.write(TAVIKDOC.doc(o)); document.close(); })();</script>';

const ACTIVE = /<(script|iframe|object|embed|img|link|style|form)\b|\bon\w+\s*=|\b(src|href)\s*=|url\s*\(|@import/i;
const TAGS = ['table', 'thead', 'tbody', 'tfoot', 'tr', 'th', 'td', 'b', 'svg', 'path'];

/** Takes the document out of the server's page, which would draw itself. Its markup is printed as it is: it is checked. */
export function shippingParseDocument(page: string, lang: Lang): LoadingDocument {
  const start = page.indexOf(`${BEFORE}{`) + BEFORE.length;
  const end = page.indexOf(`}${AFTER}`, start) + 1;
  if (page.length > MOST_LETTERS || start < BEFORE.length || !end) throw new Error('Invalid loading document');
  const found: unknown = JSON.parse(page.slice(start, end));
  if (!isDocument(found) || found.lang !== lang) throw new Error('Invalid loading document');

  const { title, file, sub, badge, foot, meta, html, sign } = found;
  if (ACTIVE.test(html)) throw new Error('Active loading document');
  const tags = [...html.matchAll(/<\/?([a-z]+)[^>]*>/gi)].map(([, name = '']) => name.toLowerCase());
  if (!tags.every(name => TAGS.includes(name))) throw new Error('Unexpected loading document markup');
  return { title, file, lang, sub, badge, foot, meta, html, sign };
}

const isTexts = (list: unknown, length: number) =>
  Array.isArray(list) && list.length === length && list.every(text => typeof text === 'string');

function isDocument(found: unknown): found is LoadingDocument {
  const { title, sub, badge, foot, file, meta, sign, html } = found as Record<keyof LoadingDocument, unknown>;
  return (
    isTexts([title, sub, badge, foot, file, html], 6) &&
    title !== '' &&
    Array.isArray(meta) &&
    meta.length === 4 &&
    meta.every(row => isTexts(row, 2)) &&
    isTexts(sign, 3) &&
    String(html).startsWith('<table class="t">') &&
    String(html).endsWith('</table>')
  );
}

/** Without a session the server may send the request on to its sign-in page. */
const isLost = ({ status }: Download) => status === 401 || status === 0;

/** Shows a package's loading list as a document of the app. */
export async function openShippingDocument(
  pid: number,
  id: ShippingPackage['id'],
  lang: Lang,
  href?: string,
): Promise<void> {
  const path = shippingDocumentPath(pid, id, lang, href);
  const page = path ? await download(path, { isLost }) : null;
  const document = page?.ok && page.type === 'text/html' && readDocument(page.bytes, lang);
  if (!document) throw new Error(t('Dosya alınamadı — tekrar deneyin.'));
  await openReport({ ...document, html: closedTable(document.html) });
}

/** No total stands alone on a page: the last row goes with it, as in the app's own tables. */
const closedTable = (html: string) => html.replace(/(<tr\b(?:(?!<tr\b).)*)(<\/tbody>\s*<tfoot>)/is, '$2$1');

/** To the user a page that can't be read is one that didn't come. */
function readDocument(bytes: Uint8Array, lang: Lang): LoadingDocument | null {
  try {
    return shippingParseDocument(new TextDecoder().decode(bytes), lang);
  } catch {
    return null;
  }
}
