import { asNumber } from '@/core/figures';
import { decimalParse } from '@/core/numbers';
import { t } from '@/core/texts';
import type { InspectionItem, MeasuringConditions } from '../records';
import { itemText } from './items';

/** A measured value as typed; null when there is none, or no number. */
export function numIn(text: unknown): number | null {
  const value = decimalParse(text);
  return Number.isNaN(value) ? null : value;
}

/** What the limits say of a value; null when there is no value, or no limit. */
export function isWithin({ min, max }: Pick<InspectionItem, 'min' | 'max'>, value: number | null): boolean | null {
  const [low, high] = [asNumber(min), asNumber(max)];
  if (value === null || (low === null && high === null)) return null;
  return (low === null || value >= low) && (high === null || value <= high);
}

/** What a value typed by the inspector changes: it answers its item. */
export function valueChange(item: InspectionItem, typed: string): Partial<InspectionItem> {
  const value = numIn(typed);
  return { value: typed.replace(',', '.') || null, ok: value === null ? null : (isWithin(item, value) ?? true) };
}

/** Sent as it is, a slip of the finger would be stored as no value at all. */
export function checkValues(items: readonly InspectionItem[]) {
  const wrong = items.find(({ meas, value }) => meas && Number.isNaN(decimalParse(value)));
  if (wrong) throw new Error(t('Geçerli bir sayı yazın: {f}', { f: itemText(wrong) }));
}

/** The conditions as they are sent: only those that were typed, and the dew point worked out if it wasn't. */
export function conditionsOf(typed: MeasuringConditions): MeasuringConditions {
  const { instr, temp, rh, dew, steel } = typed;
  const sent = Object.entries({ instr, temp, rh, dew: dew?.trim() || dewPoint(numIn(temp), numIn(rh)), steel });
  return Object.fromEntries(sent.flatMap(([name, text]) => (text?.trim() ? [[name, text.trim()]] : [])));
}

/** What of them was typed: a dew point that was worked out follows its sources. */
export const typedOf = ({ dew, ...typed }: MeasuringConditions): MeasuringConditions =>
  dew === dewPoint(numIn(typed.temp), numIn(typed.rh)) ? typed : { ...typed, dew };

/** By the Magnus formula, from the temperature of the air in °C and its humidity in %. */
function dewPoint(temp: number | null, rh: number | null): string {
  if (temp === null || rh === null || rh <= 0) return '';
  const gamma = Math.log(rh / 100) + (17.62 * temp) / (243.12 + temp);
  return ((243.12 * gamma) / (17.62 - gamma)).toFixed(1);
}
