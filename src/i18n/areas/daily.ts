import type { Dictionary } from '../format';

export const daily: Dictionary = {
  // Crew record of a day
  'Ek iş talebi': { de: 'Nachtrag', en: 'Variation' },
  'Son kaydeden: {by}': { de: 'Zuletzt gespeichert von: {by}', en: 'Last saved by: {by}' },
  '{name} adına': { de: 'für {name}', en: 'on behalf of {name}' },
  'Bu alanın sorumlusu {resp}. Kaydınız “{resp} adına {me}” olarak işaretlenir.': {
    de: 'Verantwortlich für diesen Bereich ist {resp}. Ihre Erfassung wird als „{me} für {resp}“ markiert.',
    en: '{resp} is responsible for this area. Your entry is marked as “{me} on behalf of {resp}”.',
  },
  'siz': { de: 'Sie', en: 'you' },
  'Atılan kaydınızdaki notunuz (kopyalayıp güne ekleyebilirsiniz): {note}': {
    de: 'Notiz aus Ihrer verworfenen Erfassung (Sie können sie kopieren und dem Tag hinzufügen): {note}',
    en: 'Note from your discarded entry (you can copy it into the day): {note}',
  },
  'Bu arada başkası kaydetti': {
    de: 'Inzwischen hat jemand anderes gespeichert',
    en: 'Someone else saved in the meantime',
  },
  '{by} bu günü siz açtıktan sonra kaydetti (saat {time}). Sizin kaydınız gönderilmedi — yüzdeler dahil hiçbir parça yazılmadı.':
    {
      de: '{by} hat diesen Tag gespeichert, nachdem Sie ihn geöffnet hatten ({time} Uhr). Ihre Erfassung wurde nicht gesendet — nichts wurde geschrieben, auch keine Prozente.',
      en: '{by} saved this day after you opened it (at {time}). Your entry was not sent — nothing was written, including percentages.',
    },
  'Birleştir: onun kaydına sizinkiler eklenir (aynı kişi iki tarafta varsa sizin saatiniz), not alt alta — kontrol edip Kaydet. Benimkini at: onun kaydı açılır.':
    {
      de: 'Zusammenführen: Ihre Eingaben kommen zur anderen Erfassung hinzu (steht ein Mitarbeiter in beiden, gelten Ihre Stunden), Notizen untereinander — prüfen, dann Speichern. Meine verwerfen: die andere Erfassung wird geöffnet.',
      en: 'Merge: your entries are added to the other entry (if a worker is in both, your hours apply), notes one below the other — check, then Save. Discard mine: the other entry is opened.',
    },
  'Kaydedilmedi — hiçbir şey yazılmadı. Seçin:': {
    de: 'Nicht gespeichert — nichts wurde geschrieben. Bitte wählen:',
    en: 'Not saved — nothing was written. Choose:',
  },
  'Birleştir': { de: 'Zusammenführen', en: 'Merge' },
  'Benimkini at': { de: 'Meine verwerfen', en: 'Discard mine' },
  'Benimkini üzerine yaz': { de: 'Mit meiner überschreiben', en: 'Overwrite with mine' },
  'Birleştirildi — kontrol edin, sonra Kaydet': {
    de: 'Zusammengeführt — prüfen Sie, dann Speichern',
    en: 'Merged — check, then Save',
  },
  'Sizin girdikleriniz atılsın mı?': { de: 'Ihre Eingaben verwerfen?', en: 'Discard your entries?' },
  '{by} kaydı yüklenir; sizin girdiğiniz kişi, saat ve yüzdeler gider.': {
    de: 'Die Erfassung von {by} wird geladen; Ihre eingegebenen Mitarbeiter, Stunden und Prozente gehen verloren.',
    en: 'The entry by {by} is loaded; the workers, hours and percentages you entered are lost.',
  },
  // Server's replies after saving manual hours
  'ERP kaydı eklendi.': { de: 'ERP-Eintrag hinzugefügt.', en: 'ERP entry added.' },
  'ERP kaydı güncellendi.': { de: 'ERP-Eintrag aktualisiert.', en: 'ERP entry updated.' },
  'Bu hafta için kayıt vardı — güncellendi.': {
    de: 'Für diese Woche gab es bereits einen Eintrag — aktualisiert.',
    en: 'An entry already existed for this week — updated.',
  },
  'Bu tarih için kayıt vardı — güncellendi.': {
    de: 'Für dieses Datum gab es bereits einen Eintrag — aktualisiert.',
    en: 'An entry already existed for this date — updated.',
  },
  // Fallback messages
  'Kişi seçin.': { de: 'Person auswählen.', en: 'Select a person.' },
  // Hour units
  'saat': { de: 'Stunden', en: 'hours' },
  'sa': { de: 'h', en: 'h' },
  // Buttons and short words
  'Parça sayfası': { de: 'Teil öffnen', en: 'Open part' },
  'Hepsi': { de: 'Alle', en: 'All' },
  // Areas, stages and counts
  'Kayıtlı: {value}': { de: 'Gespeichert ist {value}', en: 'Stored: {value}' },
  'Henüz iş eklenmedi.': { de: 'Noch keine Arbeit erfasst.', en: 'No work added yet.' },
  'Günlük kaydı aç': { de: 'Tageserfassung öffnen', en: 'Open daily log' },
  'Hatırlatma belki kuruldu bile. Bir tane daha kurulsun mu?': {
    de: 'Die Erinnerung gibt es vielleicht schon. Noch eine anlegen?',
    en: 'The reminder may be there already. Add another one?',
  },
  // The server refuses a change
  'Bu gün henüz gelmedi.': { de: 'Dieser Tag kommt noch.', en: 'This day is still to come.' },
  'Bu gün onaylandı, değiştirilemez.': {
    de: 'Dieser Tag ist freigegeben und kann nicht mehr geändert werden.',
    en: 'This day is approved and can no longer be changed.',
  },
  'Bu gün onaylı. Neden değiştirdiğinizi yazın.': {
    de: 'Dieser Tag ist freigegeben. Geben Sie einen Grund für die Änderung an.',
    en: 'This day is approved. Give a reason for the change.',
  },
  'Ek iş talebine bundan çok saat yazılmış.': {
    de: 'Auf Nachträge sind schon mehr Stunden gebucht.',
    en: 'More hours than that are already booked on change orders.',
  },
  'Saat ya da tarih eksik.': { de: 'Stunden oder Datum fehlen.', en: 'Hours or date are missing.' },
  'Saatleri tek tek de yazabilirsiniz: telefonda saklanır, bağlantı gelince gönderilir.': {
    de: 'Sie können die Stunden auch einzeln eintragen: Das Telefon behält sie und sendet sie, sobald es Verbindung hat.',
    en: 'You can also enter the hours one by one: the phone keeps them and sends them once it has a connection.',
  },
};
