import type { Dictionary } from '../format';

export const serial: Dictionary = {
  'Kaydet, saatlere geç': { de: 'Speichern, weiter zu den Stunden', en: 'Save, on to the hours' },
  '{n}: bir gün için en fazla {h} saat': {
    de: '{n}: höchstens {h} Stunden am Tag',
    en: '{n}: at most {h} hours a day',
  },
};
