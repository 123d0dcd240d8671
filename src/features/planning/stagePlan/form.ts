import { t } from '@/core/texts';
import type { SteelStage } from '@/steel/records';
import { isColor, STAGE_COLORS } from '../stages/form';

/** The colour that a stage is drawn in: any text may be stored. */
export const drawnColor = (color: string | null | undefined) => (color && isColor(color) ? color : STAGE_COLORS[0]);

/** Tells stages apart, also when their code changes. */
export const idOf = ({ id }: Pick<SteelStage, 'id'>) => String(id || '');

export const stageWith = (stages: readonly SteelStage[], id: string) => stages.find(stage => idOf(stage) === id);

export const stageForm = (stage?: SteelStage) => ({
  code: String(stage?.code ?? ''),
  name: stage?.name ?? '',
  start_date: stage?.start_date ?? '',
  end_date: stage?.end_date ?? '',
  color: stage?.color || STAGE_COLORS[0],
});

export type StageForm = ReturnType<typeof stageForm>;

/** `steel_save_stage`: a new stage has an empty id. */
export type StageBody = {
  stage: { id?: string; code: string; name: string; color: string; sort_order: number } & Partial<StageForm>;
};

/** The number that a code begins with. */
const placeOf = (code: string) => Number.parseInt(code, 10) || 0;

export function stageBody(id: string, form: StageForm): StageBody {
  const code = form.code.trim();
  return { stage: { id, ...form, code, name: form.name.trim(), sort_order: placeOf(code) } };
}

/** A stage that only parts name, the `place`th of several. */
export const missingStage = (code: string, place: number): StageBody => ({
  stage: {
    code,
    name: t('Aşama {c}', { c: code }),
    color: STAGE_COLORS[place % 7] ?? STAGE_COLORS[0],
    sort_order: placeOf(code) || place,
  },
});

/** Why the form can't be saved among these stages. */
export function stageFault(id: string, { code, start_date, end_date }: StageForm, stages: readonly SteelStage[]) {
  const wanted = code.trim().toLowerCase();
  if (!wanted) return t('Aşama kodu boş olamaz');
  if (start_date && end_date && end_date < start_date) {
    return t('Bitiş, başlangıçtan önce olamaz — tarihleri düzeltin.');
  }
  const isTaken = stages.some(stage => idOf(stage) !== id && String(stage.code).toLowerCase() === wanted);
  return isTaken ? t('Bu kodda bir aşama zaten var.') : '';
}
