import type { Texts } from './serverTexts';

export const th: Texts = { 'th.title': ['Görünüm', 'Darstellung', 'Appearance'] };
