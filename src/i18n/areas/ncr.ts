import type { Dictionary } from '../format';

export const ncr: Dictionary = {
  'Uygunsuzluk bulunamadı.': { de: 'Diese Abweichung gibt es nicht.', en: 'There is no such non-conformance.' },
  'Raporda yalnızca kaydedilenler yer alır.': {
    de: 'Im Bericht steht nur, was gespeichert ist.',
    en: 'The report holds only what is saved.',
  },
  'Bu arada değişti': { de: 'Inzwischen geändert', en: 'Changed meanwhile' },
  'Değiştirdiğiniz alanda artık başka bir şey yazıyor. Karşılaştırıp yeniden kaydedin.': {
    de: 'Wo Sie etwas ändern, steht inzwischen etwas anderes. Bitte vergleichen und noch einmal speichern.',
    en: 'What you are changing reads differently by now. Please compare and save again.',
  },
  '{c} artık “{s}” durumunda. Değişikliğiniz gönderilmedi.': {
    de: '{c} hat jetzt den Status „{s}“. Ihre Änderung wurde nicht gesendet.',
    en: '{c} now has the status “{s}”. Your change was not sent.',
  },
  'Bağlantı koptu, eksik parça bildirilmiş olabilir. Yeniden bildirilsin mi?': {
    de: 'Die Verbindung brach ab, das Fehlteil ist vielleicht schon gemeldet. Noch einmal melden?',
    en: 'The connection broke, the missing item may have been reported. Report it again?',
  },
  'Bağlantı koptu, ama kayıt oluşmuş: {c}. İkinci kez açılsın mı?': {
    de: 'Die Verbindung brach ab, aber {c} ist angelegt. Noch eine NCR anlegen?',
    en: 'The connection broke, but {c} has been raised. Raise another one?',
  },
  'Seçilen parçalar zaten bu NCR’de.': {
    de: 'Die gewählten Teile stehen schon in dieser NCR.',
    en: 'The chosen parts are already in this NCR.',
  },
  'Seçilen parçalar artık bu NCR’de değil.': {
    de: 'Die gewählten Teile stehen nicht mehr in dieser NCR.',
    en: 'The chosen parts are no longer in this NCR.',
  },
  'Kabul edilmiş, aşaması değişmez: {l}. Önce kabulü geri alın.': {
    de: 'Schon in Ordnung und daher nicht verschoben: {l}. Nehmen Sie zuerst die Abnahme zurück.',
    en: 'Accepted, and therefore not moved: {l}. Undo the acceptance first.',
  },
  'Önce bu parçaların notlarını ve fotoğraflarını kaydedin: {l}': {
    de: 'Bitte zuerst Notizen und Fotos dieser Teile speichern: {l}',
    en: 'Please save the notes and photos of these parts first: {l}',
  },
  'Bu adımlar kalkıyor, ama içlerinde parça var: {l}': {
    de: 'Diese Schritte fallen weg, obwohl Teile darin stehen: {l}',
    en: 'These steps go, though there are parts in them: {l}',
  },
  'Kapatmak için eksik: {l}': { de: 'Zum Abschließen fehlt noch: {l}', en: 'Still missing for closing: {l}' },
  '{n} parça henüz kabul edilmedi, yine de serbest kalır.': {
    de: {
      one: '1 Teil ist noch nicht in Ordnung und wird trotzdem freigegeben.',
      other: '{n} Teile sind noch nicht in Ordnung und werden trotzdem freigegeben.',
    },
    en: {
      one: '1 part is not accepted yet and is released all the same.',
      other: '{n} parts are not accepted yet and are released all the same.',
    },
  },
  'Yine de aç': { de: 'Trotzdem anlegen', en: 'Raise anyway' },
  'Şunlar kaydedilemedi:': { de: 'Nicht gespeichert wurde:', en: 'This was not saved:' },
};
