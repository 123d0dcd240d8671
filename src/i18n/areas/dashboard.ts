import type { Dictionary } from '../format';

export const dashboard: Dictionary = {
  'son 4 hafta': { de: 'letzte 4 Wochen', en: 'last 4 weeks' },
};
