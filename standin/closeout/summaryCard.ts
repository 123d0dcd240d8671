import type { SummaryCardData } from '@/features/closeout/records';
import { docLangOf } from '../customers/customers';
import { days, hoursOf } from '../daily/days';
import { costsOf } from '../finance/costs';
import { finances } from '../finance/finances';
import { seesMoney } from '../finance/rights';
import { pagesOf } from '../menus';
import { filesOf } from '../projects/office';
import { progressOf } from '../projects/progress';
import { isManager } from '../projects/projectList';
import { refuse } from '../protocol';
import type { Account, State } from '../state';
import { sum } from '../sum';
import { joined, speech } from '../words';
import { followUps } from './conditions';

/** A project on one card, with the figures that its dashboard shows. */
export function summaryCard(state: State, user: Account, pid: number, wantsMoney = true): SummaryCardData {
  const { say, figure, percent, date } = speech(user.lang);
  const file = filesOf(state).find(({ entry }) => entry.id === pid) ?? refuse('Proje bulunamadı', 404);
  const pages = pagesOf(user, pid);
  const { completed, number, name } = file.entry;
  const steel = state.steel(pid);
  const { pct, plan, end, slip, forecast } = progressOf(state, pid);
  const isLate = !completed && slip > 0;
  const hours = (area: string) => figure(sum(days(state, pid), day => day.area === area && hoursOf(day)));
  const tonnes = sum(steel.positions, part => part.weight_total_kg) / 1000;
  const costs = wantsMoney && seesMoney(user) ? costsOf(state, pid) : null;
  const { contract } = finances(state, pid);

  const facts: [k: string, v: string | null | undefined, red?: boolean][] = [
    [say('Müşteri', 'Kunde', 'Client'), file.client],
    [say('Yer', 'Ort', 'Place'), file.location],
    [say('Proje müdürü', 'Projektleiter', 'Project manager'), file.pm_name],
    [say('Şantiye şefi', 'Bauleiter', 'Site manager'), file.site_chief_name],
    [say('Atölye şefi', 'Werkstattleiter', 'Shop manager'), file.shop_chief_name],
    [say('Onaylanan bitiş', 'Bestätigter Endtermin', 'Confirmed end date'), date(end)],
    [say('Tahmini bitiş', 'Prognose', 'Forecast'), completed ? '' : date(forecast), isLate],
    [say('Sözleşme bedeli', 'Auftragssumme', 'Contract value'), costs && contract ? `${figure(contract)} €` : null],
    [say('Şimdiye kadarki maliyet', 'Kosten bisher', 'Costs so far'), costs && `${figure(costs.total)} €`],
  ];
  return {
    lang: docLangOf(state, pid),
    completed,
    end: file.completed_on,
    full: isManager(user),
    home: `/project_overview.php?pid=${pid}`,
    kpis: [
      {
        k: say('İlerleme', 'Fortschritt', 'Progress'),
        v: percent(pct),
        s: completed || plan === null ? '' : `Plan ${percent(plan)}`,
        bad: isLate,
      },
      {
        k: say('Çelik', 'Stahl', 'Steel'),
        v: `${figure(tonnes, 1)} t`,
        s: `${figure(steel.groups.length)} ${say('montaj grubu', 'Baugruppen', 'assemblies')}`,
      },
      { k: say('Atölye saatleri', 'Stunden Werkstatt', 'Shop hours'), v: hours('shop') },
      { k: say('Şantiye saatleri', 'Stunden Baustelle', 'Site hours'), v: hours('site') },
    ],
    title: joined(number, name),
    rows: facts.flatMap(([k, v, red]) => (v ? { k, v, red } : [])),
    fu: followUps(state, pid),
    rest_read: pages.includes('restpunkte'),
    notes: file.notes,
    money: Boolean(costs),
  };
}
