import type { Dictionary } from '../format';

export const account: Dictionary = {
  'Silinmiş hesap': { de: 'Gelöschtes Konto', en: 'Deleted account' },
  'Hesabı kapalı: giriş yapamaz ve vekillik edemez.': {
    de: 'Sein Konto ist gesperrt: Er kann sich nicht anmelden und niemanden vertreten.',
    en: 'The account is disabled: this deputy cannot sign in or stand in for anybody.',
  },
  'Sunucunun yanıtı gelmedi: yeni şifre şimdiden geçerli olabilir.': {
    de: 'Der Server hat nicht geantwortet: Das neue Passwort gilt vielleicht schon.',
    en: 'The server did not answer: the new password may hold already.',
  },
  'Hesap silindi.': { de: 'Konto gelöscht.', en: 'Account deleted.' },
  'Bu kaydı bu arada başkası değiştirdi veya karara bağladı.': {
    de: 'Diese Registrierung hat inzwischen jemand anders geändert oder entschieden.',
    en: 'Somebody else has changed this sign-up or decided on it meanwhile.',
  },
  'Hesap ilk denemede açılmış, bağlantı sonra kopmuş. O denemenin şifresi geçerli: güvenli olması için yeni bir şifre verin.':
    {
      de: 'Das Konto wurde schon beim ersten Versuch angelegt, dann riss die Verbindung ab. Es hat das Passwort von damals: Vergeben Sie ein neues.',
      en: 'The account was made at the first try, before the connection was lost. It has the password of that try: set a new one.',
    },
  'Kayıt reddedildi.': { de: 'Registrierung abgelehnt.', en: 'Sign-up rejected.' },
  '“{n}” rolü silinsin mi?': { de: 'Rolle „{n}“ löschen?', en: 'Delete the role “{n}”?' },
};
