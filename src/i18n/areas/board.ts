import type { Dictionary } from '../format';

export const board: Dictionary = {
  // Board settings
  'Pano ayarları': { de: 'Dashboard-Einstellungen', en: 'Dashboard settings' },
  'Proje kurulumu': { de: 'Projekteinrichtung', en: 'Project setup' },
  'İş kapsamı ve iş adımları, sorumlular, planlanan tarihler, beklenen hızlar (kg/m/m² saat), adam planı ve toplantı düzeni kurulum ekranında düzenlenir.':
    {
      de: 'Umfang und Arbeitsschritte, Verantwortliche, Plantermine, erwartete Leistungen (kg/m/m² je Std.), Personalplan und Besprechungsrhythmus werden in der Projekteinrichtung bearbeitet.',
      en: 'Scope and work steps, responsible people, planned dates, expected rates (kg/m/m² per hour), manpower plan and meeting schedule are edited on the setup screen.',
    },
  'Kurulumu düzenle': { de: 'Einrichtung bearbeiten', en: 'Edit setup' },
  'Ürün Türleri ve Norm Saatler': { de: 'Produktarten und Normstunden', en: 'Product Types and Standard Hours' },
  'Atölye ve montaj hızları (birim/saat) Proje kurulumu › Beklenen hızlar adımında girilir; burada yalnız gösterilir. Plan saat ve ilerleme yüzdesi bu rakamlardan hesaplanır.':
    {
      de: 'Die Leistungen für Werkstatt und Montage (Einheit/Std) werden unter Projekteinrichtung › Erwartete Leistungen eingegeben und hier nur angezeigt. Planstunden und Fortschritt in Prozent werden daraus berechnet.',
      en: 'Workshop and erection rates (unit/h) are entered under Project setup › Expected rates and only shown here. Plan hours and the progress percentage are calculated from them.',
    },
  'Kapsam': { de: 'Umfang', en: 'Scope' },
  'İmalat + Montaj': { de: 'Fertigung + Montage', en: 'Fabrication + Erection' },
  'Yalnız montaj': { de: 'Nur Montage', en: 'Erection only' },
  'Atölye (birim/saat)': { de: 'Werkstatt (Einheit/Std)', en: 'Shop (unit/h)' },
  'Montaj (birim/saat)': { de: 'Montage (Einheit/Std)', en: 'Site (unit/h)' },
  'Proje payı %': { de: 'Projektanteil %', en: 'Project share %' },
  'Rozuve: pay otomatik — türün tonaj payı (müşteri Excelindeki Anteil).': {
    de: 'Rozuve: Anteil automatisch — Gewichtsanteil der Arbeitsart (Anteil am Projekt).',
    en: "Rozuve: share is automatic — the work type's tonnage share.",
  },
  'Bu iş türünün ana projedeki yüzde payı. Aktif türlerin toplamı 100 olmalı.': {
    de: 'Anteil dieser Produktart am Gesamtprojekt in Prozent. Die aktiven Arten müssen zusammen 100 ergeben.',
    en: "This product type's share of the whole project in per cent. The active types must add up to 100.",
  },
  '1 m² ızgara / 1 m korkuluk kaç kg? Stückliste içinde m² sütunu yoksa miktar bu orandan hesaplanır. Boş bırakırsanız hesaplanmaz, elle girersiniz.':
    {
      de: 'Wie viel kg wiegt 1 m² Rost / 1 m Geländer? Fehlt die m²-Spalte in der Stückliste, wird die Menge daraus berechnet. Leer = keine Berechnung.',
      en: 'How many kg is 1 m² of grating / 1 m of railing? When the parts list has no m² column, the quantity is derived from this. Leave empty to disable.',
    },
  'Tür Ekle': { de: 'Art hinzufügen', en: 'Add type' },
  '"{n}" türü {u} pozda kullanılıyor, silinemez': {
    de: {
      by: 'u',
      one: '„{n}“ wird in 1 Position verwendet und kann nicht gelöscht werden',
      other: '„{n}“ wird in {u} Positionen verwendet und kann nicht gelöscht werden',
    },
    en: {
      by: 'u',
      one: '"{n}" is used in 1 item and cannot be deleted',
      other: '"{n}" is used in {u} items and cannot be deleted',
    },
  },
  'Yeni türün proje payı 0 — paylardan birini düzenleyin ya da plan saate göre dağıtın': {
    de: 'Projektanteil der neuen Art ist 0 — einen Anteil anpassen oder nach Planstunden verteilen',
    en: 'The new type has a project share of 0 — edit one of the shares or distribute by plan hours',
  },
  'Payları plan saate göre dağıt': { de: 'Anteile nach Planstunden verteilen', en: 'Distribute shares by plan hours' },
  'Paylar plan saatlere göre dağıtıldı': {
    de: 'Anteile nach Planstunden verteilt',
    en: 'Shares distributed by plan hours',
  },
  'Paylar otomatik — plan saatlerden hesaplanıyor': {
    de: 'Anteile automatisch — aus den Planstunden berechnet',
    en: 'Shares are automatic — calculated from plan hours',
  },
  'Pay toplamı': { de: 'Summe der Anteile', en: 'Total of shares' },
  'Kaydedilmemiş değişiklik var.': { de: 'Änderungen noch nicht gespeichert.', en: 'Unsaved changes.' },
  'Ürün türleri kaydedildi': { de: 'Produktarten gespeichert', en: 'Product types saved' },
  'Kaydedilemedi: {e}': { de: 'Nicht gespeichert: {e}', en: 'Not saved: {e}' },
  // Plan hours and quotation
  'Plan Saat Özeti': { de: 'Plan-Stunden-Übersicht', en: 'Plan Hours Summary' },
  'Bu tablo girilmez, yukarıdaki birim norm saatlerden hesaplanır. Bir birimin saati, iş adımı ağırlıklarının fazlarına göre atölye ve şantiye arasında paylaşılır. Panodaki plan saat ve kg/saat hedefi de buradan gelir.':
    {
      de: 'Diese Tabelle wird nicht ausgefüllt, sondern aus den Normstunden je Einheit oben berechnet. Die Stunden einer Einheit verteilen sich nach dem Gewicht der Arbeitsschritte je Phase auf Werkstatt und Baustelle. Auch Plan-Stunden und kg/Std-Ziel im Dashboard kommen von hier.',
      en: 'This table fills itself: it is calculated from the standard hours per unit above. The hours of a unit are split between shop and site by the weight of the work steps in each phase. The plan hours and the kg/h target on the dashboard come from here too.',
    },
  'Toplam': { de: 'Gesamt', en: 'Total' },
  'Hedef kg/saat': { de: 'Ziel kg/Std', en: 'Target kg/h' },
  'Teklif referansı': { de: 'Angebotsreferenz', en: 'Quotation reference' },
  'malzeme': { de: 'Material', en: 'material' },
  'projeye bağlı teklif yok (Projeler › Düzenle)': {
    de: 'kein Angebot mit dem Projekt verknüpft (Projekte › Bearbeiten)',
    en: 'no quotation linked to the project (Projects › Edit)',
  },
  // Reclassifying product types
  'Ürün Türlerini Yeniden Sınıflandır': { de: 'Produktarten neu klassifizieren', en: 'Reclassify Product Types' },
  'İş türü açıklama metninden belirlenir: Gitterrost: Izgara, Handlauf/Geländer: Korkuluk, Träger/Stütze: Çelik. Eski aktarımlarda her şey çelik olarak kaydedilmiş olabilir. İlerleme, grup, aşama ve paket bağları korunur — yalnız tür değişir.':
    {
      de: 'Die Produktart wird aus dem Beschreibungstext bestimmt: Gitterrost: Gitterrost, Handlauf/Geländer: Geländer, Träger/Stütze: Stahlbau. Bei älteren Importen wurde eventuell alles als Stahlbau gespeichert. Fortschritt, Gruppen, Abschnitte und Pakete bleiben erhalten — nur die Art ändert sich.',
      en: 'The product type is derived from the description text: Gitterrost: grating, Handlauf/Geländer: railing, Träger/Stütze: steel. Older imports may have stored everything as steel. Progress, groups, stages and packages are preserved — only the type changes.',
    },
  'Uygula': { de: 'Übernehmen', en: 'Apply' },
  'Kontrol ediliyor…': { de: 'Wird geprüft…', en: 'Checking…' },
  'Hata: {e}': { de: 'Fehler: {e}', en: 'Error: {e}' },
  '{a} / {b} pozun türü değişecek.': {
    de: 'Bei {a} von {b} Positionen ändert sich die Produktart.',
    en: 'The product type of {a} of {b} items will change.',
  },
  'Sonrası': { de: 'Danach', en: 'Afterwards' },
  'İlk 40 satır gösteriliyor.': { de: 'Die ersten 40 Zeilen werden angezeigt.', en: 'Showing the first 40 rows.' },
  '{n} poz kontrol edildi — değişiklik gerekmiyor, türler zaten doğru.': {
    de: {
      one: '1 Position geprüft — keine Änderung nötig, die Produktart stimmt bereits.',
      other: '{n} Positionen geprüft — keine Änderung nötig, die Produktarten stimmen bereits.',
    },
    en: 'Items checked: {n} — no change needed, the product types are already correct.',
  },
  "{n} poz güncellendi. Çelik Listesi'nde filtre artık çalışır.": {
    de: {
      one: '1 Position aktualisiert. Der Filter in der Stahlliste funktioniert jetzt.',
      other: '{n} Positionen aktualisiert. Der Filter in der Stahlliste funktioniert jetzt.',
    },
    en: {
      one: '1 item updated. The filter in the steel list now works.',
      other: '{n} items updated. The filter in the steel list now works.',
    },
  },
  'Ürün türlerini yeniden sınıflandır': { de: 'Produktarten neu klassifizieren', en: 'Reclassify product types' },
  'Pozların iş türü açıklama metnine göre yeniden belirlenecek. İlerleme ve bağlar korunur. Devam edilsin mi?': {
    de: 'Die Produktart der Positionen wird aus dem Beschreibungstext neu bestimmt. Fortschritt und Zuordnungen bleiben erhalten. Fortfahren?',
    en: 'The product types of the items will be set again from their description texts. Progress and links are preserved. Continue?',
  },
  '{a} / {b} pozun türü güncellendi': {
    de: 'Produktart bei {a} von {b} Positionen aktualisiert',
    en: 'Product type updated for {a} of {b} items',
  },
  'Uygulanamadı: {e}': { de: 'Konnte nicht übernommen werden: {e}', en: 'Could not be applied: {e}' },
  // Progress spreadsheet import
  'Rozuve Progress Formatı': { de: 'Rozuve-Fortschrittsformat', en: 'Rozuve progress format' },
  "Bu proje Rozuve iş adımlarını kullanıyor — veri girişi İş Takibi'nden, diğer çelik projeleriyle aynı ekrandan yapılır. Faz ağırlıkları yukarıdan düzenlenebilir.":
    {
      de: 'Dieses Projekt nutzt die Rozuve-Arbeitsschritte — die Erfassung erfolgt in der Fortschrittserfassung wie bei anderen Stahlbauprojekten. Die Phasengewichte sind oben einstellbar.',
      en: 'This project uses the Rozuve work steps — data is entered in Tracking, the same screen as other steel projects. Phase weights can be edited above.',
    },
  "Excel'i yeniden aktar": { de: 'Excel neu importieren', en: 'Re-import Excel' },
  'Kurulum modu.': { de: 'Einrichtungsmodus.', en: 'Setup mode.' },
  'Bu projeyi Rozuve formatına çevirmek üzeresiniz: iş adımları Rozuve fazlarıyla DEĞİŞTİRİLECEK ve pozlar dosyadan yüklenecek. Diğer çelik projeleri etkilenmez.':
    {
      de: 'Sie stellen dieses Projekt auf das Rozuve-Format um: Die Arbeitsschritte werden durch die Rozuve-Phasen ERSETZT und die Positionen aus der Datei geladen. Andere Stahlbauprojekte sind nicht betroffen.',
      en: 'You are about to convert this project to the Rozuve format: the work steps will be REPLACED by the Rozuve phases and the positions loaded from the file. Other steel projects are not affected.',
    },
  "Rozuve Progress Excel'i Aktar": { de: 'Rozuve-Excel importieren', en: 'Import Rozuve Excel' },
  'Rozuve progress dosyası aktarılacak.': {
    de: 'Die Rozuve-Fortschrittsdatei wird importiert.',
    en: 'The Rozuve progress file will be imported.',
  },
  'Bu işlem projedeki MEVCUT pozları ve iş adımlarını değiştirir. Devam edilsin mi?': {
    de: 'Dies ändert die VORHANDENEN Positionen und Arbeitsschritte des Projekts. Fortfahren?',
    en: 'This changes the EXISTING positions and work steps of the project. Continue?',
  },
  'Aktarılacak satır bulunamadı': { de: 'Keine Zeilen zum Importieren gefunden', en: 'No rows found to import' },
  '{n} poz, {m} tamamlanma kaydı aktarıldı': {
    de: {
      one: '1 Position, {m} Abschlusseinträge importiert',
      other: '{n} Positionen, {m} Abschlusseinträge importiert',
    },
    en: { one: '1 item, {m} completion records imported', other: '{n} items, {m} completion records imported' },
  },
  'Aktarım hatası: {e}': { de: 'Importfehler: {e}', en: 'Import error: {e}' },
  // Phases from the spreadsheet
  "Phase'leri Excel'den ata": { de: 'Phasen aus Excel zuweisen', en: 'Assign phases from Excel' },
  "Rozuve Excel'indeki Phase sütununu mevcut pozlara AŞAMA olarak yazar. Pozlara, iş adımlarına ve girilmiş ilerlemeye dokunmaz.":
    {
      de: 'Schreibt die Spalte „Phase“ der Rozuve-Excel als ABSCHNITT auf die vorhandenen Positionen. Positionen, Arbeitsschritte und erfasster Fortschritt bleiben unverändert.',
      en: 'Writes the Phase column of the Rozuve Excel to the existing positions as STAGE. Positions, work steps and entered progress are not touched.',
    },
  "Excel'de Phase'i dolu satır bulunamadı": {
    de: 'Keine Zeile mit Phase in der Excel gefunden',
    en: 'No rows with a phase found in the Excel file',
  },
  'Tüm Phase değerleri zaten atanmış — değişiklik yok': {
    de: 'Alle Phasen sind bereits zugewiesen — keine Änderung',
    en: 'All phases are already assigned — no change',
  },
  "{n} poza Phase atanacak ({c} değişiyor, {s} zaten aynı).\nPhase'i boş satırlar: {e} — onlara dokunulmaz.\nEşleşmeyen satır: {m}\n\nDevam edilsin mi?":
    {
      de: {
        one: '1 Position erhält eine Phase ({c} ändern sich, {s} bereits gleich).\nZeilen ohne Phase: {e} — bleiben unverändert.\nNicht zugeordnete Zeilen: {m}\n\nFortfahren?',
        other:
          '{n} Positionen erhalten eine Phase ({c} ändern sich, {s} bereits gleich).\nZeilen ohne Phase: {e} — bleiben unverändert.\nNicht zugeordnete Zeilen: {m}\n\nFortfahren?',
      },
      en: {
        one: '1 position will get a phase ({c} change, {s} already the same).\nRows without phase: {e} — left untouched.\nUnmatched rows: {m}\n\nContinue?',
        other:
          '{n} positions will get a phase ({c} change, {s} already the same).\nRows without phase: {e} — left untouched.\nUnmatched rows: {m}\n\nContinue?',
      },
    },
  '{n} poza Phase atandı': {
    de: { one: '1 Position wurde eine Phase zugewiesen', other: '{n} Positionen wurde eine Phase zugewiesen' },
    en: { one: 'Phase assigned to 1 position', other: 'Phase assigned to {n} positions' },
  },
  'Phase atanamadı: {e}': {
    de: 'Phasen konnten nicht zugewiesen werden: {e}',
    en: 'Phases could not be assigned: {e}',
  },
  // Project chat
  'Sesli mesajı çal': { de: 'Sprachnachricht abspielen', en: 'Play voice message' },
  'Sesli mesaj · {s} sn': { de: 'Sprachnachricht · {s} Sek.', en: 'Voice message · {s} sec' },
  'Çalınamadı': { de: 'Konnte nicht abgespielt werden', en: 'Could not be played' },
  'Sohbet · sesli mesaj': { de: 'Chat · Sprachnachricht', en: 'Chat · voice message' },
  'Sohbet · fotoğraf': { de: 'Chat · Foto', en: 'Chat · photo' },
  'Mesaj sıraya alındı': { de: 'Nachricht in Warteschlange', en: 'Message queued' },
  '{n} fotoğraf sıraya alındı': {
    de: { one: '1 Foto in Warteschlange', other: '{n} Fotos in Warteschlange' },
    en: { one: '1 photo queued', other: '{n} photos queued' },
  },
  'Fotoğraf gönderilemedi': { de: 'Foto nicht gesendet', en: 'Photo not sent' },
  'En çok 4 fotoğraf': { de: 'Höchstens 4 Fotos', en: 'Up to 4 photos' },
  'Bir seferde 4 fotoğraf gönderilebilir.': {
    de: 'Sie können höchstens 4 Fotos auf einmal senden.',
    en: 'You can send up to 4 photos at a time.',
  },
  '{n} fotoğraf gönderilecek · açıklama yazabilirsiniz': {
    de: {
      one: '1 Foto wird gesendet · Sie können einen Text dazuschreiben',
      other: '{n} Fotos werden gesendet · Sie können einen Text dazuschreiben',
    },
    en: { one: '1 photo to send · you can add a caption', other: '{n} photos to send · you can add a caption' },
  },
  'Fotoğrafları gönder': { de: 'Fotos senden', en: 'Send photos' },
  'Sesli mesaj kaydet': { de: 'Sprachnachricht aufnehmen', en: 'Record voice message' },
  'Sesli mesaj için mikrofon izni verin.': {
    de: 'Erlauben Sie den Mikrofonzugriff, um Sprachnachrichten aufzunehmen.',
    en: 'Allow microphone access to record voice messages.',
  },
  'Kayıt başlamadı': { de: 'Aufnahme nicht gestartet', en: 'Recording did not start' },
  'Kaydediliyor {time}': { de: 'Aufnahme läuft {time}', en: 'Recording {time}' },
  'en çok 3:00 · {time} kaldı': { de: 'höchstens 3:00 · noch {time}', en: 'up to 3:00 · {time} left' },
  'Kaydı iptal et': { de: 'Aufnahme abbrechen', en: 'Cancel recording' },
  'Çok kısa': { de: 'Zu kurz', en: 'Too short' },
  'Sesli mesaj en az 1 saniye olmalı.': {
    de: 'Eine Sprachnachricht muss mindestens 1 Sekunde lang sein.',
    en: 'A voice message must be at least 1 second long.',
  },
  'Ses gönderilemedi': { de: 'Sprachnachricht nicht gesendet', en: 'Voice message not sent' },
  // Library and weight calculator
  'Çelik yapı': { de: 'Stahlbau', en: 'Steelwork' },
  'Ağırlık hesaplama': { de: 'Gewichtsrechner', en: 'Weight calculator' },
  'Civata': { de: 'Schraube', en: 'Bolt' },
  'Boy (mm)': { de: 'Länge (mm)', en: 'Length (mm)' },
  'En (mm)': { de: 'Breite (mm)', en: 'Width (mm)' },
  'Profil': { de: 'Profil', en: 'Section' },
  'ör. 200, 80×8': { de: 'z. B. 200, 80×8', en: 'e.g. 200, 80×8' },
  '{n} kesit çizimi': { de: 'Querschnitt {n}', en: 'Cross-section {n}' },
  'Birim ağırlık': { de: 'Metergewicht', en: 'Weight per metre' },
  'Uzunluk (m)': { de: 'Länge (m)', en: 'Length (m)' },
  // Section families
  'L eşit kenar köşebent': { de: 'Winkel gleichschenklig', en: 'Equal angle' },
  'L farklı kenar köşebent': { de: 'Winkel ungleichschenklig', en: 'Unequal angle' },
  'T profil': { de: 'T-Stahl', en: 'Tee section' },
  'Kare kutu profil': { de: 'Quadratrohr (Hohlprofil)', en: 'Square hollow section (SHS)' },
  'Dikdörtgen kutu profil': { de: 'Rechteckrohr (Hohlprofil)', en: 'Rectangular hollow section (RHS)' },
  'Boru (yuvarlak kutu)': { de: 'Rundrohr (Hohlprofil)', en: 'Circular hollow section (CHS)' },
  'Lama (dolu)': { de: 'Flachstahl', en: 'Flat bar' },
  'Kare dolu': { de: 'Vierkantstahl', en: 'Square bar' },
  'Yuvarlak dolu': { de: 'Rundstahl', en: 'Round bar' },
  // Section dimensions
  'Yükseklik h': { de: 'Höhe h', en: 'Height h' },
  'Flanş genişliği b': { de: 'Flanschbreite b', en: 'Flange width b' },
  'Gövde kalınlığı tw': { de: 'Stegdicke tw', en: 'Web thickness tw' },
  'Flanş kalınlığı tf': { de: 'Flanschdicke tf', en: 'Flange thickness tf' },
  'Köşe yarıçapı r': { de: 'Ausrundungsradius r', en: 'Root radius r' },
  'Köşe yarıçapı r1': { de: 'Kantenradius r1', en: 'Toe radius r1' },
  'Kol a': { de: 'Schenkel a', en: 'Leg a' },
  'Kol b': { de: 'Schenkel b', en: 'Leg b' },
  'Et kalınlığı t': { de: 'Dicke t', en: 'Thickness t' },
  'Dış çap d': { de: 'Außendurchmesser d', en: 'Outside diameter d' },
  'Genişlik b': { de: 'Breite b', en: 'Width b' },
  'Dış köşe yarıçapı r': { de: 'Äußerer Eckradius r', en: 'Outer corner radius r' },
  // Update banner
  'Yeni sürüm hazır': { de: 'Neue Version bereit', en: 'New version ready' },
  'Yenile': { de: 'Neu laden', en: 'Reload' },
  // Empty date field
  'gg.aa.yyyy': { de: 'TT.MM.JJJJ', en: 'dd/mm/yyyy' },
  // Task drawer
  '{n} fotoğrafı ekle': {
    de: { one: '{n} Foto hinzufügen', other: '{n} Fotos hinzufügen' },
    en: { one: 'Add {n} photo', other: 'Add {n} photos' },
  },
  // Audit checklist item
  'NCR': { de: 'NCR', en: 'NCR' },
  // Shared buttons and captions
  'Dosya seç': { de: 'Datei wählen', en: 'Select file' },
  'Kaldır': { de: 'Entfernen', en: 'Remove' },
  'Düzenle': { de: 'Bearbeiten', en: 'Edit' },
  'Yeniden aç': { de: 'Wieder öffnen', en: 'Reopen' },
  'İptal': { de: 'Abbrechen', en: 'Cancel' },
  'Renk': { de: 'Farbe', en: 'Colour' },
  'Önizle': { de: 'Vorschau', en: 'Preview' },
  'Eski': { de: 'Alt', en: 'Old' },
};
