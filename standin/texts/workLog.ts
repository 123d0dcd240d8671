import type { Texts } from './serverTexts';

/** The log of what was entered. */
export const workLog: Texts = {
  'hg.wl_from': ['Başlangıç', 'Von', 'From'],
  'hg.wl_to': ['Bitiş', 'Bis', 'To'],
  'hg.wl_by': ['Giren', 'Eingetragen von', 'Entered by'],
  'hg.wl_step': ['Adım', 'Arbeitsschritt', 'Step'],
  'hg.wl_all_people': ['Herkes', 'Alle Personen', 'Everyone'],
  'hg.wl_all_steps': ['Tüm adımlar', 'Alle Arbeitsschritte', 'All steps'],
  'hg.wl_all_areas': ['Tüm alanlar', 'Alle Bereiche', 'All areas'],
  'hg.wl_count': ['Kayıt: {n}', 'Einträge: {n}', 'Entries: {n}'],
  'hg.wl_count.one': ['1 kayıt', '1 Eintrag', '1 entry'],
  'hg.wl_prev': ['Yeniler', 'Neuere', 'Newer'],
  'hg.wl_next': ['Eskiler', 'Ältere', 'Older'],
  'hg.wl_old': ['Önce', 'Vorher', 'Before'],
  'hg.wl_new': ['Sonra', 'Nachher', 'After'],
  'hg.wl_at': ['Girildi', 'Eingetragen', 'Entered'],
  'hg.wl_day_v': ['Çalışma günü: {d}', 'Für den {d}', 'For {d}'],
  'hg.wl_kg': ['Ağırlık', 'Gewicht', 'Weight'],
  'hg.wl_nocount': ['sayılmaz', 'zählt nicht', 'not counted'],
  'hg.wl_nocount_t': [
    'Excel’den aktarıldı; o gün yapılmış iş değildir.',
    'Aus Excel übernommen, also keine Leistung dieses Tages.',
    'Imported from Excel, so not work of that day.',
  ],
  'hg.wl_nocount_s': [
    'Parça tek başına sayılmıyor.',
    'Das Teil zählt nicht für sich allein.',
    'The part isn’t counted by itself.',
  ],
  'hg.wl_gone': ['Silinmiş parça', 'Gelöschtes Teil', 'Deleted part'],
  'hg.wl_empty': ['Henüz kayıt yok.', 'Noch keine Einträge.', 'No entries yet.'],
};
