import { isSet } from '@/core/figures';
import type { Filter, ViewQuery } from '../records';

type Loose = Record<string, string | number | null | undefined>;

/** What can be asked for: no empty values, and no mark within a page. */
export const cleaned = (query: Loose): ViewQuery =>
  Object.fromEntries(
    Object.entries(query).flatMap(([key, value]) => (isSet(value) && key !== '#' ? [[key, String(value)]] : [])),
  );

export const viewAddress = (query: ViewQuery) =>
  `/api/yonetim_view.php?${Object.entries(query)
    .map(pair => pair.map(encodeURIComponent).join('='))
    .join('&')}`;

/** The filters with what was chosen since they came: a second choice must not undo the first. */
export const chosenIn = (filters: Filter[], query: ViewQuery) =>
  filters.map((filter): Filter => {
    if (filter.k === 'select') return { ...filter, value: query[filter.name] ?? '' };
    if (filter.k === 'check' && query[filter.name]) return { ...filter, on: query[filter.name] !== '0' };
    return filter;
  });

/** What a block of filters asks for: `typed` are its searches, `changed` is what the user has just chosen. */
export function filtered(filters: Filter[], query: ViewQuery, typed: ViewQuery, changed: ViewQuery = {}): ViewQuery {
  const valuesOf = (...kinds: Filter['k'][]) =>
    Object.fromEntries(
      filters.flatMap(filter => {
        if (!kinds.includes(filter.k) || !('name' in filter) || !filter.name) return [];
        // A tick that is on by itself stays off once it was taken away.
        const off = query[filter.name] === '0' ? '0' : '';
        return [[filter.name, filter.k === 'check' && !filter.on ? off : filter.value]];
      }),
    );
  return cleaned({ ...valuesOf('hidden'), ...valuesOf('select', 'search', 'check'), ...typed, ...changed });
}
