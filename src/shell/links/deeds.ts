import { confirm, say } from '@/core/dialogs';
import { decoded } from '@/core/server/dispositionName';
import { absUrl } from '@/core/server/site';
import { t } from '@/core/texts';
import type { SiteHref } from '../nav/records';
import { type ParsedLink, parseHref } from './resolve';

/** A page of the platform. All else there is a file, whatever type it comes with: somebody may have uploaded it. */
export const isPage = ({ path, q }: ParsedLink) =>
  /^\/(?!api\.php$)(\w+\.php)?$/i.test(path) && !['export', 'download', 'dl'].some(name => name in q);

/** How the platform itself writes the address of a script. Any other way would get past the names below. */
const isPlain = (href: SiteHref, path: string) =>
  !/[\t\n\r]/.test(href) && (!/\.php([/\\;]|$)/i.test(decoded(path)) || /^\/(api\/)?\w+\.php$/i.test(path));

/** What the weekly report's page only shows. With anything else in its address it sends the report. */
const SHOWN = /^(pid|kw|yr|mode|lang|secs)$/;

/**
 * What a page does by being opened, as a question to the user; empty when no link may do it. Links come from anywhere:
 * from colleagues, from other apps, from any web page.
 */
export function deedOf(href: SiteHref): string | undefined {
  const { path, file, q, hash } = parseHref(href);
  if (!isPlain(href, path)) return '';
  const given = Object.keys(q);
  switch (file.toLowerCase()) {
    case 'logout.php':
    case 'saha_auth.php':
      return '';
    case 'storage.php':
      return given.every(name => name === 'export') ? undefined : '';
    case 'ilerleme_raporu.php': {
      const more = given.filter(name => !SHOWN.test(name));
      if (!more.length && /^(pdf)?$/.test(hash)) return undefined;
      return t('Rapor {s} adresine gönderilsin mi?', { s: more.map(name => q[name]).join(', ') || '…' });
    }
  }
}

/** Addresses whose deed the user has just chosen on one of the app's own screens. No link can get in here. */
const chosen = new Set<string>();

export const noteChosen = (path: SiteHref) => void chosen.add(absUrl(path));

/** What the user has chosen counts for one time. */
export const noteOpened = (url: string) => void chosen.delete(url);

/** Whether a page may open at once. */
export const isHarmless = (url: string) => chosen.has(url) || (isPage(parseHref(url)) && deedOf(url) === undefined);

/** Asks the user about a page that isn't harmless, or tells him that it doesn't open. */
export async function mayOpen(url: string): Promise<boolean> {
  const question = isPage(parseHref(url)) && deedOf(url);
  if (question) return (await confirm(question, t('Bunu bir bağlantı başlattı.'), t('Gönder'))) === true;
  await say(t('Bu ekran açılamadı'));
  return false;
}
