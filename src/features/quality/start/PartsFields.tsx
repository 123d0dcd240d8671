import { useMemo, useRef } from 'react';
import { wt } from '@/core/server/webDict';
import type { Draft } from '@/core/useDraft';
import type { ChosenPart } from '@/features/ncr/create/form';
import { PartSearch } from '@/features/ncr/create/PartSearch';
import { findParts } from '@/features/ncr/create/usePartSearch';
import { Button } from '@/kit/Button';
import { Select } from '@/kit/Select';
import { Gate } from '@/ui/Gate';
import type { InspectionsHost } from '../host';
import { stageLines, stageOptions, type useStages } from '../plan/usePlan';
import { projectOption } from './AreaFields';
import { type Assignment, MOST_PARTS, partKey, partLines, withTargets } from './assignment';
import { ChecklistField } from './ChecklistField';
import { Targets } from './Targets';

type Props = { host: InspectionsHost; draft: Draft<Assignment>; stages: ReturnType<typeof useStages> };

/** Which parts are inspected, at which stage, and what is looked at. */
export function PartsFields({ host, draft, stages }: Props) {
  const { data: list, area: onlyArea } = host;
  const { project, area, targets, stage, checklist } = draft.values;
  const latest = useRef(draft);
  latest.current = draft;
  // The same each time, so that keys typed below don't redraw the parts.
  const { add, pick, remove } = useMemo(() => {
    const put = (change: (targets: ChosenPart[]) => ChosenPart[]) =>
      latest.current.edit({ targets: change(latest.current.values.targets) });
    const add = (parts: readonly ChosenPart[]) => put(now => withTargets(now, parts));
    const remove = (part: ChosenPart) => put(now => now.filter(each => partKey(each) !== partKey(part)));
    return { add, remove, pick: (part: ChosenPart) => add([part]) };
  }, []);

  async function addGroups() {
    const found = await findParts(project, '', true);
    if (latest.current.values.project === project) add(found.filter(({ kind }) => kind === 'group'));
  }

  function chooseStage(key: string) {
    const chosen = stages.data?.find(each => each.key === key);
    const change = chosen && { checklist: stageLines(chosen), area: chosen.area || area };
    draft.edit({ stage: key, ...change });
  }

  const offered = stages.data?.filter(each => !onlyArea || each.area === onlyArea) ?? [];
  return (
    <>
      <Select
        label={wt('in.project')}
        value={project}
        options={list.projects.map(projectOption)}
        onChange={id => draft.edit({ project: id, targets: [], stage: '' })}
      />
      <Select
        label={wt('in.area')}
        value={area}
        options={(['shop', 'site'] as const).map(each => [each, wt(`common.${each}`)] as const)}
        onChange={next => draft.edit({ area: next, checklist: partLines(list, next) })}
      />
      <PartSearch key={project} project={project} label={wt('in.parts')} most={MOST_PARTS} onPick={pick} />
      <Targets targets={targets} onRemove={remove} />
      <Button icon="plus" title={wt('in.qx_all_groups')} onPress={addGroups} style={{ alignSelf: 'flex-start' }} />
      <Gate q={stages}>
        {() => (
          <Select
            label={wt('in.qx_stage')}
            value={stage}
            options={[['', wt('in.qx_stage_none')], ...stageOptions(offered)]}
            onChange={chooseStage}
          />
        )}
      </Gate>
      <ChecklistField
        value={checklist}
        hint={wt('in.qx_meas_hint')}
        onChange={text => draft.edit({ checklist: text })}
      />
    </>
  );
}
