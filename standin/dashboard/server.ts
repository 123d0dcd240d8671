import type { Layout, OverviewKpi, ProjectOverview } from '../../src/features/dashboard/records';
import { pagesOf } from '../menus';
import { filesOf } from '../projects/office';
import { paceUntil, progressOf } from '../projects/progress';
import { type Actions, type Pages, projectId, refuse } from '../protocol';
import type { Account, State } from '../state';
import { mondayOf, today, weekOf } from '../steel/days';
import { sum } from '../steel/figures';
import { overviewOf } from '../steel/overview';
import type { Steel } from '../steel/records';
import { costsOf } from './costs';
import { focusOf } from './focus';
import { issuesOf, openCounts } from './issues';
import { recentOf } from './recent';
import { setSpeed, speedOf } from './speed';
import { summaryOf } from './summary';
import { weekOfProject } from './thisWeek';

const projectOf = (c: Parameters<typeof projectId>[0]) => projectId(c) || refuse('Proje bulunamadı', 404);

const overview: Actions = {
  get: c => dashboardOf(c.var.state, c.var.user, projectOf(c)),
  summary: c => summaryOf(c.var.state, c.var.user, projectOf(c)),
  async speed_cfg(c) {
    const { state, user } = c.var;
    const pid = projectOf(c);
    if (!focusOf(user).can_switch) refuse('Bu işlem için yetkiniz yok.', 403);
    setSpeed(state, pid, await c.req.json());
    return dashboardOf(state, user, pid);
  },
};

export const pages: Pages = { '/api/overview.php': overview };

const ALL: Layout = {
  kpi: ['progress', 'areas', 'finish', 'hours', 'open'],
  blocks: ['curves', 'week', 'speed', 'issues', 'recent'],
};

const LAYOUTS = {
  pm: ALL,
  quality: { kpi: ['open', 'progress'], blocks: ['issues', 'recent', 'curves'] },
  shop: { kpi: ALL.kpi, blocks: ['week', 'issues', 'speed', 'curves', 'recent'] },
  site: { kpi: ALL.kpi, blocks: ['week', 'issues', 'speed', 'curves', 'recent'] },
};

/** `a=get`: what the steel, the office and the site know of a project, as far as the user may see it. */
function dashboardOf(state: State, user: Account, pid: number): ProjectOverview {
  const steel = state.steel(pid);
  const pages = new Set(pagesOf(user, pid));
  const { entry, ...file } = filesOf(state).find(each => each.entry.id === pid) ?? refuse('Proje bulunamadı', 404);
  const { kpi, curves } = overviewOf(steel);
  const job = { pm: file.pm_name, site_chief: file.site_chief_name, shop_chief: file.shop_chief_name };
  const [project_role] = Object.entries(job).find(([, name]) => name === user.name) ?? [];
  const isSteel = entry.type === 'steel';
  const issues = issuesOf(user, pid, pages);
  return {
    project: { type: entry.type },
    viewer: { ...focusOf(user), focus_by: project_role ? 'project' : 'role', project_role },
    can: { track: isSteel, hours: pages.has('daily'), insp: pages.has('inspect'), buy: pages.has('purchase') },
    today: today(),
    week: { kw: weekOf(mondayOf(today())).kw },
    layout: LAYOUTS,
    kpi: { ...kpi, ...keyFigures(state, steel, pid), open: openCounts(issues) },
    curves,
    costs: pages.has('cost') ? costsOf(steel, file.total_price) : null,
    this_week: weekOfProject(steel, pid),
    speed: speedOf(state, user, pid),
    issues,
    recent: recentOf(state, user, pid),
    risks: pages.has('risks') && steel.ncr.length ? { red: 1, yellow: 3 } : null,
    ncr_follow:
      ['shop', 'site', 'quality'].includes(focusOf(user).focus) && steel.ncr.length ? { n: 2, w: 1, f: 1 } : null,
  };
}

function keyFigures(state: State, steel: Steel, pid: number): Partial<OverviewKpi> {
  const { pct, plan, shop, site, end, slip, forecast } = progressOf(state, pid);
  const { curves } = overviewOf(steel);
  const now = curves.today_idx ?? -1;
  const booked = (area: string) =>
    sum(
      steel.weekly_hours.filter(week => week.monday === mondayOf(today()) && week.area === area),
      ({ hours }) => hours,
    );
  const hours = { shop: booked('imalat'), site: booked('montaj') };
  const planned = (curves.hours.plan[now] ?? 0) - (curves.hours.plan[now - 1] ?? 0);
  return {
    plan_pct: end ? plan : null,
    shop_pct: shop,
    site_pct: site,
    plan_end: end || null,
    forecast: {
      state: !end ? 'short' : pct >= 100 ? 'done' : 'ok',
      date: forecast,
      late: slip > 0,
      days_late: Math.max(0, slip),
      days_early: Math.max(0, -slip),
      pace_week: paceUntil(forecast, pct),
      need_week: paceUntil(end, pct),
    },
    slip_days: 0,
    hours_week: { ...hours, total: hours.shop + hours.site, plan: Math.round(planned), erp_h: 0 },
    cap: 100,
  };
}
