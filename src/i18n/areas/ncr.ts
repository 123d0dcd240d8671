import type { Dictionary } from '../format';

export const ncr: Dictionary = {
  'Bu arada değişti': { de: 'Inzwischen geändert', en: 'Changed meanwhile' },
  'Değiştirdiğiniz alanda artık başka bir şey yazıyor. Karşılaştırıp yeniden kaydedin.': {
    de: 'Wo Sie etwas ändern, steht inzwischen etwas anderes. Bitte vergleichen und noch einmal speichern.',
    en: 'What you are changing reads differently by now. Please compare and save again.',
  },
  '{c} artık “{s}” durumunda. Değişikliğiniz gönderilmedi.': {
    de: '{c} hat jetzt den Status „{s}“. Ihre Änderung wurde nicht gesendet.',
    en: '{c} now has the status “{s}”. Your change was not sent.',
  },
};
