import type { Dictionary } from '../format';

export const account: Dictionary = {
  'Hesabı kapalı: giriş yapamaz ve vekillik edemez.': {
    de: 'Sein Konto ist gesperrt: Er kann sich nicht anmelden und niemanden vertreten.',
    en: 'The account is disabled: this deputy cannot sign in or stand in for anybody.',
  },
  'Sunucunun yanıtı gelmedi: yeni şifre şimdiden geçerli olabilir.': {
    de: 'Der Server hat nicht geantwortet: Das neue Passwort gilt vielleicht schon.',
    en: 'The server did not answer: the new password may hold already.',
  },
};
