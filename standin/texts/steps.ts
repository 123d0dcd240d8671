import type { Texts } from './serverTexts';

/** The editor of a project's work steps. */
export const steps: Texts = {
  'steps.only_steel': [
    'İş adımları yalnız çelik projelerinde vardır.',
    'Arbeitsschritte gibt es nur in Stahlbauprojekten.',
    'Only steel projects have work steps.',
  ],
  'steps.scope': ['Proje kapsamı', 'Projektumfang', 'Project scope'],
  'steps.sc.full': ['Tümü', 'Komplett', 'Full'],
  'steps.sc.shop': ['Atölye', 'Werkstatt', 'Shop'],
  'steps.sc.site': ['Şantiye', 'Baustelle', 'Site'],
  'steps.sc.repair': ['Onarım', 'Sanierung', 'Repair'],
  'steps.sch.full': [
    'Atölyede imalat, kaplama ve şantiyede montaj.',
    'Fertigung in der Werkstatt, Beschichtung und Montage auf der Baustelle.',
    'Fabrication in the shop, coating and erection on site.',
  ],
  'steps.sch.shop': [
    'Yalnız imalat ve kaplama; montajı başkası yapar.',
    'Nur Fertigung und Beschichtung; die Montage übernehmen andere.',
    'Fabrication and coating only; others do the erection.',
  ],
  'steps.sch.site': [
    'Yalnız montaj; parçalar hazır gelir.',
    'Nur Montage; die Teile kommen fertig an.',
    'Erection only; the parts arrive finished.',
  ],
  'steps.sch.repair': [
    'Mevcut yapıda onarım ve kaplama.',
    'Instandsetzung und Beschichtung am Bestand.',
    'Repair and coating of an existing structure.',
  ],
  'steps.no_purchase': [
    'Satın alma adımları bu listede yer almaz.',
    'Die Einkaufsschritte stehen nicht in dieser Liste.',
    'Purchasing steps are not in this list.',
  ],
  'steps.kg': ['Parçaları ağırlığına göre say', 'Teile nach Gewicht zählen', 'Count parts by weight'],
  'steps.kg_hint': [
    'Ağır parça ilerlemede daha çok sayılır.',
    'Schwere Teile zählen im Fortschritt mehr.',
    'Heavy parts count more in the progress.',
  ],
  'steps.readonly': [
    'İş adımlarını yalnız proje müdürü değiştirir.',
    'Arbeitsschritte ändert nur der Projektleiter.',
    'Only the project manager changes work steps.',
  ],
  'steps.ph.imalat': ['İmalat', 'Fertigung', 'Fabrication'],
  'steps.ph.kaplama': ['Kaplama', 'Beschichtung', 'Coating'],
  'steps.ph.saha': ['Montaj', 'Montage', 'Erection'],
  'steps.ph_area.shop': ['Atölye', 'Werkstatt', 'Shop'],
  'steps.ph_area.site': ['Şantiye', 'Baustelle', 'Site'],
  'steps.col_w': ['Pay %', 'Anteil %', 'Share %'],
  'steps.col_on': ['Aktif', 'Aktiv', 'Active'],
  'steps.used': ['{n} kayıt', 'Einträge: {n}', 'Entries: {n}'],
  'steps.add': ['Adım ekle', 'Schritt hinzufügen', 'Add step'],
  'steps.add_sub': ['Alt adım ekle', 'Unterschritt hinzufügen', 'Add sub-step'],
  'steps.new_name': ['Yeni adım', 'Neuer Schritt', 'New step'],
  'steps.del': ['Adımı sil', 'Schritt löschen', 'Delete step'],
  'steps.del_used': [
    'Bu adımda {n} kayıt var: silinmedi, pasif yapıldı.',
    'Zum Schritt gibt es Einträge ({n}): nicht gelöscht, sondern deaktiviert.',
    'The step has entries ({n}): made inactive instead of deleted.',
  ],
  'steps.sub_total': ['Alt adımlar: %{w}', 'Unterschritte: {w} %', 'Sub-steps: {w}%'],
  'steps.total': ['Toplam: %{w}', 'Summe: {w} %', 'Total: {w}%'],
  'steps.total_hint': ['100 olmalı', 'sollte 100 ergeben', 'should add up to 100'],
  'steps.unsaved': ['Kaydedilmemiş değişiklik var', 'Nicht gespeicherte Änderungen', 'Unsaved changes'],
  'steps.discard': ['Vazgeç', 'Verwerfen', 'Discard'],
  'steps.confirm_tpl': [
    'Kapsam dışında kalan adımlarda {n} kayıt var. Adımlar pasif yapılır, kayıtlar silinmez. Devam edilsin mi?',
    'Schritte außerhalb des Umfangs haben schon Einträge ({n}). Die Schritte werden deaktiviert, die Einträge bleiben. Fortfahren?',
    'Steps outside the scope already have entries ({n}). The steps are made inactive, the entries stay. Continue?',
  ],
  'steps.saved': ['İş adımları kaydedildi.', 'Arbeitsschritte gespeichert.', 'Work steps saved.'],
};
