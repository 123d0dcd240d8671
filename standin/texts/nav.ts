import type { Texts } from './serverTexts';

export const nav: Texts = {
  'nav.management': ['Yönetim', 'Geschäftsleitung', 'Management'],
};
