import type { Dictionary } from '../format';

export const meetings: Dictionary = {
  'Bu tür dosya eklenemez: {f}': {
    de: 'Diese Art von Datei geht nicht: {f}',
    en: 'This kind of file can’t be attached: {f}',
  },
};
