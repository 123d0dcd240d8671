import type { ReactNode } from 'react';
import type { KpiTile } from '@/kit/KpiGrid';
import type { Area } from '@/steel/records';
import type { DashboardView, OverviewContext, SummaryContext } from './model';
import type { ProjectOverview } from './records';
import { Costs } from './sections/Costs';
import { Curves } from './sections/Curves';
import { Issues } from './sections/Issues';
import { Recent } from './sections/Recent';
import type { RecentFilter } from './sections/recentFilter';
import { Speed } from './sections/Speed';
import { TILE_BUILDERS, tilesOf } from './sections/tiles';
import { Week } from './sections/Week';
import { HgBuy } from './summary/HgBuy';
import { HgCurves } from './summary/HgCurves';
import { HgHse } from './summary/HgHse';
import { HgQual } from './summary/HgQual';
import { HgSpeed } from './summary/HgSpeed';
import { kpiArea } from './summary/kpiArea';
import { kpiBuy, kpiHse, kpiQual } from './summary/kpis';

/** A null tile is left out. */
export type Arranged = { tiles: (KpiTile | null)[]; panels: ReactNode[] };

/** The names of the sections in their order. Costs follow the curves for the project management, else come last. */
export function blocksOf({ layout, costs }: Pick<ProjectOverview, 'layout' | 'costs'>, focus: string): string[] {
  const blocks = [...(layout[focus] ?? layout.pm).blocks];
  const afterCurves = focus === 'pm' ? blocks.indexOf('curves') + 1 : 0;
  if (costs) blocks.splice(afterCurves || blocks.length, 0, 'costs');
  return blocks;
}

type Recents = { filter: RecentFilter; onFilter: (filter: RecentFilter) => void };

/** As the server has arranged it for each focus. */
export function serverLayout(context: OverviewContext, recents: Recents, onCfg: () => void): Arranged {
  const { overview, focus } = context;
  const sections: Partial<Record<string, ReactNode>> = {
    curves: <Curves key="curves" context={context} />,
    costs: <Costs key="costs" context={context} />,
    week: <Week key="week" context={context} />,
    speed: <Speed key="speed" context={context} onCfg={onCfg} />,
    issues: <Issues key="issues" context={context} />,
    recent: <Recent key="recent" context={context} {...recents} />,
  };
  return {
    tiles: tilesOf((overview.layout[focus] ?? overview.layout.pm).kpi, context),
    panels: blocksOf(overview, focus).flatMap(name => sections[name] ?? []),
  };
}

/** What the summary has worked out for the view, between what is open and what was recorded. */
export function summaryLayout(context: SummaryContext, view: DashboardView, onCfg: () => void): Arranged {
  const {
    tiles,
    panels,
    filter = 'all',
  } = VIEWS[view.kind]({ context, area: 'area' in view ? view.area : 'shop', onCfg });
  return {
    tiles,
    panels: [
      <Issues key="issues" context={context} />,
      <Week key="week" context={context} />,
      ...panels,
      <Recent key="recent" context={context} filter={filter} />,
    ],
  };
}

type ViewProps = { context: SummaryContext; area: Area; onCfg: () => void };

const VIEWS: Record<DashboardView['kind'], (props: ViewProps) => Arranged & { filter?: RecentFilter }> = {
  pm: ({ context, onCfg }) => ({
    tiles: tilesOf(['progress', 'areas', 'finish', 'hours', 'open'], context),
    panels: [
      <HgCurves key="curves" context={context} />,
      context.summary.view.money && <Costs key="costs" context={context} />,
      <HgSpeed key="speed" context={context} areas={['shop', 'site']} onCfg={onCfg} />,
    ],
  }),
  area: ({ context, area, onCfg }) => ({
    tiles: kpiArea(context, area, TILE_BUILDERS.open(context)),
    panels: [
      <HgCurves key="curves" context={context} area={area} />,
      <HgSpeed key="speed" context={context} areas={[area]} onCfg={onCfg} />,
    ],
    filter: area,
  }),
  q: ({ context, area }) => ({
    tiles: kpiQual(context, area, context.focus),
    panels: [<HgQual key="qual" context={context} area={area} />],
    filter: 'quality',
  }),
  buy: ({ context }) => ({ tiles: kpiBuy(context), panels: [<HgBuy key="buy" context={context} />], filter: 'buy' }),
  hse: ({ context }) => ({ tiles: kpiHse(context), panels: [<HgHse key="hse" context={context} />] }),
};
