import type { Texts } from './serverTexts';

/** The management's view of projects. */
export const yn: Texts = {
  'yn.kar.few': ['Henüz belli değil', 'Noch offen', 'Not known yet'],
  'yn.kar.few_start': ['proje yeni başladı', 'das Projekt hat erst begonnen', 'the project has only begun'],
  'yn.u.at': ['saat {t}', 'Stand {t} Uhr', 'as of {t}'],
};
