import type { HoursChart, NcrChart, PortfolioData } from '../../src/features/home/records';
import type { CoCode } from '../../src/shared/rich/records';
import { addDays, mondayOf, today, weekOf } from '../days';
import { isOpen, ncrs } from '../ncr/ncrs';
import { filesOf } from '../projects/office';
import { progressOf } from '../projects/progress';
import type { Account, State } from '../state';
import { overviewOf } from '../steel/overview';
import { sum } from '../sum';
import { COMPANIES } from '../users/companies';
import { roleOf } from '../users/roles';
import type { Speech } from '../words';

/** How the group stands, or one of its companies. */
export function portfolioOf(state: State, user: Account, words: Speech, co: CoCode): PortfolioData | null {
  const role = roleOf(user);
  if (role === 'quality_manager') return { acts: false, mgmt: false, kpis: [], chart: ncrChart(state, user, words) };
  if (role !== 'management' && role !== 'admin') return null;

  const { say, figure } = words;
  const ids = filesOf(state)
    .filter(({ entry }) => state.projects.includes(entry) && !entry.completed)
    .filter(({ company }) => !co || company === COMPANIES[co])
    .map(({ entry }) => entry.id);
  const tonnes = (field: 'kg_done' | 'kg_total') => figure(sum(ids, id => overviewOf(state, id).kpi[field]) / 1000);
  const late = ids.filter(id => progressOf(state, id).slip > 0).length;
  const held = sum(ids, id => ncrs(state, id).filter(isOpen).length);
  const chart = hoursChart(state, ids, words);
  const [worked = 0, planned = 0] = [chart.actual.at(-2), chart.plan?.at(-2)];
  const h = say('sa', 'Std.', 'h');
  return {
    acts: true,
    mgmt: true,
    co,
    kpis: [
      {
        label: say('Süren projeler', 'Laufende Projekte', 'Running projects'),
        v: figure(ids.length),
        sub: late ? say(`${late} gecikmede`, `${late} im Verzug`, `${late} behind schedule`) : '',
        href: '/projects.php',
      },
      {
        label: say('Tamamlanan çelik', 'Fertiger Stahlbau', 'Steelwork done'),
        v: `${tonnes('kg_done')} <small>t</small>`,
        sub: say(`toplam ${tonnes('kg_total')} t`, `von ${tonnes('kg_total')} t`, `of ${tonnes('kg_total')} t`),
      },
      {
        label: say('Geçen haftanın saatleri', 'Stunden der letzten Woche', 'Hours last week'),
        v: `${figure(worked)} <small>${h}</small>`,
        sub: `Plan ${figure(planned)} ${h}`,
        href: '/management.php',
      },
      {
        label: say('Sevkiyatı durduran NCR', 'Versandsperren durch NCR', 'Parts held by NCRs'),
        v: figure(held),
        bad: held > 0,
        href: '/ncr.php',
      },
    ],
    chart,
  };
}

/** The last weeks up to this one. */
const lastWeeks = (count: number) =>
  Array.from({ length: count }, (_, i) => weekOf(addDays(mondayOf(today()), (i + 1 - count) * 7)));

/** What the projects' curves rise by in each week. */
function hoursChart(state: State, ids: number[], { say }: Speech): HoursChart {
  const weeks = lastWeeks(10);
  const curves = ids.map(id => overviewOf(state, id).curves);
  const rises = (kind: 'plan' | 'actual') =>
    weeks.map(({ k }) =>
      Math.round(
        sum(curves, ({ weeks, hours }) => {
          const i = weeks.findIndex(week => week.k === k);
          return i < 0 ? 0 : (hours[kind][i] ?? 0) - (hours[kind][i - 1] ?? 0);
        }),
      ),
    );
  return {
    kind: 'hours',
    title: say('Haftalık saatler', 'Stunden je Woche', 'Hours by week'),
    labels: weeks.map(({ kw }) => String(kw)),
    years: weeks.map(({ yr }) => String(yr)),
    name: say('Çalışılan saat', 'Geleistete Stunden', 'Hours worked'),
    actual: rises('actual'),
    plan: rises('plan'),
  };
}

function ncrChart(state: State, user: Account, { say }: Speech): NcrChart {
  const weeks = lastWeeks(8);
  const all = user.projects.flatMap(id => ncrs(state, id));
  const count = (field: 'created_at' | 'closed_at') =>
    weeks.map(({ k }) => all.filter(ncr => ncr[field] && weekOf(mondayOf(ncr[field].slice(0, 10))).k === k).length);
  return {
    kind: 'ncr',
    title: say('Haftalık NCR', 'NCR je Woche', 'NCRs by week'),
    labels: weeks.map(({ kw }) => String(kw)),
    new: count('created_at'),
    done: count('closed_at'),
  };
}
