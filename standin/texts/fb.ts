import type { Texts } from './serverTexts';

export const fb: Texts = {
  'fb.link': ['Geri bildirim', 'Feedback', 'Feedback'],
  'fb.link_hint': [
    'Bu ekranda eksik ya da yanlış bir şey mi var?',
    'Fehlt hier etwas oder stimmt etwas nicht?',
    'Is something missing or wrong here?',
  ],
};
