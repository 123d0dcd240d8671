import type { Texts } from './serverTexts';

/** The part types of a project, with their planned speeds; and what its scope needs too. */
export const kurTypes: Texts = {
  'kur.add': ['Ekle', 'Hinzufügen', 'Add'],
  'kur.ok': ['Tamam', 'Übernehmen', 'OK'],
  'kur.hr': ['sa', 'h', 'h'],
  'kur.inactive': ['Pasif', 'Inaktiv', 'Inactive'],
  'kur.lang_t': ['Adlar', 'Namen', 'Names'],
  'kur.lang_h': [
    'Herkes adı kendi dilinde görür. Eksik olanın yerine Türkçesi geçer.',
    'Jeder sieht den Namen in seiner Sprache. Fehlt einer, steht dort der türkische.',
    'Everybody sees the name in their own language. The Turkish one stands in for a missing one.',
  ],
  'kur.missing_s': ['eksik', 'unvollständig', 'incomplete'],
  'kur.err.type_name': [
    'Her türün Türkçe adı olmalı.',
    'Jede Produktart braucht einen türkischen Namen.',
    'Every product type needs a Turkish name.',
  ],
  'kur.ty.lead': [
    'Hızlar, bir saatte ne kadar iş yapılacağını söyler. Plan saatleri ve ilerleme bunlardan hesaplanır.',
    'Die Leistung sagt, wie viel in einer Stunde zu schaffen ist. Daraus folgen Planstunden und Fortschritt.',
    'The speed says how much gets done in an hour. Planned hours and progress follow from it.',
  ],
  'kur.ty.hint': [
    'Miktar ve ağırlık parça listesinden gelir.',
    'Menge und Gewicht kommen aus der Stückliste.',
    'Quantity and weight come from the parts list.',
  ],
  'kur.ty.name': ['Ad', 'Name', 'Name'],
  'kur.ty.color': ['Renk', 'Farbe', 'Colour'],
  'kur.ty.unit': ['Birim', 'Einheit', 'Unit'],
  'kur.ty.fab': ['Atölyede yapılır', 'Wird in der Werkstatt gefertigt', 'Made in the shop'],
  'kur.ty.fab_n': ['Yalnız şantiyede', 'Nur Baustelle', 'Site only'],
  'kur.ty.std': ['standart', 'Standard', 'standard'],
  'kur.ty.kg': ['Ağırlık', 'Gewicht', 'Weight'],
  'kur.ty.sp_shop': ['Atölye', 'Werkstatt', 'Shop'],
  'kur.ty.sp_site': ['Şantiye', 'Baustelle', 'Site'],
  'kur.ty.sug': ['Öneri: {v}', 'Vorschlag: {v}', 'Suggested: {v}'],
  'kur.ty.plan': ['Plan saat (atölye / şantiye)', 'Planstunden (Werkstatt / Baustelle)', 'Planned hours (shop / site)'],
  'kur.ty.off': ['Pasif yap', 'Deaktivieren', 'Deactivate'],
  'kur.ty.on': ['Aktif yap', 'Aktivieren', 'Activate'],
  'kur.ty.add': ['Tür ekle', 'Art hinzufügen', 'Add a type'],
  'kur.ty.add_ph': ['ör. Merdiven', 'z. B. Merdiven', 'e.g. Merdiven'],
  'kur.ty.add_h': [
    'Hızları eklendikten sonra listede girilir.',
    'Die Leistung tragen Sie danach in der Liste ein.',
    'Enter its speeds in the list afterwards.',
  ],
  'kur.ty.sug_btn': ['Eksik hızları öner', 'Fehlende Leistung vorschlagen', 'Suggest missing speeds'],
  'kur.ty.sug_used': [
    'Önerilen hız sayısı: {n}. Kontrol edip kaydedin.',
    'Vorgeschlagene Werte: {n}. Bitte prüfen und speichern.',
    'Suggested speeds: {n}. Please check and save.',
  ],
  'kur.ty.sug_none': ['Önerilecek hız yok.', 'Es gibt nichts vorzuschlagen.', 'There is nothing to suggest.'],
};
