import { toNumber } from '@/core/figures';
import { keysOf, recordOf } from '@/core/keys';
import { mergeAs } from '@/core/mergeAs';
import { amountParse, amountText } from '@/core/numbers';
import { t } from '@/core/texts';
import type { Position } from '@/steel/records';
import type { Calculator } from './calc';

/** The longest text that the server keeps. */
export const TEXTS = { pos_no: 40, assembly: 80, profile: 120, material: 60 } as const;

/** With their names. */
export const NUMBERS = {
  qty: () => t('Adet (sütun)'),
  length_mm: () => t('Uzunluk'),
  area_m2: () => t('Alan m²'),
  weight_unit_kg: () => t('kg/adet'),
} as const;

type TextField = keyof typeof TEXTS;
type NumberField = keyof typeof NUMBERS;

/** A position as it is typed. */
export type PosForm = Record<TextField | NumberField | 'type_key', string>;

const textFields = keysOf(TEXTS);
const numberFields = keysOf(NUMBERS);

export const formOf = (position: Position): PosForm => ({
  ...recordOf(textFields, name => position[name] ?? ''),
  // Nobody has measured what stands at 0.
  ...recordOf(numberFields, name => (toNumber(position[name]) ? amountText(position[name]) : '')),
  type_key: position.type_key ?? '',
});

/** The position with what was typed; what is no number counts as 0. */
export function fromForm(position: Position, form: PosForm, recalc: Calculator['recalc']): Position {
  const edited = { ...position, ...form, ...recordOf(numberFields, name => toNumber(amountParse(form[name]))) };
  // An import may know only the weight of the whole line: that stays until somebody says what a piece weighs.
  return edited.weight_unit_kg || toNumber(position.weight_unit_kg) ? recalc(edited) : edited;
}

/** What was typed as "1.234,5" comes back as "1234,5", and is no news. */
export const mergeNumbers = recordOf(numberFields, () => mergeAs((text: string) => toNumber(amountParse(text))));

/** Fails with a message for the first field that holds no number; empty ones pass. */
export function checkForm(form: PosForm) {
  const wrong = numberFields.find(name => Number.isNaN(amountParse(form[name])));
  if (wrong) throw new Error(t('Geçerli bir sayı yazın: {f}', { f: NUMBERS[wrong]() }));
}
