import type { Dictionary } from '../format';

export const punch: Dictionary = {
  // Punch list
  'Bu madde listede var': { de: 'Dieser Punkt steht schon auf der Liste', en: 'This item is already on the list' },
  'Bağlantı koptu, ama madde kaydedilmiş: No {n}. İkinci kez eklensin mi?': {
    de: 'Die Verbindung brach ab, aber der Punkt ist gespeichert: Nr. {n}. Ein zweites Mal anlegen?',
    en: 'The connection broke, but the item was saved: no. {n}. Add it a second time?',
  },
  'Yine de ekle': { de: 'Noch einmal anlegen', en: 'Add again' },
  'Kaydetmeden yazdır': { de: 'Ohne Speichern drucken', en: 'Print without saving' },
  // Checklists
  'İşaret kalksın mı?': { de: 'Häkchen entfernen?', en: 'Remove the tick?' },
  'Değer, not ve fotoğraflar da silinir.': {
    de: 'Messwert, Notiz und Fotos gehen mit verloren.',
    en: 'Its reading, note and photos will be lost too.',
  },
  'İşareti kaldır': { de: 'Entfernen', en: 'Remove' },
};
