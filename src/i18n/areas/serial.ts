import type { Dictionary } from '../format';

export const serial: Dictionary = {
  'Kaydet, saatlere geç': { de: 'Speichern, weiter zu den Stunden', en: 'Save, on to the hours' },
};
