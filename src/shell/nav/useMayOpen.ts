import { useSession } from '@/core/session/useSession';
import { resolveHref } from '../links/resolve';
import { screenHidden } from './gates';
import type { SiteHref } from './records';

/** Whether the user's role may open the screen behind a link. One that ends at a closed door isn't offered. */
export function useMayOpen(): (href: SiteHref) => boolean {
  const role = useSession().me?.user.role ?? '';
  return href => {
    const { pathname, params } = resolveHref(href);
    return !screenHidden(pathname.slice(1) || 'index', params, role);
  };
}
