import { wt } from '@/core/server/webDict';
import { LinkLine } from '@/features/dashboard/LinkLine';
import type { OverviewContext } from '@/features/dashboard/model';
import { AlertBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { CostBudget, CostDist, CostMonthly } from '@/shared/charts/CostCharts';
import { MoreLink } from '@/shell/links/MoreLink';
import { openHref } from '@/shell/links/openHref';
import { costLead, rateWarning } from './costLines';
import { CHARTS, Titled } from './Titled';

/** What the project has cost so far. */
export function Costs({ context: { overview, pid } }: { context: OverviewContext }) {
  const { costs } = overview;
  if (!costs) return null;
  const warning = rateWarning(costs);
  return (
    <Panel
      title={wt('ov.m.title')}
      lead={costLead(costs)}
      extra={<MoreLink title={wt('ov.m.more')} href={`/project.php?id=${pid}&tab=pnl`} />}
      bodyStyle={CHARTS}
    >
      {!!warning && (
        <LinkLine
          frame={AlertBox}
          text={warning}
          link={wt('ov.co.fix')}
          onPress={() => openHref(`/project_setup.php?pid=${pid}&step=resp`)}
        />
      )}
      <Titled title={wt('ov.m.budget')}>
        <CostBudget costs={costs} />
      </Titled>
      <Titled title={wt('ov.m.dist')}>
        <CostDist costs={costs} />
      </Titled>
      <Titled title={wt('ov.m.month')}>
        <CostMonthly costs={costs} />
      </Titled>
    </Panel>
  );
}
