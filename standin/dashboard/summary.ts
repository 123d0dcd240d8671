import type { ProjectSummary } from '../../src/features/dashboard/summaryRecords';
import { pagesOf } from '../menus';
import { filesOf } from '../projects/office';
import type { Account, State } from '../state';
import { addDays, mondayOf, today } from '../steel/days';
import { hoursPerUnit, sum } from '../steel/figures';
import { speech } from '../words';
import { areasOf } from './areaProgress';
import { focusOf } from './focus';
import { speedOf } from './speed';
import { ORDERS, QUALITY, SAFETY } from './summarySample';

/** `/api/overview.php?a=summary` */
export function summaryOf(state: State, user: Account, pid: number): ProjectSummary {
  const pages = pagesOf(user, pid);
  const { scope } = state.steel(pid);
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
    manual: withoutHours(state, pid),
    ...areasOf(state, pid),
    speed: outputOf(state, user, pid),
    qual: qualityOf(user, pid),
    buy: purchasesOf(pid),
    hse: safetyOf(pid),
  };
}

/** Product types in use that nobody has planned hours for. They count only by a share set by hand. */
function withoutHours(state: State, pid: number): ProjectSummary['manual'] {
  const { types, positions, groups } = state.steel(pid);
  const used = new Set([...positions, ...groups].map(({ type_key }) => type_key));
  const missing = types.filter(
    type => used.has(type.type_key) && !hoursPerUnit(type, 'shop') && !hoursPerUnit(type, 'site'),
  );
  return { missing: missing.length, counted: types.some(type => Number(type.project_weight_pct) > 0) };
}

function headOf(state: State, pid: number): ProjectSummary['head'] {
  const file = filesOf(state).find(({ entry }) => entry.id === pid);
  if (!file) return null;
  const { entry, client, location, pm_name } = file;
  const days = state.steel(pid).stages.flatMap(({ start_date, end_date }) => [start_date ?? '', end_date ?? '']);
  return {
    status: entry.completed ? 'done' : entry.phase === 'hazirlik' ? 'prep' : 'run',
    nos: entry.number,
    client,
    location,
    start: days.sort()[0],
    end: days.at(-1),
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

function qualityOf({ lang }: Account, pid: number): ProjectSummary['qual'] {
  const { say } = speech(lang);
  const areas = Object.entries(QUALITY[pid] ?? {});
  return {
    ...Object.fromEntries(
      areas.map(([area, { rows, rework_h }]) => [
        area,
        {
          rows: rows.map(({ name, n, bad, recent: [n4, bad4, np, badp], open }) => {
            return { name: say(...name), n, bad, n4, bad4, np, badp, open };
          }),
          rework_h,
          open_total: sum(rows, ({ open }) => open),
        },
      ]),
    ),
    pending: Object.fromEntries(areas.map(([area, { pending }]) => [area, pending])),
  };
}

function purchasesOf(pid: number): ProjectSummary['buy'] {
  const day = (days?: number) => (days === undefined ? null : addDays(today(), days));
  const rows = (ORDERS[pid] ?? []).map(order => {
    const isOpen = order.status !== 'delivered';
    return { ...order, need: day(order.need), eta: day(order.eta), late: isOpen && order.need < 0 };
  });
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

function safetyOf(pid: number): ProjectSummary['hse'] {
  const { rows = [], certs = 0 } = SAFETY[pid] ?? {};
  const row = (key: string) => rows.find(each => each.key === key);
  const accident = row('accident')?.last;
  return {
    k: {
      audits: row('audit')?.month ?? 0,
      findings: row('finding')?.open ?? 0,
      incidents: row('incident')?.month ?? 0,
      accidents: row('accident')?.month ?? 0,
      days: accident === undefined ? null : -accident,
      certs,
    },
    rows: rows.map(({ last, ...figures }) => ({
      ...figures,
      last: last === undefined ? null : addDays(today(), last),
    })),
  };
}
