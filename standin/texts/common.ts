import type { Texts } from './serverTexts';

export const common: Texts = {
  'common.add': ['Ekle', 'Hinzufügen', 'Add'],
  'common.all': ['Hepsi', 'Alle', 'All'],
  'common.cancel': ['Vazgeç', 'Abbrechen', 'Cancel'],
  'common.clear_filters': ['Filtreleri temizle', 'Filter zurücksetzen', 'Clear filters'],
  'common.days_late': ['{n} gün gecikti', '{n} Tg. überfällig', '{n} d overdue'],
  'common.delete': ['Sil', 'Löschen', 'Delete'],
  'common.edit': ['Düzenle', 'Bearbeiten', 'Edit'],
  'common.empty_filter': ['Bu filtreyle kayıt yok.', 'Nichts zu diesem Filter.', 'Nothing matches this filter.'],
  'common.hours': ['sa', 'Std.', 'h'],
  'common.note': ['Not', 'Notiz', 'Note'],
  'common.ok': ['Tamam', 'OK', 'OK'],
  'common.save': ['Kaydet', 'Speichern', 'Save'],
  'common.saved': ['Kaydedildi.', 'Gespeichert.', 'Saved.'],
  'common.shop': ['Atölye', 'Werkstatt', 'Shop'],
  'common.site': ['Şantiye', 'Baustelle', 'Site'],
  'common.take_photo': ['Fotoğraf çek', 'Foto aufnehmen', 'Take a photo'],
  'common.tk_less': ['Daha az', 'Weniger', 'Less'],
  'common.tk_more': ['Daha fazla', 'Mehr', 'More'],
  'common.today': ['Bugün', 'Heute', 'Today'],
};
