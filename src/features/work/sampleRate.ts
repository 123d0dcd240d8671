import { decimalParse } from '@/core/numbers';
import { t } from '@/core/texts';

/** How many parts are sampled, in %, as typed. Only a typed 0 switches sampling off, never a field left empty. */
export function sampleRate(text: string, label: string): number {
  const rate = decimalParse(text) ?? Number.NaN;
  if (!(rate >= 0 && rate <= 100)) throw new Error(t('Geçerli bir sayı yazın: {f}', { f: label }));
  return rate;
}
