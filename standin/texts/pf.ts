import type { Texts } from './serverTexts';

/** The portfolio: all projects of the group together. */
export const pf: Texts = {
  'pf.co.all': ['Tüm grup', 'Gesamt', 'Whole group'],
  'pf.shop': ['Atölye', 'Werkstatt', 'Shop'],
  'pf.site': ['Şantiye', 'Baustelle', 'Site'],
  'pf.kw': ['Hafta', 'KW', 'Week'],
  'pf.h': ['sa', 'Std.', 'h'],
  'pf.plan_short': ['Plan', 'Plan', 'Plan'],
  'pf.mg.c_new': ['Açılan', 'Neu', 'Opened'],
  'pf.mg.c_closed': ['Kapatılan', 'Geschlossen', 'Closed'],
  'pf.pl.pdf': ['Liste (PDF)', 'Liste (PDF)', 'List (PDF)'],
};
