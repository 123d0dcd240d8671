import type { Dictionary } from '../format';

export const shared: Dictionary = {
  // Links that would do something
  'Rapor {s} adresine gönderilsin mi?': { de: 'Bericht an {s} senden?', en: 'Send the report to {s}?' },
  'Bunu bir bağlantı başlattı.': { de: 'Ein Link hat das ausgelöst.', en: 'A link started this.' },
  // Without a line
  'Dili değiştirmek için bağlantı gerekir.': {
    de: 'Für eine andere Sprache ist eine Verbindung nötig.',
    en: 'Changing the language needs a connection.',
  },
  'Görünüm kaydedildi; uygulama bir daha açıldığında değişir.': {
    de: 'Die Darstellung ist gespeichert. Sie ändert sich beim nächsten Öffnen der App.',
    en: 'The appearance is saved. It changes the next time the app opens.',
  },
  'Yeni sürüm, bağlantı gelince başlatılabilir.': {
    de: 'Die neue Version lässt sich starten, sobald eine Verbindung da ist.',
    en: 'The new version can be started once there is a connection.',
  },
  'Yeni rol, uygulama bir daha açıldığında geçerli olur.': {
    de: 'Die neue Rolle gilt ab dem nächsten Öffnen der App.',
    en: 'The new role applies the next time the app opens.',
  },
  'Sunucuya ulaşılamadı — {d} durumu': {
    de: 'Server nicht erreichbar — Stand {d}',
    en: 'Server not reachable — as of {d}',
  },
  '{n} kayıt bu telefonda güvende, gönderilmeyi bekliyor.': {
    de: {
      one: '1 Eintrag wartet auf diesem Telefon und bleibt erhalten.',
      other: '{n} Einträge warten auf diesem Telefon und bleiben erhalten.',
    },
    en: {
      one: '1 entry is waiting on this phone and is kept.',
      other: '{n} entries are waiting on this phone and are kept.',
    },
  },
  'Uygulama kendiliğinden yeniden dener.': {
    de: 'Die App versucht es von selbst weiter.',
    en: 'The app keeps trying by itself.',
  },
  'Çıkış yapılsın mı?': { de: 'Wirklich abmelden?', en: 'Sign out?' },
  'İnternet bağlantısı olmadan yeniden giriş yapamazsınız.': {
    de: 'Ohne Verbindung können Sie sich nicht wieder anmelden.',
    en: 'Without a connection you cannot sign in again.',
  },
  '{n} tanesini siz gönderirsiniz': {
    de: { one: 'einen davon senden Sie selbst', other: '{n} davon senden Sie selbst' },
    en: { one: 'one of them you send yourself', other: '{n} of them you send yourself' },
  },
  'Sizin göndereceğiniz': { de: 'Von Ihnen zu senden', en: 'For you to send' },
  'Bunlar kendiliğinden gitmez: sayfasını açıp yeniden gönderin.': {
    de: 'Das geht nicht von selbst hinaus: Öffnen Sie die Seite, und senden Sie es noch einmal.',
    en: 'This does not go out by itself: open its page and send it again.',
  },
  'Sayfayı aç': { de: 'Seite öffnen', en: 'Open page' },
  'Bir bölümü sunucuda kayıtlı ve orada kalır; yalnızca gitmeyen bölümü silinir.': {
    de: 'Ein Teil ist gespeichert und bleibt es. Gelöscht wird nur, was noch fehlt.',
    en: 'A part is stored and stays so. Only what is still missing is deleted.',
  },
  'Bir bölümü kaydedildi: yeniden girmeyin, yoksa iki kez kaydedilir. Yalnızca kalanı eksik.': {
    de: 'Ein Teil ist gespeichert, nur der Rest fehlt. Bitte nicht neu erfassen, sonst steht es doppelt da.',
    en: 'A part is stored, only the rest is missing. Please do not enter it again, or it will be there twice.',
  },
  'bekliyor': { de: 'wartet', en: 'waiting' },
  // Signing out
  'Gönderilmeyen kayıtlar bu telefonda kalır. Siz burada yeniden giriş yapınca gönderilir.': {
    de: 'Was noch nicht gesendet ist, bleibt auf diesem Telefon. Es geht hinaus, sobald Sie sich hier wieder anmelden.',
    en: 'What has not been sent yet stays on this phone. It goes out once you sign in here again.',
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
  'İlkini değiştir': { de: 'Ersten ändern', en: 'Change the first' },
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
