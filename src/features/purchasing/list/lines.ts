import type { PurchaseRow } from '../records';
import type { PurchaseGroup } from '../rules/groups';

/** What the page draws one below the other. */
export type Line =
  | { is: 'heading'; key: string; group: PurchaseGroup; isOpen: boolean }
  | { is: 'card' | 'fields'; key: string; row: PurchaseRow }
  | { is: 'none'; key: string }
  | { is: 'more'; key: string; group: string; what: 'isWhole' | 'hasClosed'; count: number };

/** How the user has unfolded a group. */
export type Unfolded = { isOpen?: boolean; isWhole?: boolean; hasClosed?: boolean };

/** A group begins with so many rows. */
const FIRST = 40;

export function linesOf(groups: PurchaseGroup[], unfolded: Record<string, Unfolded>): Line[] {
  return groups.flatMap(group => {
    const { key, label, isCards, project } = group;
    const { isOpen = project?.isExpanded ?? true, isWhole, hasClosed } = unfolded[key] ?? {};
    const lines: Line[] = label ? [{ is: 'heading', key, group, isOpen }] : [];
    if (!isOpen) return lines;
    const closed = project?.closed ?? [];
    const rows = hasClosed ? [...group.rows, ...closed] : group.rows;
    const shown = isWhole ? rows : rows.slice(0, FIRST);
    const more = (what: 'isWhole' | 'hasClosed', count: number): Line[] =>
      count ? [{ is: 'more', key: `${key} ${what}`, group: key, what, count }] : [];
    return [
      ...lines,
      ...shown.map(row => ({ is: isCards ? ('card' as const) : ('fields' as const), key: `${key} ${row.id}`, row })),
      ...(project && !rows.length ? [{ is: 'none' as const, key: `${key} none` }] : []),
      ...more('isWhole', rows.length - shown.length),
      ...more('hasClosed', hasClosed ? 0 : closed.length),
    ];
  });
}
