import type { Texts } from './serverTexts';

export const library: Texts = {
  'lib.title': ['Kütüphane', 'Bibliothek', 'Library'],
  'lib.steel': ['Çelik yapı', 'Stahlbau', 'Steelwork'],
  'lib.weight': ['Ağırlık hesaplama', 'Gewichtsrechner', 'Weight calculator'],
};
