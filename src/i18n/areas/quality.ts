import type { Dictionary } from '../format';

export const quality: Dictionary = {
  // Inspection
  'Denetim bulunamadı — size atanmış olmayabilir.': {
    de: 'Prüfung nicht gefunden — evtl. ist sie Ihnen nicht zugewiesen.',
    en: 'Inspection not found — it may not be assigned to you.',
  },
  'Proje dışı': { de: 'Ohne Projekt', en: 'No project' },
  'atayan {name}': { de: 'zugewiesen von {name}', en: 'assigned by {name}' },
  'son {date}': { de: 'bis {date}', en: 'due {date}' },
  'Tamamlandı: {s}': { de: 'Abgeschlossen: {s}', en: 'Completed: {s}' },
  '{ok} uygun · {nok} uygun değil · {open} bakılmadı': {
    de: '{ok} OK · {nok} nicht OK · {open} nicht geprüft',
    en: '{ok} OK · {nok} not OK · {open} not checked',
  },
  'Bu denetimde kontrol listesi yok.': {
    de: 'Diese Prüfung hat keine Checkliste.',
    en: 'This inspection has no checklist.',
  },
  'Ölçülen': { de: 'Messwert', en: 'Measured' },
  'sınır {min}–{max}': { de: 'Grenze {min}–{max}', en: 'limit {min}–{max}' },
  'Ölçülen değer': { de: 'Messwert', en: 'Measured value' },
  'NCR olarak işaretle': { de: 'Als NCR markieren', en: 'Mark as NCR' },
  'Kaydedince NCR açılır; bu madde NCR kaydında görünür.': {
    de: 'Beim Speichern wird eine NCR angelegt; dieser Punkt steht dann darin.',
    en: 'Saving creates an NCR; this item appears in the NCR record.',
  },
  '{n} fotoğraf sırada — bağlantı gelince yüklenecek': {
    de: {
      one: '1 Foto wartet — wird bei Verbindung hochgeladen',
      other: '{n} Fotos warten — werden bei Verbindung hochgeladen',
    },
    en: { one: '1 photo queued — uploads once connected', other: '{n} photos queued — upload once connected' },
  },
  'Fotoğraf yok.': { de: 'Keine Fotos.', en: 'No photos.' },
  'Fotoğraflar ilgili maddelerde.': {
    de: 'Die Fotos stehen bei den jeweiligen Punkten.',
    en: 'Photos are shown with their items.',
  },
  'Sonradan giriliyor — denetim bu tarihe yazılır, giriş anı ayrıca saklanır.': {
    de: 'Nachträgliche Erfassung — die Prüfung wird auf dieses Datum gebucht, der Erfassungszeitpunkt separat gespeichert.',
    en: 'Entered later — the inspection is recorded on this date; the entry time is stored separately.',
  },
  'Geçti': { de: 'Bestanden', en: 'Passed' },
  'Kaldı': { de: 'Nicht bestanden', en: 'Failed' },
  'Hata türü': { de: 'Fehlerart', en: 'Defect type' },
  'Sorumlu': { de: 'Verantwortlich', en: 'Responsible' },
  'İşçi / ekip / firma': { de: 'Mitarbeiter / Team / Firma', en: 'Worker / crew / company' },
  'Bulgu / not': { de: 'Befund / Notiz', en: 'Finding / note' },
  'Ne bulundu, nerede?': { de: 'Was wurde wo festgestellt?', en: 'What was found, and where?' },
  'Geçti ya da Kaldı seçin.': {
    de: 'Ergebnis fehlt — Bestanden oder Nicht bestanden wählen.',
    en: 'Result missing — choose Passed or Failed.',
  },
  'Hata türünü seçin.': { de: 'Fehlerart fehlt — bitte wählen.', en: 'Defect type missing — please choose one.' },
  'madde {n}': { de: 'Punkt {n}', en: 'item {n}' },
  'Fotoğraf sıraya alındı': { de: 'Foto in Warteschlange', en: 'Photo queued' },
  'Bazı fotoğraflar yüklenemedi': { de: 'Einige Fotos nicht hochgeladen', en: 'Some photos not uploaded' },
  'Yüklenemedi': { de: 'Laden fehlgeschlagen', en: 'Could not load' },
  'Sonuç sıraya alındı': { de: 'Ergebnis in Warteschlange', en: 'Result queued' },
  'Eksik kaydı açıldı, sorumluya düştü.': {
    de: 'Mangel erfasst und dem Verantwortlichen zugewiesen.',
    en: 'Defect recorded and assigned to the responsible person.',
  },
  'Denetim geçti.': { de: 'Prüfung bestanden.', en: 'Inspection passed.' },
  'uygun': { de: 'OK', en: 'OK' },
  '{n} uygun değil': { de: '{n} nicht OK', en: '{n} not OK' },
  'Önceki partinin sonuçları henüz kaydedilmedi.': {
    de: 'Die Ergebnisse eines früheren Loses sind noch nicht gespeichert.',
    en: 'The results of an earlier lot are not saved yet.',
  },
  'Onlarla devam ederseniz şimdi seçtiğiniz parçalar eklenmez.': {
    de: 'Machen Sie damit weiter, kommen die jetzt gewählten Teile nicht dazu.',
    en: 'If you go on with them, the parts you have just chosen are not added.',
  },
  'Öncekiyle devam et': { de: 'Mit dem früheren weiter', en: 'Go on with the earlier one' },
  'Atıp yeniden başla': { de: 'Verwerfen, neu beginnen', en: 'Discard it and begin anew' },
  'Bağlantı koptu, ama denetim atanmış: {d}. İkinci kez atansın mı?': {
    de: 'Die Verbindung brach ab, aber zugewiesen ist schon: {d}. Noch einmal zuweisen?',
    en: 'The connection broke, but this is assigned already: {d}. Assign it again?',
  },
  'Yine de ata': { de: 'Noch einmal zuweisen', en: 'Assign again' },
  'Sunucuda eski yer kaldı: {d}': {
    de: 'Gespeichert ist noch der frühere Ort: {d}',
    en: 'It is still stored at the earlier place: {d}',
  },
  'Artık projede yok': { de: 'Nicht mehr im Projekt', en: 'No longer in the project' },
  'Terminler silinsin mi?': { de: 'Termine löschen?', en: 'Remove the due dates?' },
  'Terminleri sil': { de: 'Termine löschen', en: 'Remove them' },
  // Failure types
  'Kaynak': { de: 'Schweißnaht', en: 'Welding' },
  // Checklist, photos and saving
  'Kontrol listesi': { de: 'Checkliste', en: 'Checklist' },
  'Kalan {n} maddeyi uygun işaretle': {
    de: { one: 'Restlichen Punkt als OK markieren', other: 'Restliche {n} Punkte als OK markieren' },
    en: { one: 'Mark the remaining item OK', other: 'Mark the remaining {n} items OK' },
  },
  'İsteğe bağlı': { de: 'Optional', en: 'Optional' },
  'Denetim ne zaman yapıldı?': { de: 'Wann wurde geprüft?', en: 'When was the inspection done?' },
  'Genel not (isteğe bağlı)': { de: 'Allgemeine Notiz (optional)', en: 'General note (optional)' },
  'Genel değerlendirme': { de: 'Gesamtbewertung', en: 'Overall assessment' },
  'Denetimi kaydet': { de: 'Prüfung speichern', en: 'Save inspection' },
  'En az bir maddeyi işaretleyin (uygun / uygun değil / yok). Boş kalanlar değerlendirilmedi sayılır.': {
    de: 'Mindestens einen Punkt bewerten (OK / Nicht OK / Entfällt). Offene Punkte gelten als nicht bewertet.',
    en: 'Mark at least one item (OK / Not OK / Not applicable). Unanswered items count as not assessed.',
  },
  'Kaydedildi': { de: 'Gespeichert', en: 'Saved' },
  'Denetim uygun — eksik yok.': { de: 'Prüfung OK — keine Mängel.', en: 'Inspection OK — no defects.' },
  '{n} madde uygun değil.': {
    de: { one: '1 Punkt nicht OK.', other: '{n} Punkte nicht OK.' },
    en: { one: '1 item not OK.', other: '{n} items not OK.' },
  },
  '{n} NCR açıldı.': { de: '{n} NCR angelegt.', en: { one: '1 NCR created.', other: '{n} NCRs created.' } },
  // Starting an audit
  'Kendi denetiminizi başlatma yetkiniz yok. Size atanan denetimler “Denetimlerim”de.': {
    de: 'Sie dürfen keine eigene Prüfung starten. Ihnen zugewiesene Prüfungen stehen unter „Meine Prüfungen“.',
    en: 'You are not allowed to start your own inspection. Inspections assigned to you are under “My inspections”.',
  },
  'Bağlantı yok — son yüklenen listelerle çalışılıyor; kayıt telefona alınır.': {
    de: 'Keine Verbindung — es gelten die zuletzt geladenen Listen; der Eintrag wird auf dem Telefon gespeichert.',
    en: 'No connection — using the last loaded lists; the entry is stored on the phone.',
  },
  'Ne denetleyeceksiniz?': { de: 'Was möchten Sie prüfen?', en: 'What do you want to inspect?' },
  'atölye ya da şantiye · düzen · ekipman · KKD': {
    de: 'Werkstatt oder Baustelle · Ordnung · Ausrüstung · PSA',
    en: 'shop or site · housekeeping · equipment · protective gear',
  },
  'atölye ya da şantiye · iş güvenliği kontrolü': {
    de: 'Werkstatt oder Baustelle · Kontrolle der Arbeitssicherheit',
    en: 'shop or site · safety check',
  },
  'parça ya da alan · kalite kontrolü · NCR': {
    de: 'Teil oder Bereich · Qualitätskontrolle · NCR',
    en: 'part or area · quality check · NCR',
  },
  '{n} madde · size atanır, hemen doldurulur': {
    de: {
      one: '1 Punkt · wird Ihnen zugewiesen, gleich ausfüllen',
      other: '{n} Punkte · wird Ihnen zugewiesen, gleich ausfüllen',
    },
    en: { one: '1 item · assigned to you, fill in now', other: '{n} items · assigned to you, fill in now' },
  },
  'Proje dışı (atölye, depo, ofis)': {
    de: 'Ohne Projekt (Werkstatt, Lager, Büro)',
    en: 'No project (shop, warehouse, office)',
  },
  'Konum (isteğe bağlı)': { de: 'Ort (optional)', en: 'Location (optional)' },
  'ör. Hol B, kaynak bölümü, 2. kat': {
    de: 'z. B. Halle B, Schweißerei, 2. OG',
    en: 'e.g. Hall B, welding bay, 2nd floor',
  },
  '{n} madde fotoğrafı eklendi.': {
    de: { one: '1 Foto zu Punkten hinzugefügt.', other: '{n} Fotos zu Punkten hinzugefügt.' },
    en: { one: '1 item photo added.', other: '{n} item photos added.' },
  },
  'Denetim sıraya alındı': { de: 'Prüfung in Warteschlange', en: 'Inspection queued' },
  'proje dışı': { de: 'ohne Projekt', en: 'no project' },
  // Audit types and areas
  'Alan denetimi': { de: 'Begehung', en: 'Area audit' },
  'Kalite denetimi': { de: 'Qualitätsprüfung', en: 'Quality inspection' },
  'Depo': { de: 'Lager', en: 'Warehouse' },
  'Diğer alan': { de: 'Anderer Bereich', en: 'Other area' },
  // Checklist items and follow-up
  '{ok} uygun · {nok} uygun değil · {na} yok': {
    de: '{ok} OK · {nok} nicht OK · {na} entfällt',
    en: '{ok} OK · {nok} not OK · {na} not applicable',
  },
  '{n} boş': { de: '{n} offen', en: '{n} unanswered' },
  'Hepsini uygun işaretle': { de: 'Alle als OK markieren', en: 'Mark all OK' },
  'Yok': { de: 'Entfällt', en: 'Not applicable' },
  'Ne bulundu? (isteğe bağlı)': { de: 'Was wurde festgestellt? (optional)', en: 'What was found? (optional)' },
  'Girdikleriniz kaydedilmedi:': { de: 'Ihre Eingaben sind nicht gespeichert:', en: 'Your entries are not saved:' },
  'Ne yapılsın?': { de: 'Was ist zu tun?', en: 'What should be done?' },
  'Sadece kayıt': { de: 'Nur erfassen', en: 'Record only' },
  'Sorumlu (NCR)': { de: 'Verantwortlich (NCR)', en: 'Responsible (NCR)' },
  '— sorumlu seçilmedi —': { de: '— niemand ausgewählt —', en: '— no one selected —' },
  'NCR açıldı': { de: 'NCR angelegt', en: 'NCR created' },
  'termin {date}': { de: 'Frist {date}', en: 'due {date}' },
  'Seç': { de: 'Auswählen', en: 'Select' },
  'Termin': { de: 'Frist', en: 'Due date' },
  '+{n} gün': { de: { one: '+1 Tag', other: '+{n} Tage' }, en: { one: '+1 day', other: '+{n} days' } },
  // Default checklist: workshop audit
  'Düzen ve temizlik': { de: 'Ordnung und Sauberkeit', en: 'Housekeeping and cleanliness' },
  'Kaynak makineleri ve kablolar': { de: 'Schweißgeräte und Kabel', en: 'Welding machines and cables' },
  'Vinç / kaldırma ekipmanı ve sapanlar': {
    de: 'Kran / Hebezeuge und Anschlagmittel',
    en: 'Cranes / lifting equipment and slings',
  },
  'KKD kullanımı': { de: 'PSA wird getragen', en: 'Use of protective equipment' },
  'Malzeme depolama ve istif': { de: 'Lagern und Stapeln von Material', en: 'Material storage and stacking' },
  'Ölçü aletleri kalibrasyonu': { de: 'Kalibrierung der Messmittel', en: 'Calibration of measuring instruments' },
  'Yangın söndürücü / acil çıkış': { de: 'Feuerlöscher / Notausgang', en: 'Fire extinguishers / emergency exits' },
  'Elektrik panoları': { de: 'Elektroverteiler', en: 'Electrical distribution boards' },
  'Makine korumaları': { de: 'Schutzeinrichtungen an Maschinen', en: 'Machine guards' },
  // Default checklist: HSE audit
  'KKD (baret, gözlük, eldiven, ayakkabı, yelek)': {
    de: 'PSA (Helm, Brille, Handschuhe, Schuhe, Warnweste)',
    en: 'Protective equipment (helmet, glasses, gloves, boots, vest)',
  },
  'İskele / yüksekte çalışma ve emniyet kemeri': {
    de: 'Gerüst / Höhenarbeiten und Auffanggurt',
    en: 'Scaffolding / work at height and safety harnesses',
  },
  'Kaldırma operasyonu ve işaretçi': { de: 'Hebevorgänge und Einweiser', en: 'Lifting operations and signaller' },
  'Elektrik': { de: 'Elektrik', en: 'Electrical' },
  'Sıcak iş izni': { de: 'Erlaubnisschein für Heißarbeiten', en: 'Hot work permit' },
  'Yangın / acil durum': { de: 'Brand / Notfall', en: 'Fire / emergency' },
  'İlk yardım dolabı': { de: 'Verbandkasten', en: 'First-aid box' },
  'Çevre / atık': { de: 'Umwelt / Abfall', en: 'Environment / waste' },
  'Çalışma izinleri ve eğitim kayıtları': {
    de: 'Erlaubnisscheine und Unterweisungsnachweise',
    en: 'Permits to work and training records',
  },
  // Default checklist: quality, workshop
  'Ölçüler çizime uygun': { de: 'Maße gemäß Zeichnung', en: 'Dimensions match the drawing' },
  'Delik ve bağlantı yerleri doğru': { de: 'Bohrungen und Anschlüsse korrekt', en: 'Holes and connections correct' },
  'Kaynaklar düzgün (görsel)': { de: 'Schweißnähte in Ordnung (Sichtprüfung)', en: 'Welds sound (visual)' },
  'Malzeme / profil doğru': { de: 'Material / Profil korrekt', en: 'Material / section correct' },
  'Poz numarası işaretli': { de: 'Positionsnummer angebracht', en: 'Position number marked' },
  // Default checklist: quality, site
  'Aks ve kot doğru': { de: 'Achsen und Höhen korrekt', en: 'Grid lines and levels correct' },
  'Cıvatalar tam ve sıkılmış': { de: 'Schrauben vollständig und angezogen', en: 'All bolts fitted and tightened' },
  'Montaj çizime uygun': { de: 'Montage gemäß Zeichnung', en: 'Erected to the drawing' },
  'Kaplama hasarsız': { de: 'Beschichtung unbeschädigt', en: 'Coating undamaged' },
  'Emniyet önlemleri yerinde': { de: 'Sicherheitsmaßnahmen umgesetzt', en: 'Safety measures in place' },
  // Part page
  'Satın alma talebi de aç': { de: 'Bedarfsanforderung anlegen', en: 'Also create purchase request' },
  'Kaydedince bu eksik için satın alma talebi açılır ve kayda bağlanır.': {
    de: 'Beim Speichern wird für dieses Fehlteil eine Bedarfsanforderung angelegt und mit dem Eintrag verknüpft.',
    en: 'Saving creates a purchase request for this missing part and links it to the record.',
  },
  'Bildirildi — satın alma talebi {c} açıldı': {
    de: 'Gemeldet — Bedarfsanforderung {c} angelegt',
    en: 'Reported — purchase request {c} created',
  },
  // Other screens
  'Kalan işler listesi': { de: 'Restpunkteliste', en: 'Punch list' },
  'Gönder': { de: 'Senden', en: 'Send' },
  'Kişi': { de: 'Person', en: 'Person' },
  'Tamamlanan': { de: 'Abgeschlossen', en: 'Completed' },
};
