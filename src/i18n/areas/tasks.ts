import type { Dictionary } from '../format';

export const tasks: Dictionary = {
  'Alınmayan satır: {n}': { de: 'Nicht übernommene Zeilen: {n}', en: 'Rows left out: {n}' },
};
