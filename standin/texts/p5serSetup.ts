import type { Texts } from './serverTexts';

/** Serial production: the setup of a series, and its products. */
export const p5serSetup: Texts = {
  'p5.ser.code': ['Kod', 'Kürzel', 'Code'],
  'p5.ser.wt_new': ['Yeni iş türü …', 'Neue Arbeitsart …', 'New type of work …'],
  'p5.ser.wt_new_q': [
    'Yeni iş türünün adı nedir?',
    'Wie heißt die neue Arbeitsart?',
    'What is the new type of work called?',
  ],
  'p5.ser.unit_hint': [
    'Stok, üretim ve talepler bu birimle sayılır.',
    'So zählen Bestand, Fertigung und Anforderungen.',
    'Stock, output and requests are counted in it.',
  ],
  'p5.ser.unit_change_warn': [
    'Kaydedince üretim (şimdiye kadar {n}), stok, talepler, fiyatlar ve hedef yeni birime çevrilir: {u}.',
    'Beim Speichern werden Fertigung (bisher {n}), Bestand, Anforderungen, Preise und Soll in {u} umgerechnet.',
    'Saving converts output ({n} so far), stock, requests, prices and target to {u}.',
  ],
  'p5.ser.per_piece_kg': ['Bir parça kaç kg?', 'kg je Stück', 'kg per piece'],
  'p5.ser.per_piece_m': ['Bir parça kaç metre?', 'Meter je Stück', 'Metres per piece'],
  'p5.ser.per_piece_m2': ['Bir parça kaç m²?', 'm² je Stück', 'm² per piece'],
  'p5.ser.per_piece_rulo': ['Bir parça kaç rulo?', 'Rollen je Stück', 'Rolls per piece'],
  'p5.ser.kg_u_f': ['Ağırlık (kg / {u})', 'Gewicht (kg / {u})', 'Weight (kg / {u})'],
  'p5.ser.optional': ['isteğe bağlı', 'optional', 'optional'],
  'p5.ser.prices_mgr': [
    'Fiyatları ve hedef saatleri seriyi yöneten girer.',
    'Preise und Sollstunden trägt die Leitung der Serie ein.',
    'Prices and target hours are entered by whoever manages the series.',
  ],

  'p5.ser.active': ['Açık', 'Läuft', 'Running'],
  'p5.ser.su.info': ['Bilgiler', 'Daten', 'Details'],
  'p5.ser.su.resp': ['Sorumlular', 'Verantwortliche', 'People'],
  'p5.ser.su.products': ['Ürünler', 'Produkte', 'Products'],
  'p5.ser.su.prices': ['Fiyatlar', 'Preise', 'Prices'],
  'p5.ser.su.close': ['Kapatma', 'Abschluss', 'Closing'],
  'p5.ser.su.new_note': [
    'Seri açıldı. Sorumluları, ürünleri ve fiyatları aşağıda girebilirsiniz.',
    'Die Serie ist angelegt. Verantwortliche, Produkte und Preise tragen Sie hier ein.',
    'The series is there. Its people, products and prices are entered here.',
  ],
  'p5.ser.su.readonly': [
    'Seri bilgilerini ve sorumluları yalnız seriyi yöneten değiştirir.',
    'Daten und Verantwortliche ändert nur die Leitung der Serie.',
    'Only whoever manages the series changes its details and people.',
  ],
  'p5.ser.no_number_h': [
    'Bu atölyenin numaraları şöyledir: {c}',
    'So sehen die Nummern dieser Werkstatt aus: {c}',
    'Numbers of this workshop look like {c}',
  ],
  'p5.ser.loc_h': [
    'Atölye sorumluları da buna göre belirlenir.',
    'Danach richtet sich auch die Werkstattleitung.',
    'It also decides who leads the work.',
  ],

  'p5.ser.resp.shop': ['Atölye sorumlusu', 'Werkstattleitung', 'Shop lead'],
  'p5.ser.resp.pm': ['Proje yöneticisi', 'Projektleitung', 'Project manager'],
  'p5.ser.resp.ka': ['Kalite sorumlusu', 'Qualitätssicherung', 'Quality manager'],
  'p5.ser.resp_h.shop': [
    'Üretimi, saatleri ve talepleri girer.',
    'Bucht Fertigung und Stunden, bearbeitet die Anforderungen.',
    'Books output and hours, and handles the requests.',
  ],
  'p5.ser.resp_h.pm': [
    'Seriyi, fiyatları ve sorumluları yönetir.',
    'Leitet die Serie, mit Preisen und Verantwortlichen.',
    'Manages the series, its prices and its people.',
  ],
  'p5.ser.resp_h.ka': [
    'Ürünlerin kalitesinden sorumludur.',
    'Steht für die Qualität der Produkte ein.',
    'Answers for the quality of the products.',
  ],
  'p5.ser.resp_add': ['Kişi ekle', 'Person hinzufügen', 'Add person'],
  'p5.ser.resp_added': ['Kişi eklendi.', 'Hinzugefügt.', 'Added.'],
  'p5.ser.resp_removed': ['Kişi çıkarıldı.', 'Entfernt.', 'Removed.'],
  'p5.ser.resp_remove': ['Çıkar: {n}', '{n} entfernen', 'Remove {n}'],
  'p5.ser.resp_remove_q': [
    '{n} artık bu serinin sorumlusu olmasın mı? ({r})',
    '{n} ist dann nicht mehr verantwortlich ({r}).',
    '{n} will no longer be responsible ({r}).',
  ],
  'p5.ser.resp_none': ['Henüz kimse yok.', 'Noch niemand.', 'Nobody yet.'],
  'p5.ser.resp_manual': ['Elle seçildi ({l}).', 'Von Hand gewählt ({l}).', 'Chosen by hand ({l}).'],
  'p5.ser.resp_auto_on': [
    'Üretim yerine göre otomatik: {l}.',
    'Automatisch nach dem Fertigungsort: {l}.',
    'Automatic, by where it is made: {l}.',
  ],
  'p5.ser.resp_auto_btn': ['Otomatik belirle', 'Automatisch bestimmen', 'Make automatic'],
  'p5.ser.resp_auto_q': [
    'Elle seçilenlerin yerine {l} sorumluları geçer.',
    'Statt der von Hand gewählten gilt dann die Leitung des Fertigungsorts: {l}.',
    'Those chosen by hand give way to the leads of {l}.',
  ],
  'p5.ser.resp_dlg': ['{r}: kişi ekle', '{r}: wer kommt dazu?', '{r}: add a person'],
  'p5.ser.resp_pick': ['Önce bir kişi seçin.', 'Bitte zuerst eine Person wählen.', 'Please choose a person first.'],
  'p5.ser.resp_empty': [
    'Eklenecek başka kimse yok.',
    'Es gibt niemanden mehr, der dazukommen kann.',
    'There is nobody left to add.',
  ],
  'p5.ser.inactive': ['hesabı kapalı', 'Konto gesperrt', 'account closed'],
  'p5.ser.search_ph2': ['Ad, şirket veya görev ara', 'Name, Firma oder Rolle suchen', 'Search name, company or role'],
  'p5.ser.su.log': ['Değişiklikler', 'Änderungen', 'Changes'],
  'p5.ser.su.log_none': ['Henüz değişiklik yok.', 'Noch keine Änderungen.', 'No changes yet.'],

  'p5.ser.su.products_h': [
    'Şantiyelerin stoktan isteyebileceği ürünler.',
    'Diese Produkte können die Baustellen vom Lager anfordern.',
    'Sites can request these products from stock.',
  ],
  'p5.ser.per_piece_c': ['Parça başı', 'Je Stück', 'Per piece'],
  'p5.ser.target_h': ['Hedef', 'Soll', 'Target'],
  'p5.ser.su.open_req': ['Açık talep: {n}', 'Offene Anforderungen: {n}', 'Open requests: {n}'],
  'p5.ser.su.closed_info': [
    'Bu seri kapalı. Yeni talep almaz; kayıtları kalır.',
    'Diese Serie ist geschlossen. Sie nimmt keine Anforderungen mehr an, ihre Daten bleiben.',
    'This series is closed. It takes no more requests, and its records stay.',
  ],
};
