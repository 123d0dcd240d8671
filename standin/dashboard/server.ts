import type { Layout, OverviewKpi, ProjectOverview } from '@/features/dashboard/records';
import { workNow } from '../daily/days';
import { mondayOf, today, weekOf } from '../days';
import { costsOf } from '../finance/costs';
import { seesMoney } from '../finance/rights';
import { pagesOf } from '../menus';
import { isOpen, isOwn, ncrs } from '../ncr/ncrs';
import { waitingIn } from '../ncr/shown';
import { filesOf } from '../projects/office';
import { isOver } from '../projects/over';
import { paceBeside, paceOf, paceUntil, progressOf } from '../projects/progress';
import { type Actions, type Pages, projectId, refuse } from '../protocol';
import { openRisks } from '../risks/risks';
import type { Account, State } from '../state';
import { unitsOf } from '../steel/figures';
import { overviewOf } from '../steel/overview';
import { isNamed } from '../users/names';
import { isCut } from '../users/rights';
import { focusOf, readsPage } from './focus';
import { issuesOf, openCounts } from './issues';
import { recentOf } from './recent';
import { saveSpeeds, speedOf } from './speed';
import { summaryOf } from './summary';
import { weekOfProject } from './thisWeek';

const projectOf = (c: Parameters<typeof projectId>[0]) => projectId(c) || refuse('Proje bulunamadı', 404);

const overview: Actions = {
  get: c => dashboardOf(c.var.state, c.var.user, projectOf(c)),
  summary: c => summaryOf(c.var.state, c.var.user, projectOf(c)),
  async speed_cfg(c) {
    const { state, user } = c.var;
    const pid = projectOf(c);
    if (!focusOf(user).can_switch || isCut(user, 'planning')) refuse('Bu işlem için yetkiniz yok.', 403);
    saveSpeeds(state, user, pid, await c.req.json());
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
  const pages = new Set(pagesOf(user, pid));
  const { entry, ...file } = filesOf(state).find(each => each.entry.id === pid) ?? refuse('Proje bulunamadı', 404);
  const { kpi, curves } = overviewOf(state, pid);
  const job = { pm: file.pm_name, site_chief: file.site_chief_name, shop_chief: file.shop_chief_name };
  const [project_role] = Object.entries(job).find(([, name]) => isNamed(user, name)) ?? [];
  const isSteel = entry.type === 'steel';
  const issues = issuesOf(state, user, pid, pages);
  return {
    project: { type: entry.type },
    viewer: { ...focusOf(user), focus_by: project_role ? 'project' : 'role', project_role },
    can: { track: isSteel, hours: pages.has('daily'), insp: pages.has('inspect'), buy: pages.has('purchase') },
    today: today(),
    week: { kw: weekOf(mondayOf(today())).kw },
    layout: LAYOUTS,
    kpi: { ...kpi, ...keyFigures(state, pid), open: openCounts(issues) },
    curves,
    costs: seesMoney(user) ? costsOf(state, pid) : null,
    this_week: weekOfProject(state, pid),
    speed: readsPage(user, pages, 'speed') ? speedOf(state, user, pid) : null,
    issues,
    recent: recentOf(state, user, pid, pages),
    risks: pages.has('risks') ? openRisks(state, pid) : null,
    ncr_follow: pages.has('ncr') ? ncrFollow(state, user, pid) : null,
  };
}

/** The parts of reports that a foreman or the quality staff look after, as the register lists them. */
function ncrFollow(state: State, user: Account, pid: number): ProjectOverview['ncr_follow'] {
  const { focus } = focusOf(user);
  if (!['shop', 'site', 'quality'].includes(focus)) return null;
  const own = ncrs(state, pid).filter(ncr => isOwn(ncr, user));
  const parts = waitingIn(own);
  const whole = own.filter(ncr => isOpen(ncr) && !ncr.parts.length);
  const n = parts.length + whole.length;
  const w = parts.filter(({ st }) => st === 'wait').length;
  return n ? { n, w, f: n - w } : null;
}

function keyFigures(state: State, pid: number): Partial<OverviewKpi> {
  const { pct, plan, shop, site, end, slip, forecast } = progressOf(state, pid);
  const { curves, kpi } = overviewOf(state, pid);
  const steel = state.steel(pid);
  const isDone = pct >= 100 || isOver(state, pid);
  const need = paceUntil(end, pct);
  const now = curves.today_idx ?? -1;
  const hours = { shop: workNow(state, pid, 'shop').hours, site: workNow(state, pid, 'site').hours };
  const planned = (curves.hours.plan[now] ?? 0) - (curves.hours.plan[now - 1] ?? 0);
  return {
    plan_pct: plan,
    // Whoever only erects the parts has no workshop that could be behind.
    shop_pct: kpi.area_kg_total.shop ? shop : null,
    site_pct: kpi.area_kg_total.site ? site : null,
    plan_end: end || null,
    forecast: {
      state: isDone ? 'done' : end ? 'ok' : 'short',
      date: forecast,
      late: !isDone && slip > 0,
      days_late: Math.max(0, slip),
      days_early: Math.max(0, -slip),
      // Before the work has begun it has no pace.
      pace_week: pct ? paceBeside(slip > 0, paceOf(steel, unitsOf(steel)), need) : null,
      need_week: need,
    },
    slip_days: 0,
    hours_week: { ...hours, total: hours.shop + hours.site, plan: Math.round(planned), erp_h: 0 },
    cap: 100,
  };
}
