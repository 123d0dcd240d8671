import { wt } from '@/core/server/webDict';
import type { PurchaseBoot, PurchaseRow, PurchaseStatus } from '../records';

/** What a list of requests can show, from what is to be ordered next to the suppliers. */
export type TabKey =
  'up' | 'proj' | 'all' | 'dep' | 'open' | 'sa' | 'sawait' | 'saord' | 'mine' | 'ord' | 'recv' | 'sup';

export type Tab = { key: TabKey; label: string; count: number; isRed: boolean };

const isIn =
  (...states: PurchaseStatus[]) =>
  ({ st }: PurchaseRow) =>
    states.includes(st);

export const isToOrder = isIn('req', 'quote', 'appr');
export const isOpen = isIn('req', 'quote', 'appr', 'ord');

export const isOverdue = (row: PurchaseRow, today: string) => isToOrder(row) && !!row.need && row.need < today;

/** Names the series or project of a request as `proj_meta` does. */
export const projectKey = ({ sid, pid }: PurchaseRow) => (sid ? `s${sid}` : `p${pid}`);

/** Who sees the requests of all projects can keep to his own projects, his own requests, and those of a series. */
export function visibleRows({ rows, scope, see_all, my_pids, me }: PurchaseBoot, isOnlyMine = true): PurchaseRow[] {
  if (scope !== 'all' || !see_all || !isOnlyMine) return rows;
  const own = new Set<unknown>(my_pids);
  return rows.filter(({ sid, pid, by_id }) => sid || own.has(pid) || by_id === me.id);
}

const LISTED: Record<TabKey, (row: PurchaseRow, me: PurchaseBoot['me']) => boolean> = {
  up: isToOrder,
  proj: () => true,
  all: () => true,
  dep: ({ st, can_appr }) => st === 'quote' && !!can_appr,
  open: isOpen,
  sa: isIn('req'),
  sawait: isIn('quote'),
  saord: isIn('appr'),
  mine: ({ by_id }, me) => by_id === me.id,
  ord: isIn('ord', 'recv'),
  recv: isIn('ord'),
  sup: () => false,
};

export const rowsOf = (tab: TabKey, rows: PurchaseRow[], { me }: Pick<PurchaseBoot, 'me'>) =>
  rows.filter(row => LISTED[tab](row, me));

/** The tabs that the user has, of the visible rows. */
export function tabsOf(boot: PurchaseBoot, rows: PurchaseRow[]): Tab[] {
  const { today, recv_read, suppliers } = boot;
  const can = boot.can ?? {};
  const isEverywhere = boot.scope === 'all';
  const isOffice = can.all || can.buyer;

  function tab(key: TabKey, isRed: (row: PurchaseRow) => boolean = () => false): Tab {
    const listed = rowsOf(key, rows, boot);
    const count =
      key === 'sup' ? suppliers.length : key === 'proj' ? new Set(listed.map(projectKey)).size : listed.length;
    const label = wt(key === 'recv' ? 'p5.recv.title' : `p5.buy.tab.${key}`);
    return { key, label, count, isRed: listed.some(isRed) };
  }

  const always = () => true;
  const approvals = tab('dep', always);
  const tabs = [
    (isOffice || can.create) && tab('up', row => isOverdue(row, today)),
    isEverywhere && isOffice && tab('proj'),
    can.all && tab('all', ({ st }) => !!can.pm && st === 'quote'),
    !can.pm && approvals.count > 0 && approvals,
    can.pm && !isEverywhere && tab('open'),
    can.buyer && tab('sa', always),
    can.buyer && tab('sawait'),
    can.buyer && tab('saord', always),
    can.create && tab('mine'),
    isOffice && tab('ord'),
    !isEverywhere && recv_read && tab('recv', ({ late }) => !!late),
    can.sup && tab('sup'),
  ];
  return tabs.filter(each => !!each);
}

/** Where links with a state lead: the buyer's own tab comes first. */
const FOR_STATUS = new Map<string | undefined, TabKey[]>([
  ['requested', ['sa', 'all']],
  ['quoted', ['sawait', 'all']],
  ['approved', ['saord', 'all']],
  ['ordered', ['ord']],
  ['delivered', ['ord']],
]);

/** The tab that a link asks for, else the one of the last visit, else the first; undefined without any. */
export function tabToOpen(tabs: Tab[], link: { tab?: string; status?: string }, last: string): TabKey | undefined {
  const wanted: string[] = link.tab ? [link.tab] : (FOR_STATUS.get(link.status) ?? [last]);
  const known = wanted.find(key => tabs.some(tab => tab.key === key));
  return tabs.find(({ key }) => key === known)?.key ?? tabs[0]?.key;
}

/** What a tab is for, above its rows. */
export const tabHint = (tab: TabKey) => (['all', 'recv', 'sup'].includes(tab) ? '' : wt(`p5.buy.${tab}_hint`));

/** In place of its rows when there are none. */
export function tabEmpty(tab: TabKey): string {
  if (tab === 'up') return wt('p5.buy.up.empty');
  const hasOwn = ['mine', 'open', 'sa', 'sawait', 'saord', 'ord'].includes(tab);
  return wt(hasOwn ? `p5.buy.${tab}_empty` : 'p5.buy.all_empty');
}
