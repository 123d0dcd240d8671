import type { Texts } from './serverTexts';

/** The forms that pages of work have in common. */
export const workForms: Texts = {
  // The work sheet on paper.
  'hg.sheet_btn': ['İş kâğıdı', 'Arbeitszettel', 'Work sheet'],
  'hg.sheet_t': ['İş kâğıdı yazdır', 'Arbeitszettel drucken', 'Print a work sheet'],
  'hg.sheet_h': [
    'Açık adımlar kâğıda basılır; ekip elle işaretler.',
    'Die offenen Schritte auf Papier, zum Abhaken von Hand.',
    'The open steps on paper, to tick off by hand.',
  ],
  'hg.sheet_lang': ['Kâğıdın dili', 'Sprache des Zettels', 'Language of the sheet'],
  'hg.sheet_steps': ['Adımlar', 'Arbeitsschritte', 'Steps'],
  'hg.sheet_both': ['Atölye ve şantiye', 'Werkstatt und Baustelle', 'Shop and site'],
  'hg.sheet_shop': ['Atölye', 'Werkstatt', 'Shop'],
  'hg.sheet_site': ['Şantiye', 'Baustelle', 'Site'],
  'hg.sheet_done': ['Bitmiş parçaları da bas', 'Auch fertige Teile', 'Finished parts too'],
  'hg.sheet_pct': ['Yüzdeleri yaz', 'Mit Prozentwerten', 'With percentages'],
  'hg.sheet_go': ['Yazdır', 'Drucken', 'Print'],
  'hg.sheet_none': [
    'Bu seçimde açık adım yok.',
    'In dieser Auswahl ist nichts mehr offen.',
    'Nothing is open in this selection.',
  ],

  // A non-conformance.
  'hg.ncr_report': ['NCR bildir', 'NCR melden', 'Report an NCR'],
  'hg.ncr_open': ['NCR aç', 'NCR anlegen', 'Open the NCR'],
  'hg.ncr_done': ['{no} açıldı.', '{no} ist angelegt.', '{no} is open.'],
  'hg.ncr_pos': ['Hangi adet', 'Welches Stück', 'Which piece'],
  'hg.ncr_where': ['Nerede görüldü', 'Wo gefunden', 'Where found'],
  'hg.ncr_at_shop': ['Atölyede', 'In der Werkstatt', 'In the shop'],
  'hg.ncr_at_site': ['Şantiyede', 'Auf der Baustelle', 'On site'],
  'hg.ncr_at_client': ['Müşteride', 'Beim Kunden', 'At the client’s'],
  'hg.ncr_work': ['Hangi iş', 'Welche Arbeit', 'Which work'],
  'hg.ncr_w_shape': ['Biçim', 'Form', 'Shape'],
  'hg.ncr_w_measure': ['Ölçü', 'Maße', 'Dimensions'],
  'hg.ncr_w_weld': ['Kaynak', 'Schweißen', 'Welding'],
  'hg.ncr_w_paint': ['Boya', 'Beschichtung', 'Painting'],
  'hg.ncr_w_mont': ['Çatım', 'Zusammenbau', 'Fit-up'],
  'hg.ncr_w_kk': ['Son kontrol', 'Endkontrolle', 'Final check'],
  'hg.ncr_w_other': ['Diğer', 'Sonstiges', 'Other'],
  'hg.ncr_text': ['Ne uygun değil?', 'Was stimmt nicht?', 'What is wrong?'],
  'hg.ncr_text_ph': [
    'Ör. delik 8 mm kaymış, 3. sac',
    'z. B. Bohrung 8 mm versetzt, Blech 3',
    'e.g. hole 8 mm off, plate 3',
  ],
  'hg.ncr_linked': ['Bu iş hakkında bilinen', 'Was dazu bekannt ist', 'What is known of this work'],
  'hg.ncr_doer': ['Yapan', 'Ausgeführt von', 'Done by'],
  'hg.ncr_doer_none': ['henüz seçilmedi', 'noch nicht eingetragen', 'not entered yet'],
  'hg.ncr_qc': ['Kontrol eden', 'Geprüft von', 'Checked by'],
  'hg.ncr_qc_none': ['Kontrol raporu yok.', 'Noch kein Prüfbericht.', 'No check report yet.'],
  'hg.ncr_had_ok': ['Kontrolde uygun bulunmuştu.', 'Die Prüfung war in Ordnung.', 'It had passed its check.'],

  // What each part counts.
  'hg.pay_hint': [
    'Her parçanın projedeki payı, yüzde olarak. Toplam 100 olmalı.',
    'Der Anteil jedes Teils am Projekt in Prozent. Zusammen müssen es 100 sein.',
    'What each part counts in the project, in per cent. Together they must make 100.',
  ],
  'hg.pay_sum': ['Toplam: {p}', 'Summe: {p}', 'Total: {p}'],
};
