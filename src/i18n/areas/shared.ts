import type { Dictionary } from '../format';

export const shared: Dictionary = {
  // Links that would do something
  'Rapor {s} adresine gönderilsin mi?': { de: 'Bericht an {s} senden?', en: 'Send the report to {s}?' },
  'Bunu bir bağlantı başlattı.': { de: 'Ein Link hat das ausgelöst.', en: 'A link started this.' },
  // Signing out
  'Gönderilmeyen kayıtlar bu telefonda kalır. Siz burada yeniden giriş yapınca gönderilir.': {
    de: 'Was noch nicht gesendet ist, bleibt auf diesem Telefon. Es geht hinaus, sobald Sie sich hier wieder anmelden.',
    en: 'What has not been sent yet stays on this phone. It goes out once you sign in here again.',
  },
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
  // An empty field for an email address
  'ad.soyad@tavik.example': { de: 'vorname.nachname@tavik.example', en: 'first.last@tavik.example' },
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
  'Neden': { de: 'Grund', en: 'Reason' },
  'Nedenini yazın.': { de: 'Bitte den Grund angeben.', en: 'Please give the reason.' },
  'Okunamadı. Örnek: 1250,50': { de: 'Nicht lesbar. Beispiel: 1250,50', en: 'Can’t be read. Example: 1250.50' },
  'En fazla {n} dosya seçebilirsiniz.': {
    de: { one: 'Höchstens 1 Datei.', other: 'Höchstens {n} Dateien.' },
    en: { one: '1 file at most.', other: '{n} files at most.' },
  },
  '{f} çok büyük, en fazla {m} MB.': {
    de: '{f} ist zu groß, höchstens {m} MB.',
    en: '{f} is too large, {m} MB at most.',
  },
  'Fotoğraf açıklaması': { de: 'Bildunterschrift', en: 'Caption' },
  'Değişiklikleri at': { de: 'Änderungen verwerfen', en: 'Discard changes' },
  'ss:dd': { de: 'hh:mm', en: 'hh:mm' },
  'Saat okunamadı. Örnek: 09:30': { de: 'Keine Uhrzeit. Beispiel: 09:30', en: 'Not a time. Example: 09:30' },
  'Geçerli bir saat yazın: {f}': { de: 'Bitte eine gültige Uhrzeit eingeben: {f}', en: 'Enter a valid time: {f}' },
  // A new account
  'Yeni hesap': { de: 'Neues Konto', en: 'New account' },
  '{n} için hesap açıldı. Bu bilgileri kendisine iletin.': {
    de: 'Das Konto für {n} ist angelegt. Bitte geben Sie diese Angaben weiter.',
    en: 'The account for {n} is open. Please pass these details on.',
  },
  'Şifre bir daha gösterilmez ve {d} gün geçerlidir.': {
    de: 'Das Passwort wird nur dieses eine Mal angezeigt und gilt {d} Tage.',
    en: 'The password is shown only this once and is valid for {d} days.',
  },
  // Pages of a list
  'Önceki sayfa': { de: 'Vorige Seite', en: 'Previous page' },
  'Sonraki sayfa': { de: 'Nächste Seite', en: 'Next page' },
  'Sayfa {p} / {n}': { de: 'Seite {p} von {n}', en: 'Page {p} of {n}' },
  // Choosing people
  'Önceden seçilenler': { de: 'Bisher ausgewählt', en: 'Chosen before' },
  'Diğerleri': { de: 'Weitere', en: 'Others' },
  'Artık listede yok': { de: 'Nicht mehr in der Liste', en: 'No longer in the list' },
  // Spreadsheets
  'Bu dosya bir Excel dosyası değil ya da bozuk.': {
    de: 'Diese Datei ist keine Excel-Datei oder beschädigt.',
    en: 'This file is not an Excel file or is damaged.',
  },
  'Bu dosya şifreli — şifresini kaldırıp tekrar deneyin.': {
    de: 'Diese Datei ist mit einem Passwort geschützt — bitte entfernen und erneut versuchen.',
    en: 'This file is protected by a password — remove the password and try again.',
  },
  'Çok fazla fotoğraf': { de: 'Zu viele Fotos', en: 'Too many photos' },
  'İlk {n} fotoğraf alındı; kalanları sonra ekleyin.': {
    de: 'Genommen sind die ersten {n}. Fügen Sie die übrigen danach hinzu.',
    en: 'The first {n} were taken. Add the others afterwards.',
  },

  // The server refuses a change
  'Mesaj boş.': { de: 'Die Nachricht ist leer.', en: 'The message is empty.' },
  'Bilinmeyen işlem.': { de: 'Diese Aktion gibt es nicht.', en: 'There is no such action.' },
};
