import { isSiteUrl } from '@/core/server/site';
import { deedOf, isPage } from '@/shell/links/deeds';
import { isOutside, openOutside } from '@/shell/links/documents';
import { push } from '@/shell/links/go';
import { isDocument, openSite } from '@/shell/links/openHref';
import { type ParsedLink, parseHref, resolveHref } from '@/shell/links/resolve';

/** What a web view does with an address: load it, stay where it is, or sign in again first. */
type Verdict = 'load' | 'stop' | 'login';

const isSamePage = (a: ParsedLink, b: ParsedLink) =>
  a.path === b.path && JSON.stringify(Object.entries(a.q)) === JSON.stringify(Object.entries(b.q));

/**
 * Judges an address that the page at `current` leads to. What doesn't belong into a web view opens where it belongs: on
 * its own screen (with `open`), as a document, or in another app.
 */
export function decide(url: string, current: string, open = push): Verdict {
  if (/^($|about:|data:|blob:|javascript:)/i.test(url)) return 'load';
  if (!isSiteUrl(url)) {
    if (isOutside(url)) openOutside(url);
    return 'stop';
  }
  const link = parseHref(url);
  if (link.file === 'logout.php') return 'stop';
  if (link.file === 'login.php') return 'login';
  if (isSamePage(link, parseHref(current))) return 'load';

  const screen = resolveHref(url);
  // The storage page has a screen, but the consent to a cloud drive is given on the page: its own steps stay there.
  const isStorage = [link, parseHref(current)].every(({ file }) => file === 'storage.php');
  // The address of a screen is one word; whatever else is no page is a file.
  const isShown = screen.pathname === '/web' ? isPage(link) : /^\/\w*$/.test(screen.pathname);
  // A page may show what others have written: a link in it asks like any other.
  const isHarmless = screen.pathname === '/web' && deedOf(url) === undefined;
  if (isDocument(link) || (isStorage && 'export' in link.q) || !isShown) openSite(url);
  else if (isStorage || isHarmless) return 'load';
  else open(screen);
  return 'stop';
}
