import { absUrl, isSiteUrl } from '@/core/server/site';
import { session } from '@/core/session/session';
import { projectCaption } from '../nav/menuSearch';
import type { SiteHref } from '../nav/records';
import { noteChosen } from './deeds';
import { isOutside, openDoc, openOutside } from './documents';
import { inProject, push } from './go';
import { addRecent } from './recent';
import { type ParsedLink, parseHref, projectOf, resolveHref, sitePath, webHref } from './resolve';

const isPage = ({ file }: ParsedLink) => file.endsWith('.php');

/** Whether a page of the platform answers with a document: an action, or a page made for paper. */
export const isDocument = (link: ParsedLink) =>
  (isPage(link) && Boolean(link.q.a)) || /(_print|_report|indir|ladeliste)\.php$/.test(link.file);

/**
 * Opens any link: the screen that stands for the page, else the page itself, a document, or another app. With a title
 * the page is kept among the recent pages; the context says where it belongs, such as its project.
 */
export function openHref(href: SiteHref | null | undefined, title = '', context = ''): Promise<void> | undefined {
  const link = String(href ?? '').trim();
  if (!link) return;
  if (isOutside(link)) return openOutside(link);
  const path = sitePath(link);
  if (!isSiteUrl(path)) return;

  const parsed = parseHref(link);
  if (isDocument(parsed)) return openDoc(link);
  if (parsed.file === 'logout.php') return;
  const target = inProject(resolveHref(link, title));
  if (isPage(parsed) && title) {
    const project = session.read().me?.projects.find(({ id }) => id === Number(target.params.pid));
    const place = project ? projectCaption(project) : '';
    const isNamed = !project || !!projectOf(parsed);
    const page = isNamed ? path : webHref(target.pathname.slice(1), target.params);
    addRecent(page, title, context || (place === title ? '' : place));
  }
  push(target);
}

/** Opens a page or file of the platform as it is. Before the sign-in there is no screen for it but the browser. */
export const openSite = (path: string) => (session.read().me ? openDoc(path) : openOutside(absUrl(path)));

/** The same for a button that says what the page will do: nobody is asked again. Never for a link from outside. */
export function openChosen(path: string) {
  noteChosen(path);
  return openSite(path);
}
