import type { ReactNode } from 'react';
import { confirm } from '@/core/dialogs';
import { sum } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import type { WorkUnit } from '@/steel/workRecords';
import { stateOf } from '../units/changes';
import { awayN, canWork } from '../units/model';
import { workPercent } from '../units/prefs';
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

  async function finishStage(stage: string, steps: readonly string[], s: string) {
    const units = list.rows.filter(unit => (unit.stage ?? '') === stage && !unit.cancelled);
    const changes = steps.flatMap(sk =>
      units.flatMap(unit => (canWork(setting, unit, sk) ? { key: unit.key, sk, v: 100, seen: stateOf(unit, sk) } : [])),
    );
    const n = new Set(changes.map(({ key }) => key)).size;
    const away = setting.area === 'site' ? sum(units, awayN) : 0;
    const what = [
      wt('hg.stage_all_t', { s: stageTitle(setting, stage) }),
      away > 0 && t('Henüz gelmeyen {n} adet açık kalır.', { n: away }),
    ];
    if (await confirm(wt('hg.stage_all_q', { n, s }), what.filter(Boolean).join('\n'), wt('hg.step_done', { s }))) {
      work.save(changes);
    }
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
        onStage={(steps, name) => finishStage(line.key, steps, name)}
      />
    ) : 'finished' in line ? (
      <Button
        key={`finished ${line.key}`}
        aria-expanded={false}
        title={dotted(wt('hg.n_parts', { n: line.finished.length }), workPercent(100))}
        onPress={() => list.openFinished(line.key)}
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
