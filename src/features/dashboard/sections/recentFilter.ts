import { keysOf } from '@/core/keys';
import type { RecentItem } from '@/features/dashboard/records';

export type RecentFilter = 'all' | 'shop' | 'site' | 'quality' | 'buy';

const MATCHES: Record<RecentFilter, (item: RecentItem) => boolean> = {
  all: () => true,
  shop: ({ area }) => area === 'shop',
  site: ({ area, kind }) => area === 'site' || kind === 'ship',
  quality: ({ area, kind, state }) => area === 'quality' || kind === 'insp' || (kind === 'field' && state === 'nok'),
  buy: ({ kind }) => kind === 'delivery',
};

export const filterRecent = (items: RecentItem[], filter: RecentFilter) => items.filter(MATCHES[filter]);

/** Those that find something; none when there is nothing to choose between. */
export function recentFilters(items: RecentItem[]): RecentFilter[] {
  const found = keysOf(MATCHES).filter(filter => filter === 'all' || items.some(MATCHES[filter]));
  return found.length > 2 ? found : [];
}
