import type { PortfolioProject } from '@/features/management/portfolio/records';
import type { RiskChip } from '@/shared/rich/records';
import { isForClient, notices, openNotices } from '../../claims/notices';
import { days } from '../../daily/days';
import { headsOf } from '../../daily/sums';
import { mondayOf } from '../../days';
import { seesMoney } from '../../finance/rights';
import { filesOf } from '../../projects/office';
import { isUnderWay, purchases } from '../../purchasing/purchases';
import { failuresOf, openChecks } from '../../quality/open';
import { stepsOf } from '../../setup/record';
import type { Account, State } from '../../state';
import { overviewOf } from '../../steel/overview';
import { sum } from '../../sum';
import { textIn } from '../../texts/serverTexts';
import type { Speech } from '../../words';
import { type ProjectFigures, projectFigures } from '../projects';
import { RISK_RANK, riskOf, warningsOf } from '../risks/warnings';
import { lastWeeks } from '../weeks';
import { plannedHeads } from './heads';
import { hoursCell } from './hours';
import { moneyOf } from './money';

/** Weeks of people behind a card's bars. */
const WEEKS = 10;

/** A project on its card, and the plain figures that the portfolio adds up. */
export function cardOf(state: State, user: Account, pid: number, words: Speech) {
  const { say, percent, date } = words;
  const figures = projectFigures(state, pid);
  const { number, name, pct, planPct, slip, end, forecast, ncrOpen, ncrLate } = figures;
  const file = filesOf(state).find(({ entry }) => entry.id === pid);

  const risk = riskOf(state, pid);
  const warnings = warningsOf(state, pid, words)
    .filter(({ passed, a }) => !passed && (a !== 'cost' || seesMoney(user)))
    .sort((a, b) => Number(b.lv === 'y') - Number(a.lv === 'y'));

  const [bad, n] = failuresOf(state, pid);
  const checked = { n, bad };

  const heads = plannedHeads(state.steel(pid));
  const weeks = lastWeeks(WEEKS);
  const crew = weeks.map(({ mon }) => headsIn(state, [pid], mon));
  const planned = weeks.map(({ k }) => heads('shop', k) + heads('site', k));

  const project: PortfolioProject = {
    id: pid,
    label: number,
    name,
    href: `/project_overview.php?pid=${pid}`,
    meta: [file?.client, file?.location, file?.pm_name].filter(Boolean).join(' · '),
    why: warnings
      .slice(0, 2)
      .map(({ t }) => t)
      .join(' · '),
    risk,
    chip: chipOf(risk, words),
    ask: !!risk && figures.pm !== null && figures.pm !== user.id,
    order: 100 * RISK_RANK[risk] - warnings.length,

    pct,
    plan_pct: planPct,
    pct_txt: percent(pct, 1),
    plan_txt: planPct === null ? '—' : percent(planPct),
    behind: slip > 0,
    shop_pct: figures.shopPct,
    site_pct: figures.sitePct,

    sort_end: end ?? '9999',
    plan_end: date(end ?? ''),
    fc: date(forecast ?? '') || '—',
    fc_bad: slip > 0,
    fc_sub: end ? lateness(slip, words) : say('Plan tarihi yok', 'Kein Termin geplant', 'No date planned'),

    ncr: ncrOpen,
    ncr_late: ncrLate,
    fail_txt: checked.n ? percent((100 * checked.bad) / checked.n) : '—',
    fail_n: checked.bad,
    insp_open: openChecks(state, pid).length,
    tasks: figures.tasksOpen,
    tasks_late: figures.tasksLate,
    buy_open: purchases(state, pid).filter(isUnderWay).length,

    crew_now: crew.at(-1) ?? 0,
    crew_plan: planned.at(-1) ?? 0,
    crew,
    crew_p: planned,
    miss: missingIn(state, user, figures, words),
    curve: curveOf(state, pid),
    ...noticesOf(state, pid),
    ...hoursCell(state, figures, words),
    ...moneyOf(state, user, figures, words),
  };
  return { project, figures, checked };
}

/** How many people have worked for these projects in a week, whoever works for several counted once. */
export const headsIn = (state: State, ids: number[], monday: string) =>
  headsOf(ids.flatMap(id => days(state, id)).filter(day => mondayOf(day.work_date) === monday));

function chipOf(risk: ReturnType<typeof riskOf>, { say }: Speech): RiskChip {
  if (risk === 'high') return ['bad', say('Yüksek risk', 'Hohes Risiko', 'High risk')];
  if (risk === 'mid') return ['soon', say('Dikkat', 'Beobachten', 'Watch')];
  return ['done', say('Yolunda', 'Auf Kurs', 'On track')];
}

function lateness(slip: number, { say }: Speech) {
  const n = Math.abs(slip);
  if (!n) return say('plana uygun', 'im Plan', 'on plan');
  const days = say(`${n} gün`, n === 1 ? '1 Tag' : `${n} Tage`, n === 1 ? '1 day' : `${n} days`);
  // It also stands right behind a date.
  return slip > 0
    ? say(`plandan ${days} geç`, `Verzug ${days}`, `late by ${days}`)
    : say(`plandan ${days} erken`, `Vorsprung ${days}`, `early by ${days}`);
}

function curveOf(state: State, pid: number) {
  const { weeks, progress, today_idx } = overviewOf(state, pid).curves;
  return {
    labels: weeks.map(({ kw }) => String(kw)),
    years: weeks.map(({ yr }) => String(yr)),
    ...progress,
    today: today_idx,
  };
}

/** What has to be entered before the project's figures can be trusted. */
export function missingIn(state: State, user: Account, { id, contract }: ProjectFigures, { lang, say }: Speech) {
  const go = say('Bilgileri gir', 'Eintragen', 'Enter');
  const steps = stepsOf(state, id).filter(({ required, done }) => required && !done);
  const missing = steps.map(({ key }) => ({
    t: textIn(lang, `kur.s.${key}`),
    go,
    href: `/project_setup.php?pid=${id}&step=${key}`,
  }));
  if (!contract && seesMoney(user)) {
    missing.push({
      t: say('Sözleşme bedeli', 'Auftragssumme', 'Contract value'),
      go,
      href: `/project.php?id=${id}#pnl`,
    });
  }
  return missing;
}

/** As the register counts them: only what the client answers for needs a letter, and gives more time. */
function noticesOf(state: State, pid: number): Pick<PortfolioProject, 'hind'> {
  const all = notices(state, pid).filter(({ status }) => status !== 'void');
  if (!all.length) return {};
  const claimed = all.filter(isForClient);
  return {
    hind: {
      open: openNotices(state, pid).length,
      unnotified: claimed.filter(({ notice_sent_on }) => !notice_sent_on).length,
      days: sum(claimed, ({ delay_days }) => delay_days),
    },
  };
}
