import type { Texts } from './serverTexts';

export const common: Texts = {
  'common.add': ['Ekle', 'Hinzufügen', 'Add'],
  'common.delete': ['Sil', 'Löschen', 'Delete'],
  'common.hours': ['sa', 'Std.', 'h'],
  'common.note': ['Not', 'Notiz', 'Note'],
  'common.save': ['Kaydet', 'Speichern', 'Save'],
  'common.saved': ['Kaydedildi.', 'Gespeichert.', 'Saved.'],
  'common.shop': ['Atölye', 'Werkstatt', 'Shop'],
  'common.site': ['Şantiye', 'Baustelle', 'Site'],
};
