import type { Context } from 'hono';
import type { PortfolioData } from '@/features/management/portfolio/records';
import type { CoCode } from '@/shared/rich/records';
import { daysBetween, mondayOf, today } from '../../days';
import { earningsOf } from '../../finance/costControl';
import { COST_CATEGORIES } from '../../finance/records';
import { seesMoney } from '../../finance/rights';
import { allPhotos } from '../../photoBrowser/photos';
import { isBoss } from '../../projects/projectList';
import { type Env, type Pages, refuse } from '../../protocol';
import type { State } from '../../state';
import { sum } from '../../sum';
import { say, speech } from '../../words';
import { running } from '../projects';
import { hoursByWeek, ncrsByWeek } from '../weeks';
import { capacityOf } from './capacity';
import { cardOf, headsIn } from './card';

/** `/api/home.php?a=mgmt`: the running projects of the group, or of one company, side by side. */
function portfolio(c: Context<Env>): PortfolioData {
  const { state, user } = c.var;
  if (!isBoss(user)) refuse('Bu işlem için yetkiniz yok.', 403);
  const co = (c.req.query('co') ?? '') as CoCode;
  const words = speech(user.lang);
  const ids = running(state, co);
  const cards = ids.map(id => cardOf(state, user, id, words));
  const projects = cards.map(({ project }) => project);
  const hours = hoursByWeek(state, ids, 10);
  return {
    projects,
    totals: totalsOf(state, cards, hours),
    any_nt: seesMoney(user) && projects.some(({ nt }) => nt),
    any_money: seesMoney(user),
    ...(seesMoney(user) && moneyOf(state, cards, user.lang)),
    miss_n: sum(projects, ({ miss }) => miss.length),
    hours,
    ncr: ncrsByWeek(state, ids, 8),
    cap: capacityOf(state, ids, co, words),
    photos: photosOf(state, ids),
  };
}

type Cards = ReturnType<typeof cardOf>[];

function totalsOf(state: State, cards: Cards, hours: PortfolioData['hours']): PortfolioData['totals'] {
  const all = (value: (card: Cards[number]) => unknown) => sum(cards, value);
  const planned = cards.filter(({ figures }) => figures.planPct !== null);
  const average = (value: (card: Cards[number]) => unknown) =>
    planned.length ? sum(planned, value) / planned.length : null;
  // Nobody has worked the rest of the week yet.
  const monday = mondayOf(today());
  const gone = Math.min(5, daysBetween(monday, today())) / 5;
  const plan = Math.round(gone * Number(hours.plan.at(-1) ?? 0));
  return {
    projects: cards.length,
    tons: all(({ figures }) => figures.tonnes),
    avg_pct: average(({ figures }) => figures.pct),
    avg_plan: average(({ figures }) => figures.planPct),
    risk_high: cards.filter(({ project }) => project.risk === 'high').length,
    risk_mid: cards.filter(({ project }) => project.risk === 'mid').length,
    h_week: Math.round(Number(hours.shop.at(-1)) + Number(hours.site.at(-1))),
    h_week_plan: plan,
    h_week_plan_known: plan > 0,
    heads: headsIn(
      state,
      cards.map(({ project }) => project.id),
      monday,
    ),
    crew_plan: all(({ project }) => project.crew_plan),
    ncr_open: all(({ figures }) => figures.ncrOpen),
    ncr_late: all(({ figures }) => figures.ncrLate),
    insp_failed: all(({ checked }) => checked.bad),
    insp_total: all(({ checked }) => checked.n),
    tasks_late: all(({ figures }) => figures.tasksLate),
    tasks_open: all(({ figures }) => figures.tasksOpen),
  };
}

function moneyOf(state: State, cards: Cards, lang?: string): Pick<PortfolioData, 'sum' | 'cost_cats'> {
  const known = cards.flatMap(({ figures }) => figures.result ?? []);
  const revenues = cards.map(({ figures }) => earningsOf(state, figures.id).revenue);
  return {
    sum: {
      nt_appr: sum(revenues, ({ nt_ok }) => sum(nt_ok, ({ approved }) => approved)),
      nt_sent: sum(revenues, ({ nt_wait }) => sum(nt_wait, ({ status, amount }) => status === 'sent' && amount)),
      hind_open: sum(cards, ({ project }) => project.hind?.open),
      at_end: sum(known, result => result),
      at_end_n: known.length,
    },
    cost_cats: {
      defs: COST_CATEGORIES.map(({ code, color, tr = '', de = '', en = '' }) => ({
        code,
        color,
        label: say(lang, [tr, de, en]),
      })),
      total: Object.fromEntries(
        COST_CATEGORIES.map(({ code }) => [code, sum(cards, ({ project }) => project.cat_used?.[code])]),
      ),
    },
  };
}

/** Of each project the latest and an older one: those taken together look alike. */
const photosOf = (state: State, ids: number[]): PortfolioData['photos'] =>
  ids
    .flatMap(pid => {
      const all = allPhotos(state, pid);
      const label = state.projects.find(({ id }) => id === pid)?.number ?? '';
      return [all[0], all[15]].flatMap(photo => {
        const href = `/api.php?action=field_photo_get&pid=${pid}&id=${photo?.k}`;
        return photo ? { thumb: `${href}&size=thumb`, href, label, at: photo.at } : [];
      });
    })
    .sort((a, b) => (a.at < b.at ? 1 : -1));

export const pages: Pages = { '/api/home.php': { mgmt: portfolio } };
