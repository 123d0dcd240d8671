import type { Dictionary } from '../format';

export const punch: Dictionary = {
  // Punch list
  'Kaydetmeden yazdır': { de: 'Ohne Speichern drucken', en: 'Print without saving' },
  'Yeniden açılsın mı?': { de: 'Wieder öffnen?', en: 'Open it again?' },
  'Yazılan not silinir.': { de: 'Die Notiz dazu geht verloren.', en: 'Its note will be lost.' },
  // Checklists
  'İşaret kalksın mı?': { de: 'Häkchen entfernen?', en: 'Remove the tick?' },
  'Değer, not ve fotoğraflar da silinir.': {
    de: 'Messwert, Notiz und Fotos gehen mit verloren.',
    en: 'Its reading, note and photos will be lost too.',
  },
  'İşareti kaldır': { de: 'Entfernen', en: 'Remove' },

  // The server refuses a change
  'Kısa bir açıklama yazın.': { de: 'Bitte kurz beschreiben.', en: 'Please write a short description.' },
};
