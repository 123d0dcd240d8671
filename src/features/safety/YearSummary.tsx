import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { Fact, FactList } from '@/kit/Fact';
import { Panel } from '@/kit/Panel';
import { KindBars } from './KindBars';
import type { SafetySet } from './requests';

type Props = {
  set: SafetySet;
  /** The list above holds the incidents of one company. */
  isOfOne?: boolean;
};

/** Below the lists: what the year has brought to all companies. */
export function YearSummary({ set: { stats, year }, isOfOne }: Props) {
  const { lti_year, lost_days_year, trainings_year, trained_people_year, open_actions, late_actions } = stats;
  const late = toNumber(late_actions) > 0;
  return (
    <Panel
      title={dotted(wt('hse.side_year', { y: year }), isOfOne && wt('hse.co_all'))}
      lead={wt('hse.side_pick')}
      bodyStyle={{ gap: 8 }}
    >
      <KindBars stats={stats} />
      <FactList>
        <Fact half label={wt('hse.s_lti_n')} value={String(toNumber(lti_year))} isBad={toNumber(lti_year) > 0} />
        <Fact half label={wt('hse.s_lost_sum')} value={shortNumber(toNumber(lost_days_year))} />
        <Fact
          half
          label={wt('hse.s_tr')}
          value={dotted(String(toNumber(trainings_year)), wt('hse.s_people_n', { n: toNumber(trained_people_year) }))}
        />
        <Fact
          half
          label={wt('hse.s_open_act')}
          value={dotted(String(toNumber(open_actions)), late && wt('hse.st_late', { n: late_actions }))}
          isBad={late}
        />
      </FactList>
    </Panel>
  );
}
