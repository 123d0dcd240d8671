import { daysBetween } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import { groupedBy } from '@/core/groupedBy';
import { sortNatural } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { PurchaseBoot, PurchaseRow, PurchaseStatus } from '../records';
import { isOpen, isOverdue, isToOrder, projectKey, rowsOf, type TabKey } from './tabs';

/** A part of a tab under a heading, which may be empty. */
export type PurchaseGroup = {
  key: string;
  label: string;
  rows: PurchaseRow[];
  /** Its rows are cards, else lines of a table. */
  isCards: boolean;
  project?: ProjectState;
};

type ProjectState = {
  /** Its requests that are over; `rows` holds the others. */
  closed: PurchaseRow[];
  isExpanded: boolean;
  quotes: number;
  approved: number;
  late: number;
};

const SOON = ['late', 'week', 'two', 'later', 'nodate'] as const;

/** How soon something is needed. */
export function urgency({ need }: PurchaseRow, today: string): (typeof SOON)[number] {
  if (!need) return 'nodate';
  if (need < today) return 'late';
  const days = daysBetween(today, need);
  return days <= 7 ? 'week' : days <= 14 ? 'two' : 'later';
}

/** After every date. */
const NO_DATE = '9999';

const byNeed = (rows: PurchaseRow[]) => sortNatural(rows, ({ need }) => need || NO_DATE);

const count = (rows: PurchaseRow[], state: PurchaseStatus) => rows.filter(({ st }) => st === state).length;

function projectGroups({ proj_meta, today }: PurchaseBoot, rows: PurchaseRow[]): PurchaseGroup[] {
  const projects = groupedBy(rows, projectKey);
  const groups = [...projects].map(([key, all]) => {
    const { no, name } = proj_meta[key] ?? {};
    const open = all.filter(isOpen);
    const project = {
      closed: all.filter(row => !isOpen(row)),
      isExpanded: projects.size <= 3 || open.length > 0,
      quotes: count(all, 'quote'),
      approved: count(all, 'appr'),
      late: all.filter(row => isOverdue(row, today)).length,
    };
    return { key, label: dotted(no, name) || key, rows: byNeed(open), isCards: true, project };
  });
  const firstNeed = (open: PurchaseRow[]) => open.find(isToOrder)?.need || NO_DATE;
  return sortNatural(groups, ({ rows: open, label }) => `${firstNeed(open)} ${label}`);
}

const STATES = ['quote', 'appr', 'req', 'ord', 'recv', 'rej', 'can'] as const;

/** What a tab shows of the visible rows; the goods receipt and the suppliers have pages of their own. */
export function groupsOf(boot: PurchaseBoot, visible: PurchaseRow[], tab: TabKey): PurchaseGroup[] {
  const rows = rowsOf(tab, visible, boot);
  const filled = (groups: PurchaseGroup[]) => groups.filter(group => group.rows.length);
  switch (tab) {
    case 'up':
      return filled(
        SOON.map(soon => ({
          key: `up${soon}`,
          label: wt(`p5.buy.up.${soon}`),
          rows: byNeed(rows.filter(row => urgency(row, boot.today) === soon)),
          isCards: true,
        })),
      );
    case 'all':
      return filled(
        STATES.map(state => ({
          key: `g${state}`,
          label: wt(state === 'quote' && boot.can?.pm ? 'p5.buy.g.quote_pm' : `p5.buy.g.${state}`),
          rows: rows.filter(({ st }) => st === state),
          isCards: true,
        })),
      );
    case 'proj':
      return projectGroups(boot, rows);
    case 'recv':
    case 'sup':
      return [];
    case 'ord':
      // What has come stands behind what is still to come.
      return [{ key: tab, label: '', rows: sortNatural(rows, arrival), isCards: false }];
    default:
      return [{ key: tab, label: '', rows, isCards: tab === 'dep' || tab === 'mine' }];
  }
}

const arrival = ({ st, ord }: PurchaseRow) => `${st === 'recv' ? 1 : 0} ${ord?.eta || NO_DATE}`;

/** The figures above the list; `sum` is what was ordered this month. */
export function figuresOf(rows: PurchaseRow[], today: string) {
  const ordered = rows.filter(({ st, ord }) => (st === 'ord' || st === 'recv') && isSameMonth(ord?.date, today));
  return {
    quotes: count(rows, 'quote'),
    approved: count(rows, 'appr'),
    ordered: count(rows, 'ord'),
    late: rows.filter(({ late }) => late).length,
    sum: sum(ordered, ({ total }) => toNumber(total)),
  };
}

const isSameMonth = (day: string | null | undefined, today: string) => day?.slice(0, 7) === today.slice(0, 7);
