import type { Texts } from './serverTexts';

/** The project list: what is asked before a project is completed. */
export const pl: Texts = {
  'pl.cb.confirm': [
    'Proje tamamlansın mı? Aktif listelerden çıkar, kayıtları artık değiştirilemez.',
    'Projekt abschließen? Es verlässt die aktiven Listen, Einträge lassen sich dann nicht mehr ändern.',
    'Complete the project? It leaves the active lists, and its records can no longer be changed.',
  ],
  'pl.cb.title': ['Açık işler var', 'Noch nicht alles erledigt', 'Some items are still open'],
  'pl.cb.text': [
    'Bu projede açık işler var. Yine de tamamlamak için gerekçe yazın; gerekçe projeyle saklanır.',
    'In diesem Projekt ist noch etwas offen. Wer es trotzdem abschließt, nennt den Grund; er bleibt beim Projekt gespeichert.',
    'Something in this project is still open. To complete it anyway, give the reason; it is kept with the project.',
  ],
  'pl.cb.reason': ['Gerekçe', 'Begründung', 'Reason'],
  'pl.cb.reason_ph': [
    'En az 10 karakter yazın',
    'Bitte mindestens 10 Zeichen eingeben',
    'Enter at least 10 characters',
  ],
  'pl.cb.cancel': ['Vazgeç', 'Abbrechen', 'Cancel'],
  'pl.cb.go': ['Yine de tamamla', 'Trotzdem abschließen', 'Complete anyway'],
};
