import { absUrl, isSiteUrl } from '@/core/server/site';
import type { SiteHref } from '@/shell/nav/records';

/** The address to load for a link. What would leave the site opens its home page. */
export function siteUrl(href: SiteHref): string {
  const link = href.trim();
  const address = /^(https?:\/)?\//i.test(link) ? link : `/${link}`;
  return absUrl(isSiteUrl(address) ? address : '/home.php');
}
