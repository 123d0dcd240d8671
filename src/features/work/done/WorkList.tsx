import type { ReactNode } from 'react';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import type { WorkUnit } from '@/steel/workRecords';
import { workPercent } from '../units/prefs';
import { finishSteps } from './finishing';
import type { CardActions, Setting } from './setting';
import type { Chosen, List } from './useList';
import type { Work } from './useWork';
import { WorkCard } from './WorkCard';
import { stageTitle, WorkGroupHead } from './WorkGroupHead';

type Props = {
  work: Work;
  setting: Setting;
  list: List;
  chosen: Chosen;
  selected: ReadonlySet<string>;
  actions: CardActions;
  /** The part whose details show, and they. */
  open: string;
  detailOf: (unit: WorkUnit) => ReactNode;
};

/** The parts under their stages or assemblies. */
export function WorkList({ work, setting, list, chosen, selected, actions, open, detailOf }: Props) {
  const { folds, setFolds, reopened } = chosen;

  function finishStage(stage: string, steps: readonly string[]) {
    const units = list.rows.filter(unit => (unit.stage ?? '') === stage && !unit.cancelled);
    return finishSteps(work, setting, units, steps, wt('hg.stage_all_t', { s: stageTitle(setting, stage) }));
  }

  const { lines, folded } = list;
  const draw = (line: (typeof lines)[0]) =>
    'rows' in line ? (
      <WorkGroupHead
        key={`group ${line.key}`}
        setting={setting}
        group={line}
        byAssembly={list.byAssembly}
        isClosed={folded.has(line.key)}
        onFold={() => setFolds(new Map([...folds, [line.key, !folded.has(line.key)]]))}
        onStage={steps => finishStage(line.key, steps)}
      />
    ) : 'finished' in line ? (
      <Button
        key={`finished ${line.key}`}
        aria-expanded={false}
        title={dotted(wt('hg.n_parts', { n: line.finished.length }), workPercent(100))}
        onPress={() => list.openFinished(line.finished)}
      />
    ) : (
      [
        <WorkCard
          key={line.key}
          setting={setting}
          unit={line}
          actions={actions}
          isSelected={selected.has(line.key)}
          isReopened={reopened.has(line.key)}
          isDetailOpen={open === line.key}
        />,
        open === line.key && detailOf(line),
      ]
    );

  if (!lines.length) {
    const { units } = work.query.data ?? { units: [] };
    const hasSteps = setting.cols.length > 0;
    return (
      <EmptyList
        none={wt(hasSteps ? 'hg.d1_no_parts' : 'hg.no_steps')}
        noMatch={wt('common.empty_filter')}
        done={null}
        hasAny={hasSteps && units.length > 0}
      />
    );
  }
  return (
    <>
      <LongRows gap={10} stretch={3} rows={lines} draw={draw} />
      {list.hidden > 0 && <Button title={wt('hg.d1_more', { n: list.hidden })} onPress={list.showMore} />}
    </>
  );
}
