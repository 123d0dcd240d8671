import type { Texts } from './serverTexts';

/** Help on a page: `howto.<page>`, one hint a line. */
export const howto: Texts = {
  'howto.t': ['Bu sayfa nasıl kullanılır?', 'So funktioniert diese Seite', 'How this page works'],
};
