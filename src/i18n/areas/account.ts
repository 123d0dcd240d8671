import type { Dictionary } from '../format';

export const account: Dictionary = {
  'Sunucunun yanıtı gelmedi: yeni şifre şimdiden geçerli olabilir.': {
    de: 'Der Server hat nicht geantwortet: Das neue Passwort gilt vielleicht schon.',
    en: 'The server did not answer: the new password may hold already.',
  },
};
