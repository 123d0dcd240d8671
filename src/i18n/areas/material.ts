import type { Dictionary } from '../format';

export const material: Dictionary = {
  // Pasted rows that are no positions
  'ara başlık': { de: 'Zwischentitel', en: 'heading' },
  'toplam satırı': { de: 'Summenzeile', en: 'total' },
  '{n}. satırda ne gerektiğini yazın.': {
    de: 'Zeile {n}: Bitte angeben, was gebraucht wird.',
    en: 'Line {n}: say what is needed.',
  },
  'En fazla 10 dosya seçebilirsiniz.': {
    de: 'Sie können höchstens 10 Dateien auswählen.',
    en: 'You can select up to 10 files.',
  },
  'Kayıt değişti. Güncel bilgileri kontrol edin; taslağınız korunuyor.': {
    de: 'Der Eintrag wurde geändert. Prüfen Sie die aktuellen Angaben; Ihr Entwurf bleibt erhalten.',
    en: 'The record changed. Review the current details; your draft is kept.',
  },
  'Güncel kayıtla yeniden dene': { de: 'Mit aktuellem Eintrag erneut versuchen', en: 'Retry with the current record' },
  'Bu liste bu arada silindi.': {
    de: 'Diese Liste wurde inzwischen gelöscht.',
    en: 'This list has been deleted in the meantime.',
  },
};
