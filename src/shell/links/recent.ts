import { store } from '@/core/deviceStore';
import type { SiteHref } from '../nav/records';

/** A page that the user opened, as the home screen offers it again. */
export type RecentPage = {
  /** Its title. */
  t: string;
  /** Where it belongs, such as the project's number and name; may be empty. */
  c: string;
  u: SiteHref;
  /** When it was opened, in milliseconds. */
  at: number;
};

const KEY = 'tavik_recent';
const MOST_KEPT = 8;

export async function addRecent(href: SiteHref, title: string, context = ''): Promise<void> {
  if (!href || !title || /\/(home|login|register|forgot|logout)\.php/.test(href)) return;
  const others = (await readAll()).filter(page => page.u !== href);
  const pages: RecentPage[] = [{ t: title, c: context, u: href, at: Date.now() }, ...others];
  await store.set(KEY, JSON.stringify(pages.slice(0, MOST_KEPT)));
}

/** The newest first. */
export const recentList = async (n = 6): Promise<RecentPage[]> => (await readAll()).slice(0, n);

async function readAll(): Promise<RecentPage[]> {
  try {
    const pages = JSON.parse((await store.get(KEY)) ?? '[]');
    return Array.isArray(pages) ? pages : [];
  } catch {
    return [];
  }
}
