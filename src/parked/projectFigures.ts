import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { t } from '@/core/texts';
import { percentText } from '@/core/written';

/** How far a project is: a tenth only matters on the way. */
export const fmtPct = (value: unknown) => percentText(value, toNumber(value) >= 99.95 ? 0 : 1);

/** "03.05.30", in English "03/05/30" */
export const fmtShort = (day: string | null | undefined) => fmtD(day).replace(/\d\d(\d\d)$/, '$1') || '—';

/** What a project goes through, in this order. */
export const phaseNames = (): Record<string, string> => ({
  hazirlik: t('Hazırlık'),
  imalat: t('İmalat'),
  kaplama: t('Kaplama'),
  montaj: t('Montaj'),
  kapanis: t('Kapanış'),
  tamamlandi: t('Tamamlandı'),
});
