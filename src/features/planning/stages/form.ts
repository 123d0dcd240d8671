import type { Fault } from '@/core/server/webDict';
import type { Stage } from './records';

export type StageForm = { code: string; name: string; start_date: string; end_date: string; color: string };

/** To choose from. The first is that of a new stage. */
export const STAGE_COLORS = [
  '#274d7e',
  '#2e6fb0',
  '#d98b1f',
  '#1f8a5b',
  '#7c3aed',
  '#c2541b',
  '#0891b2',
  '#8b1e2d',
] as const;

export const stageForm = (stage?: Stage): StageForm => ({
  code: stage?.code ?? '',
  name: stage?.name ?? '',
  start_date: stage?.start ?? '',
  end_date: stage?.end ?? '',
  color: stage?.color || STAGE_COLORS[0],
});

export const COLOR_FAULT = 'Rengi #RRGGBB biçiminde yazın (ör. #274d7e).';

/** Blanks around and within a code are none of it. */
export const tidyCode = (code: string) => code.trim().replace(/\s+/g, ' ');

/** As it is sent. */
export const tidied = (form: StageForm): StageForm => ({
  ...form,
  code: tidyCode(form.code),
  name: form.name.trim(),
});

export const isColor = (color: string) => /^#([\da-f]{3,4}|[\da-f]{6}|[\da-f]{8})$/i.test(color);

/** "2 · Dach und Wand" */
export const stageName = ({ code, name }: Pick<Stage, 'code' | 'name'>) => [code, name].filter(Boolean).join(' · ');

/** Why a stage can't be saved; without a text for a colour that is none. */
export function stageFault(
  form: StageForm,
  id: unknown,
  stages: readonly Pick<Stage, 'id' | 'code' | 'name' | 'color'>[],
): Fault | null {
  const { code, start_date: start, end_date: end, color } = tidied(form);
  const isOwn = (stage: Pick<Stage, 'id'>) => String(stage.id) === String(id);
  if (!code) return ['asm.e_code'];
  if (start && end && end < start) return ['asm.e_dates'];
  const twin = stages.find(stage => !isOwn(stage) && stage.code.toLowerCase() === code.toLowerCase());
  if (twin) return ['asm.e_dup', { c: twin.code, n: stageName(twin) }];
  // One that was stored with a digit too few may stay.
  const isKept = stages.find(isOwn)?.color === color && /^#[\da-f]{3,8}$/i.test(color);
  return isColor(color) || isKept ? null : [''];
}
