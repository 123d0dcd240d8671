import { t } from '@/core/texts';
import type { SteelBase } from '@/steel/model';
import { stepName } from '@/steel/names';
import type { ProgressChange } from '../records';

/** Names the parts and steps of changes. */
export function changeNamer({ units, raw }: Pick<SteelBase, 'units' | 'raw'>) {
  const labels = new Map(units.map(({ key, label }) => [key, label]));
  const marks = new Map(raw.positions?.map(({ id, pos_no }) => [String(id), pos_no]));
  return {
    partOf: ({ group_id, position_id }: ProgressChange) =>
      labels.get(group_id ? `group:${group_id}` : `pos:${position_id}`) || marks.get(String(position_id)) || '—',
    stepsOf({ step_key }: ProgressChange) {
      const keys = step_key.split(',');
      const steps = raw.steps?.filter(step => keys.includes(step.step_key)) ?? [];
      return steps.map(stepName).join(', ') || step_key;
    },
  };
}

/** The page on which a change was entered. */
export function sourceOf({ source }: ProgressChange) {
  const pages: Record<string, string> = {
    app: t('İş takibi'),
    part: t('Parça'),
    daily: t('Günlük kayıt'),
    week: t('Hafta kaydı'),
    workdone: t('Yapılan iş'),
    excel: 'Excel',
    insp: t('Kontrol'),
  };
  return pages[source ?? ''] ?? source;
}
