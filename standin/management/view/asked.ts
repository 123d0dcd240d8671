/*
 * Turns a request for the management view into the one object that its tabs are built from. A user
 * who isn't a boss with a view of the money is refused with 403 before any project is read. After
 * that the company, the texts, the running projects with their figures and warnings, and the
 * formatters are worked out once and passed around as `Asked`. The helpers below take that object,
 * or parts of it, to build filters, names and badges.
 */
import type { Context } from 'hono';
import type { Badge, Filter, ViewQuery } from '@/features/management/records';
import type { CoCode } from '@/shared/rich/records';
import { seesMoney } from '../../finance/rights';
import { isBoss } from '../../projects/projectList';
import { type Env, refuse } from '../../protocol';
import { textIn } from '../../texts/serverTexts';
import { COMPANIES } from '../../users/companies';
import { joined, speech } from '../../words';
import { type ProjectFigures, projectFigures, running } from '../projects';
import { riskOf, warningsOf } from '../risks/warnings';

export type Tab = 'oz' | 'prj' | 'risk' | 'onlem' | 'kar' | 'kap' | 'done';

export type Asked = ReturnType<typeof asked>;

/** Who asks for the view, for which part of it, and the projects that it is about. */
export function asked(c: Context<Env>) {
  const { state, user } = c.var;
  // Much of it is about money.
  if (!isBoss(user) || !seesMoney(user)) refuse('Bu işlem için yetkiniz yok.', 403);
  const query: ViewQuery = c.req.query();
  const words = speech(user.lang);
  const { figure, date } = words;
  // `Object.hasOwn` keeps out inherited names such as `toString`. An unknown company becomes '',
  // which stands for all of them.
  const co = (Object.hasOwn(COMPANIES, query.co ?? '') ? query.co : '') as CoCode;
  // Looks a key up under `yn.` and fills its placeholders: `{n}` with `{ n: 3 }` becomes 3,
  // wherever it occurs.
  const text = (key: string, values: Record<string, string | number> = {}) =>
    Object.entries(values).reduce(
      (filled, [name, value]) => filled.replaceAll(`{${name}}`, String(value)),
      textIn(user.lang, `yn.${key}`),
    );
  /** Another tab, of the same company. */
  const to = (tab: Tab, more: ViewQuery = {}): ViewQuery => ({ tab, ...(co && { co }), ...more });
  const projects = running(state, co).map(pid => {
    // 'y' comes after 'o' in the alphabet, so the descending order puts the critical ones first.
    // Within a level the order of the rules stays.
    const warnings = warningsOf(state, pid, words).sort((a, b) => b.lv.localeCompare(a.lv));
    return {
      ...projectFigures(state, pid),
      risk: riskOf(state, pid),
      warnings: warnings.filter(({ passed }) => !passed),
      passed: warnings.filter(({ passed }) => passed),
    };
  });
  // Ids in the query are strings, hence `String(pm)`.
  const isManager = projects.some(({ pm }) => String(pm) === query.pm);
  return {
    state,
    user,
    co,
    words,
    text,
    to,
    projects,
    // A manager without projects in another company can't be chosen there.
    query: isManager ? query : { ...query, pm: '' },
    // -0.4 rounds to -0, which `|| 0` turns into a plain 0, so that no minus can appear before it.
    euro: (value: number | null) => (value === null ? '—' : `${figure(Math.round(value) || 0).replace('-', '−')} €`),
    day: (value: string | null) => (value ? date(value) : '—'),
  };
}

export type ProjectAtRisk = Asked['projects'][number];

export const nameOf = ({ number, name }: Pick<ProjectFigures, 'number' | 'name'>) => joined(number, name);

/**
 * Undefined if no user has that id; callers drop it before joining.
 */
export const managerOf = ({ state }: Asked, { pm }: ProjectFigures) => state.users.find(({ id }) => id === pm)?.name;

export const countOf = (n: number, c: string): Badge | null => (n ? { n, c } : null);

/** What every filter of a tab keeps, and the choice of the company. */
export function filtersOf({ co, query, text }: Asked, tab: Tab, own: Filter[] = []): { t: 'filters'; items: Filter[] } {
  const companies = (['', 'tavik_tr', 'tavik_de'] as const).map(
    code => [code, COMPANIES[code] ?? text('v.all_co')] as const,
  );
  return {
    t: 'filters',
    items: [
      { k: 'hidden', name: 'tab', value: tab },
      { k: 'hidden', name: 'co', value: co },
      ...own,
      ...companies.map(([code, label]): Filter => {
        // The other filters stay in the link. A manager who has no project in the new company is
        // dropped by `asked` when that request comes in.
        return { k: 'seg', text: label, on: code === co, q: { ...query, tab, co: code } };
      }),
    ],
  };
}

/** The managers of the projects, to choose one of them. */
export function managerFilter({ state, projects, query, text }: Asked): Filter {
  // A manager of several projects is offered once, and the list keeps the order of `state.users`.
  const ids = new Set(projects.map(({ pm }) => pm));
  const managers = state.users.filter(({ id }) => ids.has(id));
  return {
    k: 'select',
    name: 'pm',
    value: query.pm ?? '',
    options: [['', text('v.all_pm')], ...managers.map(({ id, name }): [string, string] => [String(id), name])],
  };
}

/**
 * Without an id every project matches, so callers needn't treat "all managers" separately.
 */
export const isManagedBy = ({ pm }: ProjectFigures, id = '') => !id || String(pm) === id;
