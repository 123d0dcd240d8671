import type { Texts } from './serverTexts';

/** The report of a check of one piece. */
export const checkReport: Texts = {
  'hg.ck_s.shape': ['Biçim', 'Form', 'Shape'],
  'hg.ck_s.measure': ['Ölçü', 'Maße', 'Dimensions'],
  'hg.ck_s.weld': ['Kaynak', 'Naht', 'Weld'],
  'hg.ck_s.paint': ['Boya', 'Beschichtung', 'Coating'],
  'hg.ck_s.kk': ['Son kontrol', 'Endkontrolle', 'Final check'],

  'hg.res.ok': ['Uygun', 'In Ordnung', 'OK'],
  'hg.res.ret': ['Ret', 'Beanstandet', 'Rejected'],
  'hg.res.na': ['Yok', 'Entfällt', 'N/A'],
  'hg.res.ndt': ['NDT bekliyor', 'ZfP ausstehend', 'Awaiting NDT'],
  'hg.res.none': ['Eksik', 'Unvollständig', 'Incomplete'],
  'hg.res.due': ['Bekliyor', 'Fällig', 'Due'],
  'hg.r_wait': ['Bekliyor', 'Ausstehend', 'Waiting'],
  'hg.r_enter': ['gir', 'eintragen', 'enter'],

  'hg.r_kind_short': ['Kısa kontrol', 'Kurze Prüfung', 'Short check'],
  'hg.r_kind_smp': ['Numune, tam kontrol: {c}', 'Stichprobe, volle Prüfung: {c}', 'Sample, full check: {c}'],
  'hg.r_kind_full': ['Tam kontrol', 'Volle Prüfung', 'Full check'],
  'hg.r_ro_locked': [
    'Parça atölyeden çıktı, rapor kapandı.',
    'Das Teil hat die Werkstatt verlassen, der Bericht ist geschlossen.',
    'The part has left the shop, the report is closed.',
  ],
  'hg.r_ro_owner': ['Yalnız {n} değiştirebilir.', 'Nur {n} kann ihn ändern.', 'Only {n} can change it.'],
  'hg.r_ro_quality': [
    'Bu kontrolü yalnız kalite girer.',
    'Diese Prüfung trägt nur die Qualitätsprüfung ein.',
    'Only quality staff enter this check.',
  ],
  'hg.r_meta': ['Aşama {s} · {p} · {pos}', 'Abschnitt {s} · {p} · {pos}', 'Stage {s} · {p} · {pos}'],
  'hg.r_all': ['Hepsi', 'Alle Punkte', 'All items'],
  'hg.r_all_ok': ['Hepsi uygun', 'Alles in Ordnung', 'All OK'],
  'hg.r_all_ok_s': [
    'Yalnız her birine baktıysanız.',
    'Nur, wenn Sie alles angesehen haben.',
    'Only if you looked at every one.',
  ],
  'hg.r_items': ['Kontrol edilen', 'Geprüft', 'Checked'],
  'hg.r_item_res': ['Sonuç', 'Ergebnis', 'Result'],
  'hg.r_result': ['Sonuç', 'Ergebnis', 'Result'],
  'hg.r_ret_ncr': ['Kaydedince NCR açılır.', 'Beim Speichern entsteht eine NCR.', 'Saving opens an NCR.'],
  'hg.r_by': ['Kontrol eden', 'Geprüft von', 'Checked by'],
  'hg.r_date': ['Kontrol günü', 'Prüfdatum', 'Date of the check'],
  'hg.r_confirm': ['Parçaya kendim baktım.', 'Ich habe das Teil selbst geprüft.', 'I checked the part myself.'],
  'hg.r_photo': ['Galeriden seç', 'Aus der Galerie', 'From the gallery'],
  'hg.r_no_photo': ['Fotoğraf yok.', 'Keine Fotos.', 'No photos.'],
  'hg.r_save_next': ['Kaydet, sonraki', 'Speichern und weiter', 'Save and next'],
  'hg.r_saved': ['Rapor kaydedildi: {r}', 'Bericht gespeichert: {r}', 'Report saved: {r}'],
  'hg.r_ncr_opened': ['{no} açıldı', '{no} angelegt', '{no} opened'],

  // Non-destructive testing of welds.
  'hg.r_ndt': ['Tahribatsız muayene (NDT)', 'Zerstörungsfreie Prüfung (ZfP)', 'Non-destructive testing (NDT)'],
  'hg.r_ndt_yok': ['Gerekmiyor', 'Nicht nötig', 'Not needed'],
  'hg.r_ndt_var': ['Gerekiyor', 'Nötig', 'Needed'],
  'hg.r_ndt_add': ['Yöntem ekle', 'Verfahren hinzufügen', 'Add a method'],

  // Thickness of coats.
  'hg.r_dft': ['Film kalınlığı (µm)', 'Schichtdicke (µm)', 'Film thickness (µm)'],
  'hg.r_dft_add': ['Kat ekle', 'Schicht hinzufügen', 'Add a coat'],
  'hg.r_dft_coat': ['Kat', 'Schicht', 'Coat'],
  'hg.r_dft_t': ['Hedef', 'Soll', 'Target'],
  'hg.r_dft_n': ['Ölçüm sayısı', 'Messungen', 'Readings'],
  'hg.r_dft_mn': ['En az', 'Kleinster Wert', 'Lowest'],
  'hg.r_dft_mx': ['En çok', 'Größter Wert', 'Highest'],
  'hg.r_dft_av': ['Ortalama', 'Mittelwert', 'Mean'],
  'hg.r_dft_st': ['Sonuç', 'Ergebnis', 'Result'],
  'hg.r_dft_low': [
    'En az değer hedefin %80’inin altında.',
    'Der kleinste Wert liegt unter 80 % des Solls.',
    'The lowest reading is below 80% of the target.',
  ],
};

