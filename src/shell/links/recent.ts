import { store } from '@/core/deviceStore';
import { userId } from '@/core/session/ownWork';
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

/** By the user's id. */
type AllPages = Record<number, RecentPage[]>;

export async function addRecent(href: SiteHref, title: string, context = ''): Promise<void> {
  if (!href || !title || /\/(home|login|register|forgot|logout)\.php/.test(href)) return;
  const user = userId();
  const all = await readAll(user);
  const others = (all[user] ?? []).filter(page => page.u !== href);
  const pages: RecentPage[] = [{ t: title, c: context, u: href, at: Date.now() }, ...others];
  await write({ ...all, [user]: pages.slice(0, MOST_KEPT) });
}

/** The newest first. */
export async function recentList(n = 6): Promise<RecentPage[]> {
  const user = userId();
  return ((await readAll(user))[user] ?? []).slice(0, n);
}

const write = (all: AllPages) => store.set(KEY, JSON.stringify(all));

async function readAll(user: number): Promise<AllPages> {
  try {
    const kept = JSON.parse((await store.get(KEY)) ?? '{}');
    if (!Array.isArray(kept)) return kept ?? {};
    // Older versions kept one list for everybody. It goes to the first who asks: the user who is still signed in.
    const all = { [user]: kept };
    await write(all);
    return all;
  } catch {
    return {};
  }
}
