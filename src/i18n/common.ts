import type { Dictionary } from './format';

export const COMMON_DICT: Dictionary = {
  // Dialogs and controls
  'Tamam': { de: 'OK', en: 'OK' },
  'Vazgeç': { de: 'Abbrechen', en: 'Cancel' },
  'Ekle': { de: 'Hinzufügen', en: 'Add' },
  'Evet': { de: 'Ja', en: 'Yes' },
  'Kapat': { de: 'Schließen', en: 'Close' },
  'Ara…': { de: 'Suchen…', en: 'Search…' },
  'Temizle': { de: 'Leeren', en: 'Clear' },
  'Tekrar dene': { de: 'Erneut versuchen', en: 'Try again' },
  'Sil': { de: 'Löschen', en: 'Delete' },
  'Kaydet': { de: 'Speichern', en: 'Save' },
  'İşlem tamamlanamadı': { de: 'Vorgang nicht abgeschlossen', en: 'Action not completed' },
  'Bu kayıt artık yok.': { de: 'Diesen Eintrag gibt es nicht mehr.', en: 'This entry is no longer there.' },
  // Server errors
  'Sunucu yanıt vermedi — bağlantıyı kontrol edip tekrar deneyin.': {
    de: 'Server antwortet nicht — Verbindung prüfen und erneut versuchen.',
    en: 'The server did not respond — check the connection and try again.',
  },
  'Bağlantı yok — internet bağlantısını kontrol edin.': {
    de: 'Keine Verbindung — Internetverbindung prüfen.',
    en: 'No connection — check the internet connection.',
  },
  'Giriş yapılamadı — kullanıcı adını ve şifreyi kontrol edin.': {
    de: 'Anmeldung fehlgeschlagen — Benutzername und Passwort prüfen.',
    en: 'Sign-in failed — check the user name and password.',
  },
  'Kalite uyarısı': { de: 'Qualitätshinweis', en: 'Quality notice' },
  'Yine de devam': { de: 'Trotzdem fortfahren', en: 'Continue anyway' },
  'Oturum kapandı — yeniden giriş yapın.': {
    de: 'Sitzung abgelaufen — bitte erneut anmelden.',
    en: 'Session expired — please sign in again.',
  },
  'Sunucu hatası (HTTP {s}) — biraz sonra tekrar deneyin.': {
    de: 'Serverfehler (HTTP {s}) — bitte später erneut versuchen.',
    en: 'Server error (HTTP {s}) — try again in a moment.',
  },
  'Sunucudan beklenmeyen yanıt geldi (HTTP {s}) — tekrar deneyin.': {
    de: 'Unerwartete Antwort vom Server (HTTP {s}) — bitte erneut versuchen.',
    en: 'Unexpected response from the server (HTTP {s}) — try again.',
  },
  'Dosya artık sunucuda yok (7 günden eski olabilir).': {
    de: 'Datei ist nicht mehr auf dem Server (evtl. älter als 7 Tage).',
    en: 'The file is no longer on the server (it may be older than 7 days).',
  },
  'Dosya alınamadı (HTTP {s}) — tekrar deneyin.': {
    de: 'Datei konnte nicht geladen werden (HTTP {s}) — bitte erneut versuchen.',
    en: 'File could not be loaded (HTTP {s}) — try again.',
  },
  // Start-up and screen titles
  'Sunucuya ulaşılamadı': { de: 'Server nicht erreichbar', en: 'Could not reach the server' },
  'Çıkış yap': { de: 'Abmelden', en: 'Sign out' },
  'Denetimlerim': { de: 'Meine Prüfungen', en: 'My inspections' },
  'Denetim': { de: 'Prüfung', en: 'Inspection' },
  'Kontrol listeleri': { de: 'Checklisten', en: 'Checklists' },
  'İş güvenliği': { de: 'Arbeitssicherheit', en: 'Safety' },
  'Denetim başlat': { de: 'Prüfung starten', en: 'Start inspection' },
  // Error screen
  'Bu ekran açılamadı': { de: 'Dieser Bildschirm konnte nicht geöffnet werden', en: 'This screen could not be opened' },
  'Hata kaydedildi ve bize iletildi. Tekrar deneyin ya da ana ekrana dönün.': {
    de: 'Der Fehler wurde protokolliert und uns gemeldet. Versuchen Sie es erneut oder kehren Sie zur Startseite zurück.',
    en: 'The error was logged and reported to us. Try again or go back to the home screen.',
  },
  'Ana ekrana dön': { de: 'Zur Startseite', en: 'Back to home screen' },
  // Sign-in and account
  'Kullanıcı adı': { de: 'Benutzername', en: 'User name' },
  'Şifre': { de: 'Passwort', en: 'Password' },
  'Şifreyi gizle': { de: 'Passwort verbergen', en: 'Hide password' },
  'Şifreyi göster': { de: 'Passwort anzeigen', en: 'Show password' },
  'Gizlilik': { de: 'Datenschutz', en: 'Privacy' },
  'Destek': { de: 'Support', en: 'Support' },
  'Dil': { de: 'Sprache', en: 'Language' },
  'Açılamadı': { de: 'Konnte nicht geöffnet werden', en: 'Could not be opened' },
  'Hesabımı sil': { de: 'Mein Konto löschen', en: 'Delete my account' },
  'Hesabınızı silmek istiyor musunuz?': {
    de: 'Möchten Sie Ihr Konto löschen?',
    en: 'Do you want to delete your account?',
  },
  'Talebiniz yöneticiye gider; hesabınız ve kişisel bilgileriniz en geç 30 gün içinde silinir. Proje kayıtlarındaki girdileriniz şirket kaydı olarak anonim kalır.':
    {
      de: 'Ihr Antrag geht an den Administrator; Ihr Konto und Ihre persönlichen Daten werden innerhalb von 30 Tagen gelöscht. Ihre Einträge in Projekten bleiben anonym in den Unterlagen der Firma.',
      en: 'Your request goes to the administrator; your account and personal data will be deleted within 30 days. What you entered in project records is kept anonymously as company records.',
    },
  'Silme talebi gönder': { de: 'Löschung beantragen', en: 'Send deletion request' },
  'Talep alındı': { de: 'Antrag eingegangen', en: 'Request received' },
  'Hesap silme talebiniz yöneticiye iletildi. Sonuç e-posta ile bildirilecek.': {
    de: 'Ihr Antrag wurde an den Administrator weitergeleitet. Das Ergebnis erhalten Sie per E-Mail.',
    en: 'Your deletion request has been passed to the administrator. You will be told the outcome by email.',
  },
  'Gönderilemedi': { de: 'Nicht gesendet', en: 'Not sent' },
  // Menu and navigation
  'Bu projede ara …': { de: 'In diesem Projekt suchen …', en: 'Search this project …' },
  'Seçin …': { de: 'Bitte wählen …', en: 'Choose …' },
  'Ara: proje, puantaj …': { de: 'Suchen: Projekt, Stundenzettel …', en: 'Search: project, timesheet …' },
  'Menüde ara': { de: 'Im Menü suchen', en: 'Search the menu' },
  'projeyi aç': { de: 'Projekt öffnen', en: 'open project' },
  'Ana menü': { de: 'Hauptmenü', en: 'Main menu' },
  'bütün projeler': { de: 'alle Projekte', en: 'all projects' },
  'Görevlerim': { de: 'Meine Aufgaben', en: 'My tasks' },
  'Bildirimler': { de: 'Benachrichtigungen', en: 'Notifications' },
  'Menü': { de: 'Menü', en: 'Menu' },
  'Parça': { de: 'Teil', en: 'Part' },
  'Kütüphane': { de: 'Bibliothek', en: 'Library' },
  'Sohbet': { de: 'Chat', en: 'Chat' },
  // Photos
  'açılamadı': { de: 'nicht geöffnet', en: 'not opened' },
  'Fotoğrafı büyüt': { de: 'Foto vergrößern', en: 'Enlarge photo' },
  'Fotoğraf açılamadı.': { de: 'Foto konnte nicht geöffnet werden.', en: 'Photo could not be opened.' },
  'İzin gerekli': { de: 'Berechtigung erforderlich', en: 'Permission required' },
  'Fotoğraf çekmek için Ayarlar’dan kamera izni verin.': {
    de: 'Erlauben Sie in den Einstellungen den Kamerazugriff, um Fotos aufzunehmen.',
    en: 'Allow camera access in Settings to take photos.',
  },
  'Yazdıklarınız duruyor': { de: 'Ihre Eingaben sind noch da', en: 'What you typed is still here' },
  'Uygulama kapandığı için seçtiğiniz fotoğraf ve dosyalar kalmadı. Lütfen yeniden ekleyin.': {
    de: 'Die App wurde geschlossen, die ausgewählten Fotos und Dateien sind nicht mehr dabei. Bitte fügen Sie sie noch einmal hinzu.',
    en: 'The app was closed and the photos and files you had picked are gone. Please add them again.',
  },
  'Son fotoğrafınız duruyor': { de: 'Ihr letztes Foto ist noch da', en: 'Your last photo is still here' },
  'Telefon, siz fotoğraf çekerken uygulamayı kapatmış. O fotoğraf eklensin mi?': {
    de: 'Das Telefon hat die App geschlossen, während Sie fotografiert haben. Soll das Foto von vorhin hinein?',
    en: 'The phone closed the app while you were taking a photo. Add that photo?',
  },
  'Fotoğraf seçilemedi': { de: 'Foto nicht hinzugefügt', en: 'Photo could not be added' },
  'Fotoğraf çek': { de: 'Foto aufnehmen', en: 'Take photo' },
  'Galeriden': { de: 'Aus Galerie', en: 'From gallery' },
  'Fotoğrafı kaldır': { de: 'Foto entfernen', en: 'Remove photo' },
  // Offline queue
  'Fotoğraf dosyası telefonda bulunamadı.': {
    de: 'Fotodatei auf dem Telefon nicht gefunden.',
    en: 'Photo file not found on the phone.',
  },
  'Sunucu kabul etmedi.': { de: 'Vom Server abgelehnt.', en: 'Rejected by the server.' },
  'Bağlantı yok ve kayıt telefona da yazılamadı (yer yok) — fotoğrafları azaltıp tekrar deneyin.': {
    de: 'Keine Verbindung, und der Eintrag passt nicht mehr auf das Telefon (Speicher voll) — mit weniger Fotos erneut versuchen.',
    en: 'No connection, and the entry could not be stored on the phone either (no space) — try again with fewer photos.',
  },
  'Kayıt': { de: 'Eintrag', en: 'Entry' },
  'Kayıt silinsin mi?': { de: 'Eintrag löschen?', en: 'Delete this entry?' },
  'Bu kayıt sunucuya hiç gitmedi; silinirse geri gelmez.': {
    de: 'Dieser Eintrag hat den Server nie erreicht; nach dem Löschen ist er endgültig weg.',
    en: 'This entry never reached the server; once deleted, it cannot be restored.',
  },
  'Bu kayıt henüz gönderilmedi; silinirse geri gelmez.': {
    de: 'Dieser Eintrag wurde noch nicht gesendet; nach dem Löschen ist er endgültig weg.',
    en: 'This entry has not been sent yet; once deleted, it cannot be restored.',
  },
  '{d}/{n} adım gitti': {
    de: { one: '{d}/1 Schritt gesendet', other: '{d}/{n} Schritte gesendet' },
    en: { one: '{d}/1 step sent', other: '{d}/{n} steps sent' },
  },
  'Sunucu:': { de: 'Server:', en: 'Server:' },
  'Gönderilmeyen kayıtlar': { de: 'Nicht gesendete Einträge', en: 'Unsent entries' },
  'Gönderilemeyenler': { de: 'Nicht gesendet', en: 'Not sent' },
  'Sunucu bu kayıtları kabul etmedi (ör. bu arada başkası kaydetti). Mesaja bakıp ya tekrar deneyin ya da silip ekrandan yeniden girin.':
    {
      de: 'Der Server hat diese Einträge abgelehnt (z. B. weil inzwischen jemand anderes gespeichert hat). Lesen Sie die Meldung und versuchen Sie es erneut, oder löschen Sie den Eintrag und erfassen Sie ihn neu.',
      en: 'The server rejected these entries (e.g. someone else saved in the meantime). Read the message, then try again, or delete the entry and enter it again.',
    },
  'Sırada': { de: 'Warteschlange', en: 'Queued' },
  'Bağlantı gelince bu sırayla otomatik gönderilecek.': {
    de: 'Wird bei Verbindung automatisch in dieser Reihenfolge gesendet.',
    en: 'Will be sent automatically in this order once connected.',
  },
  'Şimdi dene': { de: 'Jetzt senden', en: 'Try now' },
  'Bekleyen kayıt yok — hepsi gönderildi.': {
    de: 'Keine wartenden Einträge — alles gesendet.',
    en: 'No entries waiting — everything has been sent.',
  },
  'Gönderilmeyen kayıtları göster': { de: 'Nicht gesendete Einträge anzeigen', en: 'Show unsent entries' },
  '{n} kayıt gönderilmeyi bekliyor': {
    de: { one: '1 Eintrag wartet auf Versand', other: '{n} Einträge warten auf Versand' },
    en: { one: '1 entry waiting to be sent', other: '{n} entries waiting to be sent' },
  },
  'bağlantı gelince otomatik gönderilecek': {
    de: 'wird automatisch gesendet',
    en: 'will be sent automatically',
  },
  '{n} kayıt gönderilemedi': {
    de: { one: '1 Eintrag nicht gesendet', other: '{n} Einträge nicht gesendet' },
    en: { one: '1 entry not sent', other: '{n} entries not sent' },
  },
  'göndermek için dokunun': { de: 'zum Senden antippen', en: 'tap to send' },
  'ayrıntı için dokunun': { de: 'antippen', en: 'tap for details' },
  'Gör': { de: 'Ansehen', en: 'View' },
  'Bağlantı yok — kayıt telefona alındı, bağlantı gelince otomatik gönderilecek.': {
    de: 'Keine Verbindung — Eintrag auf dem Telefon gespeichert, wird bei Verbindung automatisch gesendet.',
    en: 'No connection — entry stored on the phone, it will be sent automatically once connected.',
  },
  // Dates and times
  '{a} için {b} tarihinde girildi': { de: 'für {a} erfasst am {b}', en: 'for {a}, entered on {b}' },
  'Gün seç': { de: 'Tag wählen', en: 'Select day' },
  'Önceki ay': { de: 'Voriger Monat', en: 'Previous month' },
  'Sonraki ay': { de: 'Nächster Monat', en: 'Next month' },
  'girilmedi': { de: 'nicht erfasst', en: 'not recorded' },
  'onay bekliyor': { de: 'wartet auf Freigabe', en: 'awaiting approval' },
  'girilmemiş iş günü': { de: 'Arbeitstag nicht erfasst', en: 'working day not recorded' },
  'Bugün': { de: 'Heute', en: 'Today' },
  'Ne zaman?': { de: 'Wann?', en: 'When?' },
  'şimdi': { de: 'jetzt', en: 'now' },
  'bugün': { de: 'heute', en: 'today' },
  'Şimdi': { de: 'Jetzt', en: 'Now' },
  'Dün': { de: 'Gestern', en: 'Yesterday' },
  'Tarih seç': { de: 'Datum wählen', en: 'Select date' },
  'Saat': { de: 'Uhrzeit', en: 'Time' },
  '15 dakika geri': { de: '15 Minuten zurück', en: '15 minutes back' },
  '15 dakika ileri': { de: '15 Minuten vor', en: '15 minutes forward' },
  '−1 saat': { de: '−1 Stunde', en: '−1 hour' },
  // Documents
  'Belge': { de: 'Dokument', en: 'Document' },
  'Belge kapandı. Geri dönüp yeniden açın.': {
    de: 'Das Dokument wurde geschlossen. Gehen Sie zurück und öffnen Sie es erneut.',
    en: 'The document was closed. Go back and open it again.',
  },
  'Yazdır': { de: 'Drucken', en: 'Print' },
  'Yalnız görüntüleyebilirsiniz.': { de: 'Nur zur Ansicht.', en: 'View only.' },
  'PDF paylaş': { de: 'PDF teilen', en: 'Share PDF' },
  'Belge hazır. Yazdırabilir ya da PDF olarak paylaşabilirsiniz.': {
    de: 'Das Dokument ist fertig. Sie können es drucken oder als PDF teilen.',
    en: 'The document is ready. You can print it or share it as a PDF.',
  },
  'Belge hazırlanamadı — tekrar deneyin.': {
    de: 'Dokument konnte nicht erstellt werden — bitte erneut versuchen.',
    en: 'Document could not be created — try again.',
  },
  'Dosya alınamadı — tekrar deneyin.': {
    de: 'Datei konnte nicht geladen werden — bitte erneut versuchen.',
    en: 'File could not be loaded — try again.',
  },
  'Paylaşım bu cihazda kullanılamıyor.': {
    de: 'Teilen ist auf diesem Gerät nicht möglich.',
    en: 'Sharing is not available on this device.',
  },
  // Bulk planning
  'Toplu plan': { de: 'Sammelplanung', en: 'Bulk planning' },
  'Bir aşamanın ya da seçtiğiniz parçaların planını tek seferde girin': {
    de: 'Plan für einen ganzen Abschnitt oder ausgewählte Teile auf einmal eingeben',
    en: 'Enter the plan for a whole stage or selected parts in one go',
  },
  'Başlangıç': { de: 'Beginn', en: 'Start' },
  'Bitiş': { de: 'Ende', en: 'End' },
  'Tümü': { de: 'Alle', en: 'All' },
  'Aşama {s}': { de: 'Abschnitt {s}', en: 'Stage {s}' },
  'Parça ara…': { de: 'Teil suchen…', en: 'Search parts…' },
  '{n} / {m} parça seçili': { de: '{n} / {m} Teile ausgewählt', en: '{n} / {m} parts selected' },
  'Seçimi kaldır': { de: 'Auswahl aufheben', en: 'Clear selection' },
  'Hepsini seç ({n})': { de: 'Alle auswählen ({n})', en: 'Select all ({n})' },
  'Kaydediliyor {p}': { de: 'Wird gespeichert: {p}', en: 'Saving {p}' },
  '{n} parçaya planı kaydet': {
    de: { one: 'Plan für 1 Teil speichern', other: 'Plan für {n} Teile speichern' },
    en: { one: 'Save plan for 1 part', other: 'Save plan for {n} parts' },
  },
  'Boş bırakılan tarih parçada olduğu gibi kalır. Uyarılar kaydı durdurmaz.': {
    de: 'Leer gelassene Termine bleiben beim Teil unverändert. Warnungen verhindern das Speichern nicht.',
    en: 'Dates left empty stay as they are on the part. Warnings do not stop you saving.',
  },
  'imalat planı {date} bitiyor': { de: 'Fertigungsplan endet am {date}', en: 'fabrication plan ends {date}' },
  'montaj planı {date} başlıyor': { de: 'Montageplan beginnt am {date}', en: 'erection plan starts {date}' },
  'atölye {p}': { de: 'Werkstatt {p}', en: 'shop {p}' },
  'Önce parça seçin.': { de: 'Zuerst Teile auswählen.', en: 'Select parts first.' },
  'Başlangıç ya da bitiş tarihi seçin.': {
    de: 'Datum für Beginn oder Ende wählen.',
    en: 'Select a start or end date.',
  },
  'Bitiş, başlangıçtan önce olamaz — tarihleri düzeltin.': {
    de: 'Das Ende darf nicht vor dem Beginn liegen — Termine korrigieren.',
    en: 'The end cannot be before the start — correct the dates.',
  },
  'Uyarılarla kaydedilsin mi?': { de: 'Trotz Warnungen speichern?', en: 'Save despite warnings?' },
  '… ve {n} parça daha': { de: '… und noch {n}', en: '… and {n} more' },
  'Yine de kaydet': { de: 'Trotzdem speichern', en: 'Save anyway' },
  'Plan kısmen kaydedildi': { de: 'Plan teilweise gespeichert', en: 'Plan partly saved' },
  'Plan kaydedildi': { de: 'Plan gespeichert', en: 'Plan saved' },
  '{n} parçaya {what} girildi: {a} – {b}': {
    de: { one: '{what} für 1 Teil erfasst: {a} – {b}', other: '{what} für {n} Teile erfasst: {a} – {b}' },
    en: { one: '{what} entered for 1 part: {a} – {b}', other: '{what} entered for {n} parts: {a} – {b}' },
  },
  'Kaydedilemedi:': { de: 'Nicht gespeichert:', en: 'Not saved:' },
  'Montaj planı': { de: 'Montageplan', en: 'Erection plan' },
  'İmalat planı': { de: 'Fertigungsplan', en: 'Fabrication plan' },
  // Stage plan
  'Eksik aşama yok': { de: 'Es fehlt kein Abschnitt', en: 'No missing stages' },
  '{n} aşama oluşturulacak: {l}': { de: 'Neue Abschnitte ({n}): {l}', en: 'Stages to create ({n}): {l}' },
  'Tarihleri sonra girersiniz.': { de: 'Die Termine geben Sie später ein.', en: 'You can enter the dates later.' },
  '{n} aşama oluşturuldu': { de: 'Abschnitte angelegt: {n}', en: 'Stages created: {n}' },
  'Tarihli aşama yok. "+ Aşama" ile ekleyin veya "Eksikleri Oluştur" ile parçalara atanmış aşamaları otomatik oluşturun.':
    {
      de: 'Keine Abschnitte mit Termin. Mit „+ Abschnitt“ anlegen oder mit „Fehlende erzeugen“ die den Teilen zugeordneten Abschnitte automatisch erstellen.',
      en: 'No dated stages. Add one with "+ Stage" or use "Generate missing" to create the stages assigned to parts automatically.',
    },
  'Tarihli aşama yok.': { de: 'Noch kein Abschnitt hat Termine.', en: 'No stage has dates yet.' },
  'Tarihli aşama olmadan işçi ihtiyacı hesaplanamaz.': {
    de: 'Ohne Abschnitte mit Termin lässt sich der Personalbedarf nicht berechnen.',
    en: 'Manpower demand cannot be calculated without dated stages.',
  },
  'Aşama kodu boş olamaz': { de: 'Code des Abschnitts fehlt', en: 'Stage code missing' },
  'Aşama kaydedildi': { de: 'Abschnitt gespeichert', en: 'Stage saved' },
  '"{c}" aşaması silinecek. {n} birimin aşama ataması kalkar, birimler SİLİNMEZ.': {
    de: {
      one: 'Abschnitt „{c}“ wird gelöscht. Die Zuordnung von 1 Einheit wird aufgehoben, die Einheit wird NICHT gelöscht.',
      other:
        'Abschnitt „{c}“ wird gelöscht. Die Zuordnung von {n} Einheiten wird aufgehoben, die Einheiten werden NICHT gelöscht.',
    },
    en: {
      one: 'Stage "{c}" will be deleted. 1 unit loses its stage assignment, the unit is NOT deleted.',
      other: 'Stage "{c}" will be deleted. {n} units lose their stage assignment, the units are NOT deleted.',
    },
  },
  'Aşama silindi': { de: 'Abschnitt gelöscht', en: 'Stage deleted' },
  'Yeni aşama': { de: 'Neuer Abschnitt', en: 'New stage' },
  'ör. Ana taşıyıcı montajı': { de: 'z. B. Montage Haupttragwerk', en: 'e.g. Main frame erection' },
  'Planlanan saat': { de: 'Planstunden', en: 'Planned hours' },
  '{u} birim · {kg} kg · norm {h} sa': {
    de: { by: 'u', one: '1 Einheit · {kg} kg · Norm {h} Std.', other: '{u} Einheiten · {kg} kg · Norm {h} Std.' },
    en: { by: 'u', one: '1 unit · {kg} kg · standard {h} h', other: '{u} units · {kg} kg · standard {h} h' },
  },
  "Planlanan saat otomatik: aşamadaki her parçanın miktarı (kg / m / m²), Ayarlar'daki birim norm saatiyle çarpılıp toplanır. Değiştirmek için Ayarlar › Ürün Türleri ve Norm Saatler'deki birim hedefi ya da aşamanın kapsamını güncelleyin.":
    {
      de: 'Planstunden werden automatisch berechnet: Menge jedes Teils des Abschnitts (kg / m / m²) mal Normstunden je Einheit aus den Einstellungen, alles zusammengezählt. Zum Ändern den Zielwert je Einheit unter Einstellungen › Produktarten und Normstunden oder den Umfang des Abschnitts anpassen.',
      en: 'Planned hours are calculated automatically: the quantity of each part in the stage (kg / m / m²) times the standard hours per unit from Settings, added up. To change them, edit the target per unit under Settings › Product Types and Standard Hours, or the scope of the stage.',
    },
};
