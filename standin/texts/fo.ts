import type { Texts } from './serverTexts';

/** The photo browser. */
export const fo: Texts = {
  'fo.title': ['Fotoğraflar', 'Fotos', 'Photos'],
  'fo.photo': ['Fotoğraf', 'Foto', 'Photo'],
  'fo.n_photo1': ['1 fotoğraf', '1 Foto', '1 photo'],
  'fo.n_photos': ['{n} fotoğraf', '{n} Fotos', '{n} photos'],
  'fo.n_photos.one': ['1 fotoğraf', '1 Foto', '1 photo'],
  'fo.no_photos': ['Henüz fotoğraf yok', 'Noch keine Fotos', 'No photos yet'],
  'fo.last': ['son: {d}', 'zuletzt {d}', 'latest {d}'],
  'fo.err_load': [
    'Fotoğraflar yüklenemedi.',
    'Die Fotos konnten nicht geladen werden.',
    'The photos could not be loaded.',
  ],
  'fo.no_src': [
    'Bu projede fotoğraf tutan bir modül açık değil.',
    'In diesem Projekt ist kein Modul aktiv, das Fotos führt.',
    'No module that keeps photos is active in this project.',
  ],
  'fo.more': ['Daha fazla göster ({n})', 'Weitere anzeigen ({n})', 'Show more ({n})'],
  'fo.today': ['Bugün', 'Heute', 'Today'],
  'fo.yesterday': ['Dün', 'Gestern', 'Yesterday'],

  // The projects.
  'fo.search_p': ['Proje no ya da adı', 'Projektnummer oder Name', 'Project number or name'],
  'fo.f_active': ['Aktif projeler', 'Laufende Projekte', 'Active projects'],
  'fo.f_done': ['Tamamlanan projeler', 'Abgeschlossene Projekte', 'Completed projects'],
  'fo.no_match': ['Aramaya uyan proje yok.', 'Kein Projekt passt zur Suche.', 'No project matches the search.'],
  'fo.no_projects': ['Görebileceğiniz proje yok.', 'Keine Projekte für Sie freigegeben.', 'No projects open to you.'],

  // The tabs.
  'fo.t_site': ['Şantiye', 'Baustelle', 'Site'],
  'fo.t_shop': ['Atölye', 'Werkstatt', 'Shop'],
  'fo.t_parts': ['Parçalar', 'Teile', 'Parts'],
  'fo.t_insp': ['Denetim ve NCR', 'Prüfungen und NCR', 'Inspections and NCRs'],
  'fo.t_other': ['Diğer', 'Sonstige', 'Other'],
  'fo.h_site': [
    'Şantiyede çekilen bütün fotoğraflar, en yenisi üstte.',
    'Alle Fotos von der Baustelle, die neuesten zuerst.',
    'All photos taken on site, the latest first.',
  ],
  'fo.h_shop': [
    'Atölyede çekilen bütün fotoğraflar, en yenisi üstte.',
    'Alle Fotos aus der Werkstatt, die neuesten zuerst.',
    'All photos taken in the shop, the latest first.',
  ],
  'fo.h_parts': [
    'Montaj gruplarına ve parçalara göre.',
    'Nach Baugruppen und Einzelteilen.',
    'By assembly and single part.',
  ],
  'fo.h_insp': [
    'Bir denetime ya da NCR kaydına ait fotoğraflar.',
    'Fotos, die zu einer Prüfung oder einer NCR gehören.',
    'Photos that belong to an inspection or an NCR.',
  ],
  'fo.h_other': [
    'Sohbetten gelenler ve alanı belli olmayanlar.',
    'Aus dem Chat, und Fotos ohne Bereich.',
    'From the chat, and photos without an area.',
  ],
  'fo.empty_site': [
    'Şantiyeden henüz fotoğraf yok.',
    'Noch keine Fotos von der Baustelle.',
    'No photos from the site yet.',
  ],
  'fo.empty_shop': [
    'Atölyeden henüz fotoğraf yok.',
    'Noch keine Fotos aus der Werkstatt.',
    'No photos from the shop yet.',
  ],
  'fo.empty_parts': ['Parçalara ait fotoğraf yok.', 'Noch keine Fotos zu Teilen.', 'No photos of parts yet.'],
  'fo.empty_insp': [
    'Denetim ya da NCR fotoğrafı yok.',
    'Noch keine Fotos zu Prüfungen oder NCR.',
    'No photos of inspections or NCRs yet.',
  ],
  'fo.empty_other': ['Başka fotoğraf yok.', 'Keine weiteren Fotos.', 'No other photos.'],

  // Parts, inspections, NCRs.
  'fo.search_part': ['Parça no ya da adı', 'Teilenummer oder Name', 'Part no. or name'],
  'fo.no_match_part': ['Aramaya uyan parça yok.', 'Kein Teil passt zur Suche.', 'No part matches the search.'],
  'fo.unknown_part': ['Silinmiş parça', 'Gelöschtes Teil', 'Deleted part'],
  'fo.all_parts': ['Tüm parçalar', 'Alle Teile', 'All parts'],
  'fo.open_part': ['Parçayı aç', 'Teil öffnen', 'Open part'],
  'fo.search_insp': ['Denetim ya da NCR ara', 'Prüfung oder NCR suchen', 'Search inspections and NCRs'],
  'fo.no_match_insp': [
    'Aramaya uyan denetim ya da NCR yok.',
    'Keine Prüfung und keine NCR passt zur Suche.',
    'No inspection or NCR matches the search.',
  ],
  'fo.s_insp': ['Denetimler', 'Prüfungen', 'Inspections'],
  'fo.s_ncr': ['NCR kayıtları', 'NCR', 'NCRs'],
  'fo.all_insp': ['Tüm denetimler ve NCR kayıtları', 'Alle Prüfungen und NCR', 'All inspections and NCRs'],
  'fo.open_insp': ['Denetimi aç', 'Prüfung öffnen', 'Open inspection'],
  'fo.open_ncr': ['NCR kaydını aç', 'NCR öffnen', 'Open NCR'],
  'fo.ist.open': ['Açık', 'Offen', 'Open'],
  'fo.ist.passed': ['Geçti', 'Bestanden', 'Passed'],
  'fo.ist.failed': ['Kaldı', 'Nicht bestanden', 'Failed'],
  'fo.ist.cancelled': ['İptal', 'Storniert', 'Cancelled'],
  'fo.ist.na': ['Uygulanmaz', 'Entfällt', 'Not applicable'],
  'fo.s_chat': ['Sohbet', 'Chat', 'Chat'],
  'fo.s_noarea': ['Alanı belli olmayanlar', 'Ohne Bereich', 'Without an area'],
  'fo.s_noarea_h': [
    'Parça sayfasından eklendi; atölye mi şantiye mi seçilmedi.',
    'Auf der Seite des Teils hinzugefügt, ohne Werkstatt oder Baustelle zu wählen.',
    'Added on a part page without choosing shop or site.',
  ],

  // What a photo shows.
  'fo.s.field_defect': ['Eksik / kusur bildirimi', 'Mangelmeldung', 'Defect report'],
  'fo.s.field_note': ['Saha notu', 'Notiz von der Baustelle', 'Site note'],
  'fo.s.chat': ['Sohbet', 'Chat', 'Chat'],
  'fo.s.part': ['Parça fotoğrafı', 'Foto des Teils', 'Part photo'],
  'fo.s.part_ok': ['Parça kontrolü: uygun', 'Teil geprüft: in Ordnung', 'Part check: OK'],
  'fo.s.part_nok': ['Parça kontrolü: uygun değil', 'Teil geprüft: nicht in Ordnung', 'Part check: not OK'],
  'fo.s.insp': ['Denetim {no}', 'Prüfung {no}', 'Inspection {no}'],
  'fo.s.ncr_fix': ['{c}: düzeltme', '{c}: Nacharbeit', '{c}: correction'],
  'fo.s.aw': ['Atölye kontrolü', 'Werkstattprüfung', 'Shop check'],
  'fo.s.diary': ['Şantiye günlüğü', 'Bautagebuch', 'Site diary'],
  'fo.s.ship_note': ['Sevk irsaliyesi', 'Lieferschein', 'Delivery note'],
  'fo.s.ship_receipt': ['Teslim alma', 'Wareneingang', 'Goods received'],
  'fo.s.dem': ['Demontaj', 'Demontage', 'Dismantling'],
  'fo.st.ok': ['Uygun', 'In Ordnung', 'OK'],
  'fo.st.nok': ['Uygun değil', 'Nicht in Ordnung', 'Not OK'],
  'fo.st.open': ['Açık', 'Offen', 'Open'],
  'fo.st.done': ['Giderildi', 'Erledigt', 'Done'],

  // The viewer.
  'fo.close': ['Kapat', 'Schließen', 'Close'],
  'fo.prev': ['Önceki', 'Zurück', 'Previous'],
  'fo.next': ['Sonraki', 'Weiter', 'Next'],
  'fo.go': ['{s} sayfasına git', '{s} öffnen', 'Open {s}'],
};

/** The titles of the workshop's checks. */
export const ofPhotos: Texts = {
  'hg.ck_t.shape': ['Şekil ve montaj kontrolü', 'Form- und Zusammenbaukontrolle', 'Shape and fit-up check'],
  'hg.ck_t.measure': ['Ölçü kontrolü', 'Maßkontrolle', 'Dimensional check'],
  'hg.ck_t.weld': ['Kaynak kontrolü', 'Schweißnahtprüfung', 'Weld inspection'],
  'hg.ck_t.paint': ['Boya kontrolü', 'Beschichtungsprüfung', 'Coating inspection'],
  'hg.ck_t.kk': ['Son kalite kontrolü', 'Endkontrolle', 'Final quality check'],
};
