import { isSet, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import type { OverviewContext } from '@/features/dashboard/model';
import type { Curves as CurvesRecord } from '@/features/dashboard/records';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { LineChart } from '@/shared/charts/native';
import { MoreLink } from '@/shell/links/MoreLink';
import { lineOpts } from './lineOpts';
import { CHARTS, Titled } from './Titled';

/** Progress and hours week by week, planned and actual. */
export function Curves({ context: { overview, pid } }: { context: OverviewContext }) {
  const { can, curves, week } = overview;
  if (!can.track || !curves) return null;
  return (
    <Panel
      title={wt('ov.c.title')}
      lead={wt('ov.c.lead', { kw: week.kw })}
      extra={<MoreLink title={wt('ov.c.dash')} href={`/project.php?id=${pid}`} />}
      bodyStyle={CHARTS}
    >
      {curves.weeks.length ? (
        <>
          <Titled title={wt('ov.c.prog')}>
            <LineChart o={progressChart(curves)} />
          </Titled>
          <Titled title={wt('ov.c.hours')}>
            <LineChart o={hoursChart(curves)} />
          </Titled>
        </>
      ) : (
        <EmptyText>{wt('ov.c.none')}</EmptyText>
      )}
    </Panel>
  );
}

const progressChart = (curves: CurvesRecord) =>
  lineOpts(
    curves,
    [
      { name: wt('ov.c.plan'), kind: 'plan', values: curves.progress?.plan },
      { name: wt('ov.c.actual'), kind: 'actual', values: curves.progress?.actual },
    ],
    { unit: '%', dec: 1, yMax: 100, behind: 'below', title: wt('ov.c.prog') },
  );

/** More or fewer hours than planned say nothing by themselves. */
function hoursChart(curves: CurvesRecord) {
  const { plan, actual } = curves.hours ?? {};
  return lineOpts(
    curves,
    [
      { name: wt('ov.c.plan_h'), kind: 'plan', values: plan },
      { name: wt('ov.c.actual_h'), kind: 'actual', values: actual },
    ],
    {
      unit: wt('common.hours'),
      dec: 0,
      yMax: Math.max(1, toNumber(plan?.at(-1)), toNumber(actual?.filter(isSet).at(-1))),
      behind: false,
      title: wt('ov.c.hours'),
    },
  );
}
