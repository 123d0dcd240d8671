import { wt } from '@/core/server/webDict';
import { Select } from '@/kit/Select';
import { newerNotes } from '@/shared/forms/newerNotes';
import { HSE_COMPANY_LABEL, type HseIncident } from './records';
import type { SafetySet } from './requests';
import { COMPANY_OPTIONS, projectOptions } from './rules';

type Values = { project_id: number; company: string };

type Props = {
  set: SafetySet;
  /** The record that is edited. */
  stored?: Pick<HseIncident, 'project_id' | 'project'>;
  values: Values;
  newer: Partial<Values>;
  onChange: (change: Partial<Values>) => void;
  onDrop: (fields: (keyof Values)[]) => void;
};

/** Where a record belongs: to a project, else to one of the companies. */
export function ProjectFields({ set, stored, values: { project_id, company }, newer, onChange, onDrop }: Props) {
  const note = newerNotes({ newer, drop: onDrop });
  return (
    <>
      <Select
        label={wt('hse.project')}
        value={project_id}
        options={projectOptions(set, stored && (stored.project_id ?? 0))}
        placeholder={stored?.project ?? ''}
        disabled={!!set.view.pid}
        onChange={next => onChange({ project_id: next })}
      />
      {note('project_id', now => set.projects.find(({ id }) => id === now)?.label ?? '')}
      {!set.view.pid && !project_id && (
        <Select
          label={wt('hse.co')}
          value={company}
          options={COMPANY_OPTIONS}
          placeholder={HSE_COMPANY_LABEL[company] ?? '—'}
          onChange={next => onChange({ company: next })}
        />
      )}
      {note('company', now => HSE_COMPANY_LABEL[now] ?? '')}
    </>
  );
}
