import type { Dictionary } from '../format';

export const shared: Dictionary = {
  'Bu ekran henüz hazır değil.': {
    de: 'Dieser Bildschirm ist noch nicht fertig.',
    en: 'This screen is not ready yet.',
  },
  // What was sent later, with something to read in the reply
  'Sunucudan {n} not var': {
    de: { one: '1 Hinweis vom Server', other: '{n} Hinweise vom Server' },
    en: { one: '1 note from the server', other: '{n} notes from the server' },
  },
  'Gönderilenler': { de: 'Gesendet', en: 'Sent' },
  'Bu kayıtlar sunucuda, ama notu okuyun: bir kısmı kaydedilmemiş olabilir.': {
    de: 'Diese Einträge sind beim Server angekommen. Bitte den Hinweis lesen: Ein Teil ist vielleicht nicht gespeichert.',
    en: 'These entries have reached the server. Please read the note: a part may not have been saved.',
  },
  // Photos of a document
  'Fotoğraflar belgeye ekleniyor…': {
    de: 'Fotos werden ins Dokument übernommen…',
    en: 'Adding photos to the document…',
  },
  'Kalan fotoğraflar olmadan devam et': {
    de: 'Ohne die restlichen Fotos fortfahren',
    en: 'Continue without the remaining photos',
  },
  '{n} fotoğraf belgeye eklenemedi.': {
    de: { one: '1 Foto fehlt im Dokument.', other: '{n} Fotos fehlen im Dokument.' },
    en: { one: '1 photo is missing from the document.', other: '{n} photos are missing from the document.' },
  },
  // Forms
  'Bu kayıt zaten var': { de: 'Schon gespeichert', en: 'Already saved' },
  'Bağlantı koptu, ama kaydedilmiş: {d}. Değiştirdiğiniz hâli ikinci bir kayıt olsun mu?': {
    de: 'Die Verbindung brach ab, aber gespeichert ist: {d}. Soll das Geänderte ein zweiter Eintrag werden?',
    en: 'The connection broke, but this was saved: {d}. Should what you have changed become a second entry?',
  },
  'İkincisini ekle': { de: 'Zweiten anlegen', en: 'Add a second one' },
  '+ Foto': { de: '+ Foto', en: '+ Photo' },
  // Spreadsheets
  'Bu dosya bir Excel dosyası değil ya da bozuk.': {
    de: 'Diese Datei ist keine Excel-Datei oder beschädigt.',
    en: 'This file is not an Excel file or is damaged.',
  },
  'Bu dosya şifreli — şifresini kaldırıp tekrar deneyin.': {
    de: 'Diese Datei ist mit einem Passwort geschützt — bitte entfernen und erneut versuchen.',
    en: 'This file is protected by a password — remove the password and try again.',
  },
};
