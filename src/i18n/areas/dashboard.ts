import type { Dictionary } from '../format';

export const dashboard: Dictionary = {
  'Proje hazırlanıyor.': { de: 'Das Projekt wird vorbereitet.', en: 'The project is being prepared.' },
  'son 4 hafta': { de: 'letzte 4 Wochen', en: 'last 4 weeks' },
};
