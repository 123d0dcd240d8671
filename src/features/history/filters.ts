/** As they stand in the address of the screen, in the request and in its answer. */
const HISTORY_FILTERS = ['proj', 'm', 'u', 'from', 'to', 'q', 'n'] as const;

/** Project, module, user, first and last day, search, and how many rows; an empty text filters nothing. */
export type HistoryFilterSet = Record<(typeof HISTORY_FILTERS)[number], string>;

const isDate = (text: string) => /^\d{4}-\d{2}-\d{2}$/.test(text);

export function historyFilters(params: Record<string, unknown> = {}): HistoryFilterSet {
  const texts = HISTORY_FILTERS.map(key => {
    const text = String(params[key] ?? '').trim();
    return [key, (key === 'from' || key === 'to') && !isDate(text) ? '' : text];
  });
  return Object.fromEntries(texts);
}

/** The same for the same rows, so that it also names what a page shows. */
export const historyQuery = (pid: number, params?: Record<string, unknown>) =>
  Object.entries({ pid: String(pid || ''), ...historyFilters(params) })
    .filter(([, value]) => value && value !== '0')
    .map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
    .join('&');

/** What the server sends when it isn't told how many. */
const FIRST = 150;

/** No request asks for more rows. */
export const MOST_ROWS = 1000;

export const historyNextLimit = (n?: string | number) => Math.min(MOST_ROWS, Math.max(50, Number(n) || FIRST) + FIRST);