/** What is asked. */
export const checkItems: Texts = {
  'hg.ck.shape.0': [
    'Parça, çizimin son revizyonuna uyuyor',
    'Teil entspricht dem letzten Stand der Zeichnung',
    'Part matches the latest drawing',
  ],
  'hg.ck.shape.1': [
    'Bütün levhalar yerinde ve doğru yönde',
    'Alle Bleche vorhanden und richtig herum',
    'All plates there and the right way round',
  ],
  'hg.ck.shape.2': [
    'Delik sayısı ve çapları doğru',
    'Anzahl und Durchmesser der Bohrungen',
    'Number and diameter of holes',
  ],
  'hg.ck.shape.3': ['Kenarlar çapaksız, hasar yok', 'Kanten entgratet, keine Schäden', 'Edges deburred, no damage'],
  'hg.ck.shape.4': ['Parça numarası okunuyor', 'Teilenummer lesbar', 'Part number legible'],

  'hg.ck.measure.0': ['Toplam boy', 'Gesamtlänge', 'Overall length'],
  'hg.ck.measure.1': [
    'Bağlantıların yeri ve delik aralıkları',
    'Lage der Anschlüsse und Lochbilder',
    'Position of connections and hole patterns',
  ],
  'hg.ck.measure.2': ['Doğrusallık ve burulma', 'Geradheit und Verdrehung', 'Straightness and twist'],
  'hg.ck.measure.3': ['Alın levhaları dik', 'Stirnplatten rechtwinklig', 'End plates square'],

  'hg.ckg.weld.before': ['Kaynaktan önce', 'Vor dem Schweißen', 'Before welding'],
  'hg.ckg.weld.seam': ['Dikişler', 'Nähte', 'Seams'],
  'hg.ck.weld.0': [
    'Kaynakçının belgesi bu kaynağa uygun',
    'Schweißer für diese Naht zugelassen',
    'Welder qualified for this weld',
  ],
  'hg.ck.weld.1': ['Kaynak ağzı temiz ve ölçüsünde', 'Fuge sauber und maßhaltig', 'Joint clean and to size'],
  'hg.ck.weld.2': ['Dikiş kalınlığı çizimdeki gibi', 'Nahtdicke wie gezeichnet', 'Throat thickness as drawn'],
  'hg.ck.weld.3': [
    'Çatlak, gözenek, yanma oluğu yok',
    'Keine Risse, Poren, Einbrandkerben',
    'No cracks, pores or undercut',
  ],
  'hg.ck.weld.4': ['Dikiş uçları kapalı', 'Nahtenden geschlossen', 'Ends of seams closed'],
  'hg.ck.weld.5': [
    'Çapak ve sıçrantı temizlendi',
    'Spritzer entfernt, Nähte verschliffen',
    'Spatter removed, seams ground',
  ],

  'hg.ckg.paint.steel': ['Boyadan önce', 'Vor dem Beschichten', 'Before painting'],
  'hg.ckg.paint.coat': ['Kaplama', 'Beschichtung', 'Coating'],
  'hg.ck.paint.0': ['Yüzey Sa 2½ derecesinde kumlandı', 'Oberfläche gestrahlt, Sa 2½', 'Surface blasted to Sa 2½'],
  'hg.ck.paint.1': ['Keskin kenarlar yuvarlatıldı', 'Kanten gebrochen', 'Edges rounded'],
  'hg.ck.paint.2': ['Renk siparişteki gibi', 'Farbton wie bestellt', 'Colour as ordered'],
  'hg.ck.paint.3': [
    'Akma, kabarcık, boş yer yok',
    'Keine Läufer, Blasen, Fehlstellen',
    'No runs, blisters or bare spots',
  ],
  'hg.ck.paint.4': ['Bağlantı yüzeyleri boyasız', 'Kontaktflächen frei', 'Contact surfaces left bare'],

  'hg.ck.kk.0': ['Önceki kontroller uygun', 'Alle früheren Prüfungen in Ordnung', 'All earlier checks OK'],
  'hg.ck.kk.1': [
    'Numara boyadan sonra da okunuyor',
    'Nummer nach dem Beschichten lesbar',
    'Number legible after painting',
  ],
  'hg.ck.kk.2': ['Yüklemeye hazır', 'Bereit zum Verladen', 'Ready for loading'],
};
