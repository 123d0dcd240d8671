import { foldTr } from '@/core/order';
import { dotted, t } from '@/core/texts';
import { linkedRows } from './matching';
import type { MenuItem, SideData, SideProject, SiteHref } from './records';

export type MenuResult = {
  /** Stands above the first result of a project or section. */
  heading: string;
  label: string;
  /** Empty when there is nothing to open. */
  href: SiteHref;
  sub: string;
  /** Told to `openHref` for the recent pages. */
  context?: string;
};

/** A result, how far down it belongs, and all its words as they are searched. */
type Candidate = MenuResult & { rank: number; text: string };

const MOST_RESULTS = 80;

export const projectCaption = ({ number, name }: { number: string; name: string }) => dotted(number, name);

/**
 * Everything that the side menu's search can find: in one project when `only` is given, else in all projects with
 * the chosen one first, and the company's pages. Built once for each record, not for each letter typed.
 */
export function menuIndex(
  projects: SideProject[],
  chosen: number,
  side: SideData | null,
  only?: SideProject,
): Candidate[] {
  if (only) return projectPages(only, '', 0);
  const found = projects.flatMap(project => {
    const heading = projectCaption(project);
    const rank = project.id === chosen ? 1 : 2;
    const open = { heading, label: project.name, href: project.home ?? '', sub: t('projeyi aç'), context: heading };
    return [candidate(open, rank, project.number), ...projectPages(project, heading, rank)];
  });
  const company = [...(side?.tasks_row ? [side.tasks_row] : []), ...(side?.company ?? [])];
  const pages = company.flatMap(row => withTabs(row).map(page => candidate({ ...page, heading: t('Şirket') }, 3)));
  return [...found, ...pages].sort((a, b) => a.rank - b.rank);
}

function projectPages(project: SideProject, heading: string, rank: number): Candidate[] {
  const context = projectCaption(project);
  const words = `${project.number} ${project.name}`;
  return linkedRows(project.groups).flatMap(({ area, row }) =>
    withTabs(row, area).map(page => candidate({ ...page, heading, context }, rank, words)),
  );
}

/** A row and those of its tabs that lead elsewhere. */
function withTabs(row: MenuItem, area = '') {
  const tabs = (row.tabs ?? []).filter(tab => tab.href !== row.href);
  return [
    { label: row.label, href: row.href ?? '', sub: area },
    ...tabs.map(tab => ({ label: tab.label, href: tab.href, sub: row.label })),
  ];
}

const candidate = (result: MenuResult, rank: number, words = ''): Candidate => ({
  ...result,
  rank,
  text: foldTr([result.heading, result.label, result.sub, words].join(' ')),
});

/** What holds every word typed; null when nothing was typed. */
export function searchMenu(index: Candidate[], typed: string): MenuResult[] | null {
  const terms = foldTr(typed).split(/\s+/).filter(Boolean);
  if (!terms.length) return null;
  return index.filter(({ text }) => terms.every(term => text.includes(term))).slice(0, MOST_RESULTS);
}
