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
import { BuyingPanel } from './summary/BuyingPanel';
import { CurvesPanel } from './summary/CurvesPanel';
import { kpiArea } from './summary/kpiArea';
import { kpiBuy, kpiHse, kpiQual } from './summary/kpis';
import { QualityPanel } from './summary/QualityPanel';
import { SafetyPanel } from './summary/SafetyPanel';
import { SpeedPanel } from './summary/SpeedPanel';

/** A null tile is left out. */
type Arranged = { tiles: (KpiTile | null)[]; panels: ReactNode[] };

/** The names of the sections in their order. Costs follow the curves for the project management, else come last. */
export function blocksOf({ layout, costs }: Pick<ProjectOverview, 'layout' | 'costs'>, focus: string): string[] {
  const blocks = [...(layout[focus] ?? layout.pm).blocks];
  const afterCurves = focus === 'pm' ? blocks.indexOf('curves') + 1 : 0;
  if (costs) blocks.splice(afterCurves || blocks.length, 0, 'costs');
  return blocks;
}

type Recents = { filter: RecentFilter; onFilter: (filter: RecentFilter) => void };

/** As the server has arranged it for each focus. */
export function serverLayout(context: OverviewContext, recents: Recents, onSettings: () => void): Arranged {
  const { overview, focus } = context;
  const sections: Partial<Record<string, ReactNode>> = {
    curves: <Curves key="curves" context={context} />,
    costs: <Costs key="costs" context={context} />,
    week: <Week key="week" context={context} />,
    speed: <Speed key="speed" context={context} onSettings={onSettings} />,
    issues: <Issues key="issues" context={context} />,
    recent: <Recent key="recent" context={context} {...recents} />,
  };
  return {
    tiles: tilesOf((overview.layout[focus] ?? overview.layout.pm).kpi, context),
    panels: blocksOf(overview, focus).flatMap(name => sections[name] ?? []),
  };
}

/** What the summary has worked out for the view, between what is open and what was recorded. */
export function summaryLayout(context: SummaryContext, view: DashboardView, onSettings: () => void): Arranged {
  const {
    tiles,
    panels,
    filter = 'all',
  } = VIEWS[view.kind]({ context, area: 'area' in view ? view.area : 'shop', onSettings });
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

type ViewProps = { context: SummaryContext; area: Area; onSettings: () => void };

const VIEWS: Record<DashboardView['kind'], (props: ViewProps) => Arranged & { filter?: RecentFilter }> = {
  pm: ({ context, onSettings }) => ({
    tiles: tilesOf(['progress', 'areas', 'finish', 'hours', 'open'], context),
    panels: [
      <CurvesPanel key="curves" context={context} />,
      context.summary.view.money && <Costs key="costs" context={context} />,
      <SpeedPanel key="speed" context={context} areas={['shop', 'site']} onSettings={onSettings} />,
    ],
  }),
  area: ({ context, area, onSettings }) => ({
    tiles: kpiArea(context, area, TILE_BUILDERS.open(context)),
    panels: [
      <CurvesPanel key="curves" context={context} area={area} />,
      <SpeedPanel key="speed" context={context} areas={[area]} onSettings={onSettings} />,
    ],
    filter: area,
  }),
  q: ({ context, area }) => ({
    tiles: kpiQual(context, area, context.focus),
    panels: [<QualityPanel key="qual" context={context} area={area} />],
    filter: 'quality',
  }),
  buy: ({ context }) => ({
    tiles: kpiBuy(context),
    panels: [<BuyingPanel key="buy" context={context} />],
    filter: 'buy',
  }),
  hse: ({ context }) => ({ tiles: kpiHse(context), panels: [<SafetyPanel key="hse" context={context} />] }),
};
