import type { Dictionary } from '../format';

export const shared: Dictionary = {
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
  'Sonra gönder': { de: 'Später senden', en: 'Send later' },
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
  'İlkini değiştirirseniz orada şimdi yazan silinir: {d}': {
    de: '„Ersten ändern“ ersetzt, was dort inzwischen steht: {d}',
    en: '“Change the first” replaces what stands there by now: {d}',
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
  // Said by several areas
  'işçilik': { de: 'Lohn', en: 'labour' },
  'İmalat (atölye)': { de: 'Fertigung (Werkstatt)', en: 'Fabrication (shop)' },
  'Montaj (şantiye)': { de: 'Montage (Baustelle)', en: 'Erection (site)' },
  'Henüz mesaj yok': { de: 'Noch keine Nachrichten', en: 'No messages yet' },
  'Sınıf': { de: 'Klasse', en: 'Class' },
  'Kalınlık (mm)': { de: 'Dicke (mm)', en: 'Thickness (mm)' },
  'Proje seçilmedi': { de: 'Kein Projekt ausgewählt', en: 'No project selected' },
  'Kaydedildi.': { de: 'Gespeichert.', en: 'Saved.' },
  'Proje': { de: 'Projekt', en: 'Project' },
  'Bulunamadı.': { de: 'Nichts gefunden.', en: 'Nothing found.' },
  'gecikti': { de: 'überfällig', en: 'overdue' },
  'Atölye': { de: 'Werkstatt', en: 'Shop' },
  'Şantiye': { de: 'Baustelle', en: 'Site' },
  'Aşama {n}': { de: 'Abschnitt {n}', en: 'Stage {n}' },
  '{n} kişi': { de: { one: '1 Person', other: '{n} Personen' }, en: { one: '1 person', other: '{n} people' } },
  '{n} gün': { de: { one: '1 Tag', other: '{n} Tage' }, en: { one: '1 day', other: '{n} days' } },
  'Admin': { de: 'Admin', en: 'Admin' },
  'Satın alma': { de: 'Einkauf', en: 'Purchasing' },
  'Hazırlık': { de: 'In Vorbereitung', en: 'In preparation' },
  'İmalat': { de: 'Fertigung', en: 'Fabrication' },
  'Kaplama': { de: 'Beschichtung', en: 'Coating' },
  'Montaj': { de: 'Montage', en: 'Erection' },
  'Bulunamadı': { de: 'Nicht gefunden', en: 'Not found' },
  '{n} okunmamış': { de: '{n} ungelesen', en: '{n} unread' },
  'Not': { de: 'Notiz', en: 'Note' },
  'Sevkiyat': { de: 'Versand', en: 'Shipping' },
  'açık': { de: 'offen', en: 'open' },
  'kapandı': { de: 'geschlossen', en: 'closed' },
  'Sonuç': { de: 'Ergebnis', en: 'Result' },
  'geçti': { de: 'bestanden', en: 'passed' },
  'kaldı': { de: 'nicht bestanden', en: 'failed' },
  'iptal': { de: 'storniert', en: 'cancelled' },
  'Eksik parça': { de: 'Fehlteil', en: 'Missing part' },
  'Hasar': { de: 'Schaden', en: 'Damage' },
  'Diğer': { de: 'Sonstiges', en: 'Other' },
  'Eksik': { de: 'Fehlteil', en: 'Missing' },
  'Ölçü': { de: 'Maß', en: 'Dimension' },
  'Uygun': { de: 'OK', en: 'OK' },
  'Uygun değil': { de: 'Nicht OK', en: 'Not OK' },
  '{n} fotoğraf': { de: { one: '1 Foto', other: '{n} Fotos' }, en: { one: '1 photo', other: '{n} photos' } },
  'Fotoğraf': { de: 'Foto', en: 'Photo' },
  'Yükleniyor…': { de: 'Wird geladen…', en: 'Loading…' },
  'Değiştir': { de: 'Ändern', en: 'Change' },
  'Ne oldu?': { de: 'Was ist passiert?', en: 'What happened?' },
  'Alan': { de: 'Bereich', en: 'Area' },
  'adet': { de: 'Stk.', en: 'pcs' },
  'İSG eksikliği olarak bildir': {
    de: 'Als Arbeitsschutzmangel melden',
    en: 'Report as safety defect',
    tr: 'İş sağlığı ve güvenliği eksikliği olarak bildir',
  },
  'İSG eksikliği bildirildi': {
    de: 'Arbeitsschutzmangel gemeldet',
    en: 'Safety defect reported',
    tr: 'İş sağlığı ve güvenliği eksikliği bildirildi',
  },
  'İSG kaydı açıldı.': {
    de: 'Arbeitsschutzmeldung angelegt.',
    en: 'Safety report created.',
    tr: 'İş sağlığı ve güvenliği kaydı açıldı.',
  },
  'İSG kaydı açıldı, sorumlulara düştü.': {
    de: 'Arbeitsschutzmeldung angelegt und den Verantwortlichen zugewiesen.',
    en: 'Safety report created and assigned to the responsible people.',
    tr: 'İş sağlığı ve güvenliği kaydı açıldı, sorumlulara düştü.',
  },
  'Sonradan giriliyor — denetim ve açılan İSG kaydı bu tarihe yazılır, giriş anı ayrıca saklanır.': {
    de: 'Nachträgliche Erfassung — Prüfung und daraus angelegte Arbeitsschutzmeldung werden auf dieses Datum gebucht, der Erfassungszeitpunkt separat gespeichert.',
    en: 'Entered later — the inspection and any safety report it creates are recorded on this date; the entry time is stored separately.',
    tr: 'Sonradan giriliyor — denetim ve açılan iş sağlığı ve güvenliği kaydı bu tarihe yazılır, giriş anı ayrıca saklanır.',
  },
  'İSG denetimi': { de: 'Arbeitsschutzbegehung', en: 'HSE audit', tr: 'İş sağlığı ve güvenliği denetimi' },
  'İSG önlemi': { de: 'Arbeitsschutzmaßnahme', en: 'HSE corrective action', tr: 'İş sağlığı ve güvenliği önlemi' },
  'Sorumlu (İSG önlemi)': {
    de: 'Verantwortlich (Arbeitsschutzmaßnahme)',
    en: 'Responsible (HSE corrective action)',
    tr: 'Sorumlu (iş sağlığı ve güvenliği önlemi)',
  },
  'İSG kaydı açıldı': {
    de: 'Arbeitsschutzmeldung angelegt',
    en: 'Safety report created',
    tr: 'İş sağlığı ve güvenliği kaydı açıldı',
  },
};
