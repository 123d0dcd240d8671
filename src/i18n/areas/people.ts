import type { Dictionary } from '../format';

export const people: Dictionary = {
  'Hesap zaten açılmış': { de: 'Das Konto gibt es schon', en: 'The account exists already' },
  'Şifresi gösterilemedi: kullanıcı yönetiminde yeni bir şifre verin.': {
    de: 'Das Passwort kam hier nicht an: Vergeben Sie in der Benutzerverwaltung ein neues.',
    en: 'Its password didn’t arrive here: set a new one in the user administration.',
  },
  '{n} için bu türde bir belge var. Yerine bu mu geçsin?': {
    de: '{n} hat schon einen Nachweis dieser Art. Durch diesen ersetzen?',
    en: '{n} already has a certificate of this type. Replace it with this one?',
  },
};
