import { apiBase } from '@/platform/appInfo';

/** Scheme and host of the platform's server, without a slash at the end. */
export const BASE = apiBase.replace(/\/+$/, '');

/** Scheme and host of an address, in lower case; empty when it is no web address. */
const originOf = (url: string) => /^https?:\/\/[^/?#\\]*/i.exec(url)?.[0].toLowerCase() ?? '';

export const siteOrigin = () => originOf(BASE);

/** Whether a link leads into the server's own site: a path, or an address of exactly its origin. */
export function isSiteUrl(url: unknown): boolean {
  const text = String(url ?? '').trim();
  if (text.startsWith('/')) return !/^\/[/\\]/.test(text);
  return originOf(text) !== '' && originOf(text) === siteOrigin();
}

/** An address of any web page stays as it is; everything else is a path on the server. */
export function absUrl(link: string): string {
  if (/^https?:\/\//i.test(link)) return link;
  return BASE + (link.startsWith('/') ? link : `/${link}`);
}

/** A photo or file on the server, loaded with the session cookie. */
export const photoUrl = (path: string) => BASE + path;
