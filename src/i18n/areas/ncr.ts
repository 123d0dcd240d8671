import type { Dictionary } from '../format';

export const ncr: Dictionary = {
  'Bu arada değişti': { de: 'Inzwischen geändert', en: 'Changed meanwhile' },
  '{c} artık “{s}” durumunda. Değişikliğiniz gönderilmedi.': {
    de: '{c} hat jetzt den Status „{s}“. Ihre Änderung wurde nicht gesendet.',
    en: '{c} now has the status “{s}”. Your change was not sent.',
  },
};
