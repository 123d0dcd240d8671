import type { ReactNode } from 'react';
import type { KpiTile } from '@/shell/kit/KpiGrid';
import type { DashboardView, OverviewContext, SummaryContext } from './model';
import type { Area, ProjectOverview } from './records';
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

type Recents = { rf: RecentFilter; setRf: (filter: RecentFilter) => void };

/** As the server has arranged it for each focus. */
export function serverLayout(V: OverviewContext, recents: Recents, onCfg: () => void): Arranged {
  const { D, focus } = V;
  const sections: Partial<Record<string, ReactNode>> = {
    curves: <Curves key="curves" V={V} />,
    costs: <Costs key="costs" V={V} />,
    week: <Week key="week" V={V} />,
    speed: <Speed key="speed" V={V} onCfg={onCfg} />,
    issues: <Issues key="issues" V={V} />,
    recent: <Recent key="recent" V={V} {...recents} />,
  };
  return {
    tiles: tilesOf((D.layout[focus] ?? D.layout.pm).kpi, V),
    panels: blocksOf(D, focus).flatMap(name => sections[name] ?? []),
  };
}

/** What the summary has worked out for the view, between what is open and what was recorded. */
export function summaryLayout(V: OverviewContext, X: SummaryContext, view: DashboardView, onCfg: () => void): Arranged {
  const { tiles, panels, rf = 'all' } = VIEWS[view.kind]({ V, X, area: 'area' in view ? view.area : 'shop', onCfg });
  return {
    tiles,
    panels: [
      <Issues key="issues" V={V} />,
      <Week key="week" V={V} />,
      ...panels,
      <Recent key="recent" V={V} rf={rf} />,
    ],
  };
}

type ViewProps = { V: OverviewContext; X: SummaryContext; area: Area; onCfg: () => void };

const VIEWS: Record<DashboardView['kind'], (props: ViewProps) => Arranged & { rf?: RecentFilter }> = {
  pm: ({ V, X, onCfg }) => ({
    tiles: tilesOf(['progress', 'areas', 'finish', 'hours', 'open'], V),
    panels: [
      <HgCurves key="curves" X={X} />,
      X.G.view.money && <Costs key="costs" V={V} />,
      <HgSpeed key="speed" X={X} areas={['shop', 'site']} onCfg={onCfg} />,
    ],
  }),
  area: ({ V, X, area, onCfg }) => ({
    tiles: kpiArea(X, area, TILE_BUILDERS.open(V)),
    panels: [<HgCurves key="curves" X={X} a={area} />, <HgSpeed key="speed" X={X} areas={[area]} onCfg={onCfg} />],
    rf: area,
  }),
  q: ({ V, X, area }) => ({
    tiles: kpiQual(X, area, V.focus),
    panels: [<HgQual key="qual" X={X} a={area} />],
    rf: 'quality',
  }),
  buy: ({ X }) => ({ tiles: kpiBuy(X), panels: [<HgBuy key="buy" X={X} />], rf: 'buy' }),
  hse: ({ X }) => ({ tiles: kpiHse(X), panels: [<HgHse key="hse" X={X} />] }),
};
