import type { HoursChart, NcrChart, PortfolioData } from '@/features/home/records';
import type { CoCode } from '@/shared/rich/records';
import { running } from '../management/projects';
import { hoursByWeek, ncrsByWeek } from '../management/weeks';
import { progressOf } from '../projects/progress';
import { shippingHolds } from '../shipping/readiness';
import type { Account, State } from '../state';
import { overviewOf } from '../steel/overview';
import { sum } from '../sum';
import { mayFollow } from '../users/access';
import { mayRead } from '../users/rights';
import { roleOf } from '../users/roles';
import type { Speech } from '../words';

/** How the group stands, or one of its companies. */
export function portfolioOf(state: State, user: Account, words: Speech, co: CoCode): PortfolioData | null {
  const role = roleOf(user);
  if (role === 'quality_manager' && mayRead(user, 'ncr')) {
    return { acts: false, mgmt: false, kpis: [], chart: ncrChart(state, user, words) };
  }
  if (role !== 'management' && role !== 'admin') return null;

  const { say, figure } = words;
  const ids = running(state, co);
  const opens = (href: string) => mayFollow(user, ids[0] ?? 0, href);
  const tonnes = (field: 'kg_done' | 'kg_total') => figure(sum(ids, id => overviewOf(state, id).kpi[field]) / 1000);
  const late = ids.filter(id => progressOf(state, id).slip > 0).length;
  const held = sum(ids, id => shippingHolds(state, id).length);
  const chart = hoursChart(state, ids, words);
  const [worked = 0, planned = 0] = [chart.actual.at(-2), chart.plan?.at(-2)];
  const h = say('sa', 'Std.', 'h');
  return {
    acts: true,
    mgmt: opens('/management.php'),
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
    ].filter(({ href }) => !href || opens(href)),
    chart,
  };
}

function hoursChart(state: State, ids: number[], { say }: Speech): HoursChart {
  const { labels, years, shop, site, plan } = hoursByWeek(state, ids, 10);
  return {
    kind: 'hours',
    title: say('Haftalık saatler', 'Stunden je Woche', 'Hours by week'),
    labels,
    years,
    name: say('Çalışılan saat', 'Geleistete Stunden', 'Hours worked'),
    actual: shop.map((hours, week) => Math.round(hours + (site[week] ?? 0))),
    plan: plan.map(Math.round),
  };
}

const ncrChart = (state: State, user: Account, { say }: Speech): NcrChart => ({
  kind: 'ncr',
  title: say('Haftalık NCR', 'NCR je Woche', 'NCRs by week'),
  ...ncrsByWeek(state, user.projects, 8),
});
