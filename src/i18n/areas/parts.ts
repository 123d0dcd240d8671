import type { Dictionary } from '../format';

export const parts: Dictionary = {
  // Part page
  'Eksik bildirildi, ama satın alma talebi açılamadı': {
    de: 'Mangel gemeldet, aber ohne Bedarfsanforderung',
    en: 'Defect reported, but no purchase request created',
  },
  'Şu an: {s}': { de: 'Jetzt: {s}', en: 'Now: {s}' },
  // How a revision marks positions
  'Rev. kaldırıldı': { de: 'Rev.: entfällt', en: 'Rev.: removed' },
  'Rev. kontrol': { de: 'Rev.: prüfen', en: 'Rev.: check' },
};
