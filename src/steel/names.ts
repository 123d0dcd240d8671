import { foldTr } from '@/core/order';
import { unitLabel } from '@/core/quantities';
import { type Lang, lang, t } from '@/core/texts';
import type { WorkStep } from './records';

type Named = { name_tr?: string | null; name_de?: string | null; name_en?: string | null };

/** The name in the current language, else the first one there is. */
export const nameOf = (record: Named, others: readonly Lang[] = ['tr', 'de', 'en']) =>
  [lang(), ...others].map(code => record[`name_${code}`]).find(Boolean) ?? '';

export const stepName = (step: WorkStep | null | undefined) => (step ? nameOf(step, ['tr']) || step.step_key : '');

/** A part's coating as people read it; empty while nobody has set one. */
export const coatingName = (coating: string) =>
  ({ boya: t('Boya'), galvaniz: t('Galvaniz'), yok: t('Kaplama yok') })[coating] ?? coating;

/** What a speed is measured in: "m²/h". */
export const unitLbl = (unit: string, T: (key: string) => string) => `${unitLabel(unit)}/${T('common.hours') || 'h'}`;

/** What production screens search in and for, without blanks: "ipe300" finds IPE 300, whose I has no dot in Turkish. */
export const fold = (text: string) => foldTr(text).replace(/\s+/g, '');
