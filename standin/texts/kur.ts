import type { Texts } from './serverTexts';

/** Totals under lists. */
export const kur: Texts = {
  'kur.total': ['Toplam', 'Gesamt', 'Total'],
};
