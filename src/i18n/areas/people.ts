import type { Dictionary } from '../format';

export const people: Dictionary = {
  'Açıklama (sayfa)': { tr: 'Açıklama', de: 'Erklärung', en: 'Explanation' },
  'Hesap zaten açılmış': { de: 'Das Konto gibt es schon', en: 'The account exists already' },
  'Şifresi gösterilemedi: kullanıcı yönetiminde yeni bir şifre verin.': {
    de: 'Das Passwort kam hier nicht an: Vergeben Sie in der Benutzerverwaltung ein neues.',
    en: 'Its password didn’t arrive here: set a new one in the user administration.',
  },
  'Belgenin ne zaman verildiğini ya da ne zamana kadar geçerli olduğunu girin.': {
    de: 'Geben Sie an, wann der Nachweis ausgestellt wurde oder bis wann er gilt.',
    en: 'Enter when the certificate was issued, or until when it is valid.',
  },
  'İkinci kez istensin mi?': { de: 'Ein zweites Mal anfordern?', en: 'Request it a second time?' },
  'Bağlantı koptu, belge istenmiş olabilir. Yeniden istensin mi?': {
    de: 'Die Verbindung brach ab. Vielleicht ist der Nachweis schon angefordert. Trotzdem noch einmal anfordern?',
    en: 'The connection broke. The certificate may have been requested already. Request it once more?',
  },
  'Yine de iste': { de: 'Trotzdem anfordern', en: 'Request anyway' },
  '{n} için bu türde bir belge var. Yerine bu mu geçsin?': {
    de: '{n} hat schon einen Nachweis dieser Art. Durch diesen ersetzen?',
    en: '{n} already has a certificate of this type. Replace it with this one?',
  },

  // The server refuses a change
  'Belge türünü seçin.': { de: 'Bitte die Art des Nachweises wählen.', en: 'Please choose the kind of certificate.' },
  'Sorumluyu seçin.': { de: 'Bitte jemanden wählen, der verantwortlich ist.', en: 'Please choose who is responsible.' },
  'Tarih geçmişte olamaz.': {
    de: 'Das Datum darf nicht in der Vergangenheit liegen.',
    en: 'The date cannot be in the past.',
  },
  'Türün adını yazın.': { de: 'Bitte die Art benennen.', en: 'Please name the type.' },
};
