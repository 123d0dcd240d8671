import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText, shortNumber } from '@/core/written';
import { Fact, FactList } from '@/kit/Fact';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { BarLines } from '../BarLines';
import type { Open } from '../host';
import { KindBars } from '../KindBars';
import { HSE_TOPICS } from '../records';
import type { SafetySet } from '../requests';
import { AccidentFree } from './AccidentFree';
import { Untrained } from './Untrained';

type Props = { set: SafetySet; noProject: boolean; onOpen: (sheet: Open) => void };

/** The year in figures. The server reckons them; only the trainings are counted here by their topics. */
export function Statistics({ set, noProject, onOpen }: Props) {
  const { stats, year, trainings } = set;
  const { lti_year, lost_days_year, hours_year, ltif, trainings_month, trainings_year, trained_people_year } = stats;
  const counted = noProject ? trainings.filter(({ project_id }) => !project_id) : trainings;
  const topics = HSE_TOPICS.map(key => ({
    key,
    label: wt(`hse.topic.${key}`),
    count: counted.filter(({ topic }) => topic === key).length,
  })).filter(({ count }) => count);
  const people = (count?: number) => wt('hse.s_people_n', { n: toNumber(count) });
  return (
    <>
      <AccidentFree set={set} noProject={noProject} />
      <Panel title={wt('hse.s_kinds', { y: year })} bodyStyle={{ gap: 8 }}>
        <KindBars stats={stats} />
        <FactList>
          <Fact half label={wt('hse.s_lti_n')} value={String(toNumber(lti_year))} isBad={toNumber(lti_year) > 0} />
          <Fact half label={wt('hse.s_lost_sum')} value={shortNumber(toNumber(lost_days_year))} />
          <Fact half label={wt('hse.s_hours')} value={numberText(toNumber(hours_year))} />
          <Fact half label={wt('hse.s_ltif')} value={numberText(ltif, 1)} />
        </FactList>
        <TrText style={WT.cap}>{wt('hse.s_hours_src')}</TrText>
      </Panel>
      <Panel title={wt('hse.s_tr')} bodyStyle={{ gap: 8 }}>
        <FactList>
          <Fact
            label={wt('hse.s_tr_month')}
            value={dotted(
              String(toNumber(trainings_month?.count)),
              people(trainings_month?.people),
              `${wt('hse.s_tr_ph')} ${numberText(toNumber(trainings_month?.person_hours), 1)}`,
            )}
          />
          <Fact
            label={wt('hse.s_tr_year', { y: year })}
            value={dotted(String(toNumber(trainings_year)), people(trained_people_year))}
          />
        </FactList>
        <BarLines bars={topics} />
      </Panel>
      {/* It is about the teams of projects. */}
      {!noProject && <Untrained set={set} onOpen={onOpen} />}
    </>
  );
}
