import type { Texts } from './serverTexts';

export const rk: Texts = {
  'rk.lang_tr': ['Türkçe', 'Türkisch', 'Turkish'],
  'rk.lang_de': ['Almanca', 'Deutsch', 'German'],
  'rk.lang_en': ['İngilizce', 'Englisch', 'English'],
  'rk.del': ['Sil', 'Löschen', 'Delete'],
  'rk.saved': ['Kaydedildi.', 'Gespeichert.', 'Saved.'],
};
