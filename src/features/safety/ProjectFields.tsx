import { wt } from '@/core/server/webDict';
import type { DraftFields } from '@/core/useDraft';
import { Select } from '@/kit/Select';
import { newerNotes } from '@/shared/forms/newerNotes';
import { HSE_COMPANY_LABEL, type HseIncident } from './records';
import type { SafetySet } from './requests';
import { COMPANY_OPTIONS, projectOptions } from './rules';

type Props = {
  set: SafetySet;
  /** The record that is edited. */
  stored?: Pick<HseIncident, 'project_id' | 'project'>;
  draft: DraftFields<{ project_id: number; company: string }>;
};

/** Where a record belongs: to a project, else to one of the companies. */
export function ProjectFields({ set, stored, draft }: Props) {
  const { project_id, company } = draft.values;
  const note = newerNotes(draft);
  return (
    <>
      <Select
        label={wt('hse.project')}
        value={project_id}
        options={projectOptions(set, stored && (stored.project_id ?? 0))}
        placeholder={stored?.project ?? ''}
        disabled={!!set.view.pid}
        onChange={next => draft.edit({ project_id: next })}
      />
      {note('project_id', now => set.projects.find(({ id }) => id === now)?.label ?? '')}
      {!set.view.pid && !project_id && (
        <Select
          label={wt('hse.co')}
          value={company}
          options={COMPANY_OPTIONS}
          placeholder={HSE_COMPANY_LABEL[company] ?? '—'}
          onChange={next => draft.edit({ company: next })}
        />
      )}
      {note('company', now => HSE_COMPANY_LABEL[now] ?? '')}
    </>
  );
}
