import type { SiteHref } from '@/shell/nav/records';
import type { Area } from '@/steel/records';
import type { ProjectOverview } from './records';
import type { ProjectSummary } from './summaryRecords';

/**
 * What a viewer may choose to look at, in the order of the switcher. "buy" and "hse" are no choice: the server sets
 * them for viewers who see nothing else.
 */
export const FOCUSES = ['pm', 'quality', 'shop', 'site'] as const;

/** Under a workshop or site focus: the work, or its quality. */
export type SubView = '' | 'q';

/** What the sections and tiles of the overview are drawn from. Server texts are read with `wt`. */
export type OverviewContext = {
  overview: ProjectOverview;
  focus: string;
  pid: number;
  mayOpen: (href: SiteHref) => boolean;
};

/** What the tiles and charts of the summary are drawn from. */
export type SummaryContext = OverviewContext & { summary: ProjectSummary };

/** What the summary shows; "q" is the quality of an area. */
export type DashboardView = { kind: 'pm' | 'buy' | 'hse' } | { kind: 'area' | 'q'; area: Area };
