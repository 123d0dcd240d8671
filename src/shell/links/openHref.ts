import { absUrl, isSiteUrl } from '@/core/server/site';
import { session } from '@/core/session/session';
import type { SiteHref } from '../nav/records';
import { isOutside, openDoc, openOutside } from './documents';
import { push } from './go';
import { addRecent } from './recent';
import { parseHref, resolveHref, sitePath } from './resolve';

const DOCUMENT_PAGE = /(_print|_report|indir|ladeliste)\.php$/;

/**
 * Opens any link: the screen that stands for the page, else the page itself, a document, or another app. With a title
 * the page is kept among the recent pages; the context says where it belongs, such as its project.
 */
export function openHref(href: SiteHref | null | undefined, title = '', context = '') {
  const link = String(href ?? '').trim();
  if (!link) return;
  if (isOutside(link)) return void openOutside(link);
  const path = sitePath(link);
  if (!isSiteUrl(path)) return;

  const { file, q } = parseHref(link);
  const isPage = file.endsWith('.php');
  if ((isPage && q.a) || DOCUMENT_PAGE.test(file)) return openDoc(link);
  if (file === 'logout.php') return;
  if (isPage && title) addRecent(path, title, context);
  push(resolveHref(link, title));
}

/** Opens a page or file of the platform as it is. Before the sign-in there is no screen for it but the browser. */
export function openSite(path: string) {
  if (session.read().me) openDoc(path);
  else openOutside(absUrl(path));
}
