import { useCallback } from 'react';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import type { ChosenPart } from '@/features/ncr/create/form';
import { PartField } from '@/features/ncr/create/PartField';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { Gate } from '@/ui/Gate';
import { type InspectionsHost, inspectionPath, type PresetPart } from '../host';
import { stageOptions, useStages } from '../plan/usePlan';
import { projectOption } from './AreaFields';
import { MOST_PARTS } from './assignment';
import { useBegin } from './useBegin';

type Entry = {
  project: number;
  part: ChosenPart | null;
  /** Null until the user has chosen one, or none (''). */
  stage: string | null;
};

/** Begins the inspection of a part that the user carries out himself. */
export function StartPart({ host, preset }: { host: InspectionsHost; preset?: PresetPart }) {
  const { data: list, pid, area, closeSheet } = host;
  const { values, isDirty, edit, save, leave } = useDraft<Entry>(
    `part start ${pid} ${area} ${preset?.id ?? ''}`,
    {
      project: pid || (list.projects[0]?.id ?? 0),
      part: preset ? { kind: preset.kind, id: preset.id, label: preset.label } : null,
      stage: null,
    },
    { proposed: true },
  );
  const { project, part } = values;
  const choosePart = useCallback((next: ChosenPart | null) => edit({ part: next }), []);
  const stages = useStages(project);
  const suggested = useSuggestion(project, part);
  const begin = useBegin(host, isDirty);

  const offered = stages.data?.filter(stage => !area || stage.area === area || stage.key === suggested) ?? [];
  const stage = values.stage ?? (suggested || offered[0]?.key || '');
  const isStageKnown = !!stages.data && (values.stage ?? suggested) !== null;

  async function start() {
    if (!part) throw new Error(wt('in.no_parts'));
    const body = {
      type: 'quality',
      target: 'part',
      project_id: project,
      part,
      stage_key: stage,
      ...(!stage && { area: area || 'shop' }),
      ...(preset && { sample: 1 }),
    };
    const path = inspectionPath({ pid, isMine: false, area: '' }, 'self_create');
    if (await save(() => begin(path, body))) preset?.onCreated();
  }

  return (
    <Sheet
      visible
      title={wt('in.qx_start_part')}
      sub={wt('in.qx_start_part_hint')}
      onClose={() => leave(closeSheet)}
      // Before that is known, the part would be inspected at no stage, or at the wrong one.
      actions={[{ label: wt('in.start_go'), primary: true, disabled: !isStageKnown, onPress: start }]}
    >
      {!pid && (
        <Select
          label={wt('in.project')}
          value={project}
          options={list.projects.map(projectOption)}
          onChange={id => edit({ project: id, part: null, stage: null })}
        />
      )}
      <PartField project={project} part={part} onChange={choosePart} label={wt('in.parts')} most={MOST_PARTS} />
      <Gate q={stages}>
        {() => (
          <Select
            label={wt('in.qx_stage')}
            value={stage}
            options={[...stageOptions(offered), ['', wt('in.qx_stage_none')]]}
            placeholder={stage}
            onChange={key => edit({ stage: key })}
          />
        )}
      </Gate>
    </Sheet>
  );
}

/** The stage that a part is due for; null while that is asked. Empty when nobody knows. */
function useSuggestion(project: number, part: ChosenPart | null): string | null {
  const path = part && `/api/part.php?a=get&pid=${project}&kind=${part.kind}&id=${encodeURIComponent(part.id)}`;
  const { data } = useData(async () => {
    const reply = path ? await api<{ qual?: { suggest?: string | null } | null }>(path).catch(() => null) : null;
    return { path, stage: reply?.qual?.suggest ?? '' };
  }, [path]);
  return data?.path === path ? data.stage : null;
}
