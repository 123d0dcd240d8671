import type { ProjectSummary } from '../../src/features/dashboard/summaryRecords';
import { inspections } from '../inspections/inspections';
import { STAGES, type Stage } from '../inspections/records';
import { pagesOf } from '../menus';
import { isOpen, ncrs } from '../ncr/ncrs';
import { gapsOf } from '../people/certGaps';
import { filesOf } from '../projects/office';
import { spanOf } from '../projects/progress';
import { isUnderWay, purchases } from '../purchasing/purchases';
import type { Purchase as Order } from '../purchasing/records';
import type { Account, State } from '../state';
import { addDays, mondayOf, today } from '../steel/days';
import { type Area, sum } from '../steel/figures';
import { speech } from '../words';
import { manualShares } from '../work/shares';
import { areasOf } from './areaProgress';
import { focusOf } from './focus';
import { SAFETY } from './safetySample';
import { speedOf } from './speed';

/** `/api/overview.php?a=summary` */
export function summaryOf(state: State, user: Account, pid: number): ProjectSummary {
  const pages = pagesOf(user, pid);
  const { scope } = state.steel(pid);
  const manual = manualShares(state, pid);
  return {
    view: {
      ...focusOf(user),
      areas: scope === 'shop' || scope === 'site' ? [scope] : [],
      money: pages.includes('cost'),
      pdf: pages.includes('progrep'),
      links: {
        work: pages.includes('yapilan_is'),
        hours: pages.includes('hourssum'),
        quality: pages.includes('kalite'),
      },
    },
    head: headOf(state, pid),
    manual: manual && { missing: manual.missing.length, counted: manual.counted },
    ...areasOf(state, pid),
    speed: outputOf(state, user, pid),
    qual: qualityOf(state, user, pid),
    buy: purchasesOf(state, pid),
    hse: safetyOf(state, pid),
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

/** Checked and rejected so far, in the latest four weeks and in the four before. */
function qualityOf(state: State, { lang }: Account, pid: number): ProjectSummary['qual'] {
  const { say } = speech(lang);
  const checks = inspections(state, pid);
  const reports = ncrs(state, pid);
  const [month, before] = [addDays(today(), -28), addDays(today(), -56)];

  const row = (key: string, { name }: (typeof STAGES)[Stage]) => {
    const done = checks.filter(({ stage_key, status }) => stage_key === key && /passed|failed/.test(status));
    const count = (from = '', to = '9') => {
      const own = done.filter(({ done_at = '' }) => done_at >= from && done_at < to);
      return [own.length, own.filter(({ status }) => status === 'failed').length] as const;
    };
    const [[n, bad], [n4, bad4], [np, badp]] = [count(), count(month), count(before, month)];
    const open = reports.filter(ncr => ncr.insp?.stage_key === key && isOpen(ncr)).length;
    return { name: say(...name), n, bad, n4, bad4, np, badp, open };
  };
  const areaOf = (area: Area) => {
    const own = Object.entries(STAGES).filter(([, stage]) => stage.area === area);
    const rows = own.map(([key, stage]) => row(key, stage)).filter(({ n }) => n);
    return {
      rows,
      rework_h: sum(reports, ncr => ncr.area_sel === area && ncr.hours_manual),
      open_total: sum(rows, ({ open }) => open),
    };
  };
  const pending = (area: Area) => checks.filter(check => check.area === area && check.status === 'open').length;
  return {
    shop: areaOf('shop'),
    site: areaOf('site'),
    pending: { shop: pending('shop'), site: pending('site') },
  };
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
  const rows = purchases(state, pid)
    .map(order => {
      const { no, title, qty, unit, st, need, ord, recv } = order;
      const status = STATUS[st] ?? st;
      const late = isUnderWay(order) && need < today();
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
      month: rows.length,
      month_got: rows.length - open.length,
    },
    rows,
  };
}

function safetyOf(state: State, pid: number): ProjectSummary['hse'] {
  const rows = SAFETY[pid] ?? [];
  const row = (key: string) => rows.find(each => each.key === key);
  const accident = row('accident')?.last;
  return {
    k: {
      audits: row('audit')?.month ?? 0,
      findings: row('finding')?.open ?? 0,
      incidents: row('incident')?.month ?? 0,
      accidents: row('accident')?.month ?? 0,
      days: accident === undefined ? null : -accident,
      certs: gapsOf(state, pid).length,
    },
    rows: rows.map(({ last, ...figures }) => ({
      ...figures,
      last: last === undefined ? null : addDays(today(), last),
    })),
  };
}
