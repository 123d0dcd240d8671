import type { Dictionary } from '../format';

export const daily: Dictionary = {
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
