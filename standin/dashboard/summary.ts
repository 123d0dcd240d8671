import type { ProjectSummary } from '@/features/dashboard/summaryRecords';
import { mondayOf, today } from '../days';
import { seesMoney } from '../finance/rights';
import { pagesOf } from '../menus';
import { filesOf } from '../projects/office';
import { spanOf } from '../projects/progress';
import { isOverdue, purchases } from '../purchasing/purchases';
import type { Purchase as Order } from '../purchasing/records';
import { openChecks } from '../quality/open';
import { failureRates } from '../quality/rates';
import { safetyOf } from '../safety/summary';
import type { Account, State } from '../state';
import { countDue } from '../work/board/desk';
import { manualShares } from '../work/shares';
import { areasOf } from './areaProgress';
import { focusOf, readsPage } from './focus';
import { speedOf } from './speed';

/** `/api/overview.php?a=summary` */
export function summaryOf(state: State, user: Account, pid: number): ProjectSummary {
  const pages = new Set(pagesOf(user, pid));
  const sees = (row: string) => readsPage(user, pages, row);
  const { scope } = state.steel(pid);
  const manual = manualShares(state, pid);
  return {
    view: {
      ...focusOf(user),
      areas: scope === 'shop' || scope === 'site' ? [scope] : [],
      money: seesMoney(user),
      pdf: pages.has('progrep'),
      links: {
        work: pages.has('yapilan_is'),
        hours: pages.has('hourssum'),
        quality: pages.has('kalite'),
      },
    },
    head: headOf(state, pid),
    manual: manual && { missing: manual.missing.length, counted: manual.counted },
    ...areasOf(state, pid),
    speed: sees('speed') ? outputOf(state, user, pid) : null,
    qual: sees('kalite') ? qualityOf(state, user, pid) : null,
    buy: sees('purchase') ? purchasesOf(state, pid) : undefined,
    hse: sees('hse') ? safetyOf(state, pid) : undefined,
  };
}

function headOf(state: State, pid: number): ProjectSummary['head'] {
  const file = filesOf(state).find(({ entry }) => entry.id === pid);
  if (!file) return null;
  const { entry, client, location, pm_name } = file;
  return {
    status: entry.completed ? 'done' : entry.phase === 'hazirlik' ? 'prep' : 'run',
    nos: entry.number,
    client,
    location,
    ...spanOf(state.steel(pid)),
    pms: pm_name ? [pm_name] : [],
  };
}

function outputOf(state: State, user: Account, pid: number): ProjectSummary['speed'] {
  const { rows = [], can_edit } = speedOf(state, user, pid);
  const own = (area: string) =>
    rows
      .filter(row => row.area === area)
      .map(({ name, unit, speed, target }) => ({
        name: name ?? '',
        unit,
        real: speed ? Number(speed) : null,
        plan: target ? Number(target) : null,
      }));
  return { can_cfg: can_edit, shop: own('shop'), site: own('site') };
}

/** What waits is counted as the quality desk lists it; on site, where nobody tracks pieces, by open inspections. */
function qualityOf(state: State, user: Account, pid: number): ProjectSummary['qual'] {
  const onSite = openChecks(state, pid).filter(({ area }) => area === 'site');
  const shop = countDue({ state, user, pid, steel: state.steel(pid) });
  return { ...failureRates(state, pid, user.lang), pending: { shop, site: onSite.length } };
}

const STATUS: Partial<Record<Order['st'], string>> = {
  req: 'requested',
  quote: 'quoted',
  appr: 'approved',
  ord: 'ordered',
  recv: 'delivered',
};

/** The most urgent first, what has come last. */
function purchasesOf(state: State, pid: number): ProjectSummary['buy'] {
  const orders = purchases(state, pid).filter(({ st }) => st in STATUS);
  const asked = orders.filter(({ at }) => at.slice(0, 7) === today().slice(0, 7));
  const rows = orders
    .map(order => {
      const { no, title, st, need, ord, recv } = order;
      // A service is one, whatever its unit.
      const [qty, unit] = [order.qty ?? 1, order.unit ?? ''];
      const status = STATUS[st] ?? st;
      const late = isOverdue(order);
      return { no, title, qty, unit, status, supplier: ord?.supplier, need, eta: recv?.date ?? ord?.eta, late };
    })
    .sort((a, b) => Number(a.status === 'delivered') - Number(b.status === 'delivered') || (a.need < b.need ? -1 : 1));
  const open = rows.filter(({ status }) => status !== 'delivered');
  const count = (is: (row: (typeof rows)[number]) => boolean) => open.filter(is).length;
  return {
    k: {
      open: open.length,
      late: count(({ late }) => late),
      week: count(({ eta }) => !!eta && mondayOf(eta) === mondayOf(today())),
      choose: count(({ status }) => status === 'quoted'),
      month: asked.length,
      month_got: asked.filter(({ st }) => st === 'recv').length,
    },
    rows,
  };
}
