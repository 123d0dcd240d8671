import type { Href } from 'expo-router';
import { groupedBy } from '@/core/groupedBy';
import type { SiteHref } from '../nav/records';
import { ROUTES, type RouteEntry } from './routes';

type Query = Readonly<Record<string, string>>;

export type ParsedLink = {
  /** Begins with a slash; without scheme, host, query and hash. */
  readonly path: string;
  /** The last part of the path. */
  readonly file: string;
  readonly q: Query;
  readonly hash: string;
};

/** Where a link leads, as the router's `push` and `replace` take it. */
type NavTarget = Extract<Href, object> & { readonly pathname: string; readonly params: Query };

type RouteParams = Readonly<Record<string, string | number | readonly string[] | null | undefined>>;

/** The link as a path on the server. */
export function sitePath(href: SiteHref): string {
  const path = href.trim().replace(/^https?:\/\/[^/?#\\]*/i, '');
  return path.startsWith('/') ? path : `/${path}`;
}

const MOST_KEPT = 1000;

/** Menus resolve the same links on every drawing. */
const parsed = new Map<string, ParsedLink>();

export function parseHref(href: SiteHref | null | undefined): ParsedLink {
  const text = String(href ?? '');
  let link = parsed.get(text);
  if (!link) {
    if (parsed.size >= MOST_KEPT) parsed.clear();
    link = parse(text);
    parsed.set(text, link);
  }
  return link;
}

function parse(text: string): ParsedLink {
  const [page = '', ...afterHash] = sitePath(text).split('#');
  const [path = '', ...query] = page.split('?');
  return {
    path,
    file: path.slice(path.lastIndexOf('/') + 1),
    q: Object.fromEntries(query.join('?').split('&').filter(Boolean).map(readPair)),
    hash: afterHash.join('#'),
  };
}

function readPair(pair: string): [name: string, value: string] {
  const [name = '', ...rest] = pair.split('=');
  const value = rest.join('=');
  try {
    return [decodeURIComponent(name), decodeURIComponent(value.replaceAll('+', ' '))];
  } catch {
    return [name, value];
  }
}

function queryText(query: Query): string {
  const pairs = Object.entries(query).map(pair => pair.map(encodeURIComponent).join('='));
  return pairs.length ? `?${pairs.join('&')}` : '';
}

/** The project that a link names; empty when it names none. */
export const projectOf = ({ file, q }: ParsedLink) => q.pid || (file === 'project.php' && q.id) || '';

const rowsOfFile = groupedBy(ROUTES, ({ f }) => f);
/** The first one that opens a screen stands for it. */
const rowOfScreen = new Map(ROUTES.toReversed().map(row => [row.screen, row]));

/** The row that stands for a link; null for a page without a screen. */
export function entryForHref(href: SiteHref | null | undefined): RouteEntry | null {
  const link = parseHref(href);
  const query = matchedQuery(link);
  const matches = ({ q = {}, h }: RouteEntry) =>
    Object.entries(q).every(([name, value]) => query[name] === value) &&
    (h === undefined || link.hash === h || link.hash.startsWith(`${h}/`));
  return rowsOfFile.get(link.file)?.find(matches) ?? null;
}

function matchedQuery(link: ParsedLink): Query {
  const { file, q } = link;
  if (file === 'project.php') return { ...q, tab: q.tab || tabInHash(link) };
  if (file === 'project_setup.php') return { ...q, step: q.step || 'info' };
  return q;
}

/** A project page may name its tab in the hash. */
const tabInHash = ({ file, q, hash }: ParsedLink) =>
  file === 'project.php' && !q.tab && /^[a-z]+$/.test(hash) ? hash : '';

const target = (pathname: string, params: Query) => ({ pathname, params }) as NavTarget;

/** A page of the web platform, shown as it is. */
export const webPage = (href: SiteHref, pid: string, title = '') =>
  target('/web', { href, ...(pid && { pid }), ...(title && { title }) });

/** The screen and its parameters for a link. The title is only for pages without a screen of their own. */
export function resolveHref(href: SiteHref | null | undefined, title?: string): NavTarget {
  const link = parseHref(href);
  const { path, file, q, hash } = link;
  if (!file.endsWith('.php')) return target(path.replace(/^\/app(?=\/|$)/, '') || '/', q);
  if (file === 'chat.php' && !q.pid) return target('/chats', {});

  const pid = projectOf(link);
  const row = entryForHref(href);
  if (!row) return webPage(path + queryText(q) + (hash && `#${hash}`), pid, title);

  const passed = (row.pass ?? []).flatMap(name => (q[name] === undefined ? [] : [[name, q[name]]]));
  return target(row.screen === 'index' ? '/' : `/${row.screen}`, {
    ...(pid && { pid }),
    ...Object.fromEntries(passed),
    ...(hash && !tabInHash(link) && { hash }),
  });
}

/** The link of a screen with its parameters; empty when no page of the platform stands for it. */
export function webHref(screen: string, params: RouteParams = {}): SiteHref {
  const row = rowOfScreen.get(screen);
  if (!row) return '';
  const query: Record<string, string> = {};
  for (const [name, value] of Object.entries(row.q ?? {})) if (value) query[name] = value;
  if (params.pid && row.scope !== 'global') query[row.f === 'project.php' ? 'id' : 'pid'] = String(params.pid);
  for (const name of row.pass ?? []) if (params[name] != null) query[name] = String(params[name]);
  return `/${row.f}${queryText(query)}${row.h ? `#${row.h}` : ''}`;
}

/** The link of any screen, also of one that only the app has. */
export function linkOf(screen: string, params: RouteParams = {}): SiteHref {
  if (screen === 'web' && params.href) return String(params.href);
  const pairs = Object.entries(params).filter(([name, value]) => name !== 'hash' && value != null);
  const query = pairs.map(([name, value]) => `${name}=${value}`).join('&');
  return webHref(screen, params) || `/app/${screen === 'index' ? '' : screen}${query && `?${query}`}`;
}

/** The row of the screen that is showing. */
export function entryForRoute(screen: string, params: RouteParams = {}): RouteEntry | null {
  if (screen === 'web' && params.href) return entryForHref(String(params.href));
  return rowOfScreen.get(screen) ?? null;
}
