import type { Texts } from './serverTexts';

/** Who decides while somebody is away. */
export const deputy: Texts = {
  'deputy.title': ['Yokluk ve vekil', 'Abwesenheit und Vertretung', 'Absence and deputy'],
  'deputy.hint': [
    'Siz yokken satın alma onaylarınızı vekiliniz verir.',
    'Während Ihrer Abwesenheit entscheidet Ihre Vertretung über Einkäufe.',
    'While you are away your deputy decides on purchases.',
  ],
  'deputy.you_are': ['Şu anda: {l}', 'Zurzeit {l}', 'At the moment {l}'],
  'deputy.from': ['İlk gün', 'Erster Tag', 'First day'],
  'deputy.to': ['Son gün', 'Letzter Tag', 'Last day'],
  'deputy.deputy': ['Vekil', 'Vertretung', 'Deputy'],
  'deputy.none': ['Vekil yok', 'Keine Vertretung', 'No deputy'],
  'deputy.saved': ['Yokluk kaydedildi.', 'Abwesenheit gespeichert.', 'Absence saved.'],
  'deputy.clear': ['Yokluğu sil', 'Abwesenheit löschen', 'Delete absence'],
  'deputy.cleared': ['Yokluk silindi.', 'Abwesenheit gelöscht.', 'Absence deleted.'],
  'deputy.label': ['{a}–{b} yok', 'abwesend {a}–{b}', 'away {a}–{b}'],
};
