import type { Dictionary } from '../format';

export const dossier: Dictionary = {
  // "Handed over" is stored, the portal doesn't have the documents yet
  'Teslim kaydedildi, ama dosya müşteri portalına gitmedi.': {
    de: 'Die Übergabe ist gespeichert, aber im Kundenportal fehlt die Dokumentation noch.',
    en: 'The handover is saved, but the dossier is not in the client portal yet.',
  },
};
