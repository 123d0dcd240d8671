import type { Texts } from './serverTexts';

/** Who decides while somebody is away. */
export const deputy: Texts = {
  'deputy.title': ['Yokluk ve vekil', 'Abwesenheit und Vertretung', 'Absence and deputy'],
  'deputy.from': ['İlk gün', 'Erster Tag', 'First day'],
  'deputy.to': ['Son gün', 'Letzter Tag', 'Last day'],
  'deputy.deputy': ['Vekil', 'Vertretung', 'Deputy'],
  'deputy.none': ['Vekil yok', 'Keine Vertretung', 'No deputy'],
  'deputy.saved': ['Yokluk kaydedildi.', 'Abwesenheit gespeichert.', 'Absence saved.'],
  'deputy.label': ['{a}–{b} yok', 'abwesend {a}–{b}', 'away {a}–{b}'],
};
