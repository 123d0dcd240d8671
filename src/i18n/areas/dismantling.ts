import type { Dictionary } from '../format';

export const dismantling: Dictionary = {
  'Fotoğrafı henüz gönderilmedi': { de: 'Foto noch nicht gesendet', en: 'Photo not sent yet' },
  '{p} kaydedildi; fotoğrafı kayıtta bekliyor.': {
    de: '{p} ist gespeichert; das Foto wartet beim Eintrag.',
    en: '{p} is saved; its photo waits with the entry.',
  },
};
