import type { Dictionary } from '../format';

export const dossier: Dictionary = {
  'Yine de teslim edilsin mi? Müşteri bu durumu görür.': {
    de: 'Trotzdem übergeben? Der Kunde sieht diesen Stand.',
    en: 'Hand over anyway? The client will see this status.',
  },
  // "Handed over" is stored, the portal doesn't have the documents yet
  'Teslim kaydedildi, ama dosya müşteri portalına gitmedi.': {
    de: 'Die Übergabe ist gespeichert, aber im Kundenportal fehlt die Dokumentation noch.',
    en: 'The handover is saved, but the dossier is not in the client portal yet.',
  },
};
