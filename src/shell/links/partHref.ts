import type { SiteHref } from '../nav/records';

export function partHref(pid: number, unit: string, tab = ''): SiteHref {
  const colon = unit.indexOf(':');
  const kind = unit.slice(0, colon) === 'group' ? 'group' : 'pos';
  return `/part.php?pid=${pid}&kind=${kind}&id=${encodeURIComponent(unit.slice(colon + 1))}${tab && `&tab=${tab}`}`;
}
