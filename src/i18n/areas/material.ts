import type { Dictionary } from '../format';

export const material: Dictionary = {
  // Pasted rows that are no positions
  'ara başlık': { de: 'Zwischentitel', en: 'heading' },
  'toplam satırı': { de: 'Summenzeile', en: 'total' },
  'zaten kayıtlı': { de: 'schon gespeichert', en: 'already saved' },
  '{n} satır zaten kayıtlı': {
    de: { one: '1 Zeile schon gespeichert', other: '{n} Zeilen schon gespeichert' },
    en: { one: '1 row already saved', other: '{n} rows already saved' },
  },
  '{n} satır zaten çoğaltılmış': {
    de: { one: 'Die Zeile ist schon dupliziert', other: 'Die {n} Zeilen sind schon dupliziert' },
    en: { one: 'The row is duplicated already', other: 'The {n} rows are duplicated already' },
  },
  '{n}. satırda ne gerektiğini yazın.': {
    de: 'Zeile {n}: Bitte angeben, was gebraucht wird.',
    en: 'Line {n}: say what is needed.',
  },
  'Kayıt değişti. Güncel bilgileri kontrol edin; taslağınız korunuyor.': {
    de: 'Der Eintrag wurde geändert. Prüfen Sie die aktuellen Angaben; Ihr Entwurf bleibt erhalten.',
    en: 'The record changed. Review the current details; your draft is kept.',
  },
  'Artık teklif almıyor: {d}. Fiyatı çıkarıldı, diğerlerini kontrol edip yeniden gönderin.': {
    de: 'Nimmt kein Angebot mehr an: {d}. Der Preis dafür entfällt. Bitte die übrigen prüfen und noch einmal senden.',
    en: 'Takes no more quotes: {d}. Its price was left out. Check the others and send again.',
  },
  'Bu siparişten teslim alınacak bir şey kalmadı.': {
    de: 'Von dieser Bestellung ist nichts mehr anzunehmen.',
    en: 'Nothing is left to receive of this order.',
  },
  'Bu satır belgeleriniz olmadan kaydedildi. Belgeler gönderilmedi; şimdilik burada duruyor.': {
    de: 'Diese Position wurde ohne Ihre Papiere gebucht. Sie sind nicht gesendet und bleiben vorerst hier.',
    en: 'This line was booked without your papers. They were not sent and stay here for now.',
  },
  'Yeni bitiş gününü seçin.': { de: 'Bitte das neue Mietende wählen.', en: 'Choose the new end of the rental.' },
  'Güncel kayıtla yeniden dene': { de: 'Mit aktuellem Eintrag erneut versuchen', en: 'Retry with the current record' },
  'Bu liste bu arada silindi.': {
    de: 'Diese Liste wurde inzwischen gelöscht.',
    en: 'This list has been deleted in the meantime.',
  },
};
