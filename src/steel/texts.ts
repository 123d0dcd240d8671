import { type Lang, lang, type Params, worded } from '@/core/texts';
import type { Entry } from '@/i18n/format';

type Row = [tr: string, de: Entry, en: Entry];

/** Texts of the material, packing and file screens, by key. Those of a kind or a status are read by its name. */
const STEEL: Record<string, Row> = {
  // Bill of materials
  nav_material: ['Malzeme', 'Material', 'Material'],
  mat_parts: ['Parçalar', 'Teile', 'Parts'],
  m_no_items: ['Poz yok.', 'Keine Positionen.', 'No items.'],
  m_import_hint: [
    'Stückliste aktarın veya manuel ekleyin.',
    'Stückliste importieren oder von Hand anlegen.',
    'Import a bill of materials or add items by hand.',
  ],
  imported_readonly: [
    'Bu satır Stückliste içe aktarımından geldi — değiştirilemez',
    'Diese Zeile stammt aus der Stückliste — nicht änderbar',
    'This row comes from the bill of materials — not editable',
  ],
  f_all_lists: ['Tüm listeler', 'Alle Listen', 'All lists'],
  f_all_types2: ['Tüm türler', 'Alle Arten', 'All types'],
  pk_by_assembly: ['Montaj bazında', 'Nach Baugruppe', 'By assembly'],
  pk_by_posno: ['Poz no bazında toplam ihtiyaç', 'Gesamtbedarf nach Pos.-Nr.', 'Total demand by item no.'],
  x_no_asm: ['montajsız', 'ohne Baugruppe', 'no assembly'],
  export_excel: ['Excel', 'Excel', 'Excel'],
  act_unselect: ['Seçimi bırak', 'Auswahl aufheben', 'Clear selection'],
  b_assign_type: ['Tür ata', 'Art zuweisen', 'Assign type'],
  b_assign_asm: ['Montaj ata', 'Baugruppe zuweisen', 'Assign assembly'],
  b_duplicate: ['Çoğalt', 'Duplizieren', 'Duplicate'],
  b_delete_x: ['Sil', 'Löschen', 'Delete'],
  c_pos: ['Poz', 'Pos.', 'Item'],
  c_pos_no: ['Poz No', 'Pos.-Nr.', 'Item no.'],
  c_type: ['Tür', 'Art', 'Type'],
  c_assembly: ['Montaj', 'Baugruppe', 'Assembly'],
  c_in_assemblies: ['Geçtiği montajlar', 'In Baugruppen', 'In assemblies'],
  c_profile: ['Profil', 'Profil', 'Profile'],
  c_material: ['Malzeme', 'Material', 'Material'],
  c_qty: ['Adet', 'Anzahl', 'Qty'],
  c_total_qty: ['TOPLAM ADET', 'GESAMTANZAHL', 'TOTAL QTY'],
  c_length: ['Uzunluk', 'Länge', 'Length'],
  c_len_mm: ['Boy (mm)', 'Länge (mm)', 'Length (mm)'],
  c_area_m2: ['Alan m²', 'Fläche m²', 'Area m²'],
  c_kg_each: ['kg/adet', 'kg/Stück', 'kg/ea'],
  c_kg_total: ['Toplam kg', 'Gesamt kg', 'Total kg'],
  x_total: ['TOPLAM', 'GESAMT', 'TOTAL'],

  // Adding items, one or many
  poz_add: ['+ Satır', '+ Zeile', '+ Row'],
  poz_bulk_paste: ['Toplu Yapıştır', 'Mehrere einfügen', 'Paste many'],
  poz_bulk_paste_title: ['Toplu Poz Yapıştır', 'Positionen einfügen', 'Paste Items'],
  poz_bulk_hint: [
    "Excel'den kopyalayıp aşağıya yapıştırın. Word/PDF'ten boşlukla hizalanmış tablo da çalışır. İlk satır başlıksa otomatik tanınır.",
    'Aus Excel kopieren und unten einfügen. Auch eine mit Leerzeichen ausgerichtete Tabelle aus Word/PDF geht. Eine Kopfzeile wird erkannt.',
    'Copy from Excel and paste below. A table from Word/PDF aligned with blanks works too. A heading in the first row is recognised.',
  ],
  poz_bulk_map: [
    'Her sütunun ne olduğunu doğrulayın. "—" seçili sütunlar aktarılmaz.',
    'Bitte prüfen, was in jeder Spalte steht. Spalten mit „—“ werden nicht übernommen.',
    'Check what each column holds. Columns set to "—" are not imported.',
  ],
  l_assembly: ['Montaj', 'Baugruppe', 'Assembly'],
  l_type: ['Tür', 'Art', 'Type'],
  back: ['Geri', 'Zurück', 'Back'],
  next: ['Devam', 'Weiter', 'Next'],
  imp_apply: ['Aktar', 'Übernehmen', 'Import'],
  cancel: ['İptal', 'Abbrechen', 'Cancel'],
  act_cancel2: ['İptal', 'Abbrechen', 'Cancel'],
  save: ['Kaydet', 'Speichern', 'Save'],

  // Imported parts lists
  stueck_import: ["PDF'ten Stückliste Aktar", 'Stückliste aus PDF importieren', 'Import bill of materials from PDF'],
  stueck_drop_title: [
    "Stückliste PDF'ini buraya sürükleyin",
    'PDF der Stückliste hierher ziehen',
    'Drag the PDF of the bill of materials here',
  ],
  stueck_drop_hint: [
    'veya tıklayıp seçin — birden fazla dosya seçilebilir',
    'oder tippen und auswählen — auch mehrere Dateien',
    'or tap to choose — several files are possible',
  ],
  stueck_existing: ['Projedeki Listeler', 'Listen im Projekt', 'Lists in the Project'],
  x_no_list: [
    'Henüz Stückliste aktarılmamış. Yukarıdaki alandan PDF sürükleyin.',
    'Noch keine Stückliste importiert. PDF in das Feld oben ziehen.',
    'No bill of materials imported yet. Drag a PDF into the area above.',
  ],
  b_see_items: ['Pozları gör', 'Positionen zeigen', 'Show items'],

  // Packing and coating lists
  packlists: ['Sevkiyat ve Kaplama Listeleri', 'Versand- und Beschichtungslisten', 'Shipping and Coating Lists'],
  pk_tag: ['{n} paket', { one: '1 Packstück', other: '{n} Packstücke' }, { one: '1 package', other: '{n} packages' }],
  pk_k_count: ['Paket sayısı', 'Anzahl Packstücke', 'Packages'],
  pk_k_delivered: ['{n} teslim edildi', '{n} geliefert', '{n} delivered'],
  pk_k_packed: ['Paketlenen', 'Verpackt', 'Packed'],
  pk_k_rest: ['Kalan', 'Verbleibend', 'Remaining'],
  pk_k_rest_s: ['henüz paketlenmedi', 'noch nicht verpackt', 'not packed yet'],
  pk_list: ['Paketler', 'Packstücke', 'Packages'],
  f_all: ['Tümü', 'Alle', 'All'],
  o_pl_ship: ['Sahaya sevkiyat', 'Versand zur Baustelle', 'Shipment to site'],
  o_pl_coat: ['Boya / Galvaniz', 'Lackierung / Verzinkung', 'Paint / Galvanising'],
  pk_pick_btn: ['Parça seçerek yükleme listesi', 'Ladeliste aus Teilen erstellen', 'Loading list from parts'],
  b_to_steel_list: ['Çelik listesi', 'Stahlliste', 'Steel list'],
  pk_empty: [
    'Henüz paket yok — "{b}" ile başlayın.',
    'Noch keine Packstücke — mit „{b}“ beginnen.',
    'No packages yet — start with "{b}".',
  ],
  pk_no_date: ['tarih yok', 'kein Datum', 'no date'],
  pk_items: ['kalem', 'Positionen', 'items'],
  pk_ton: ['ton', 'Tonnen', 'tonnes'],
  pk_maxlen: ['en uzun m', 'längstes Teil m', 'longest part m'],
  pk_maxlen_mm: ['En uzun mm', 'Längstes Teil mm', 'Longest part mm'],
  pk_unit_col: ['Montaj grubu / parça', 'Baugruppe / Teil', 'Assembly / part'],
  lp_zone: ['Bölge', 'Bereich', 'Zone'],
  lp_stage_col: ['Aşama', 'Phase', 'Stage'],
  pk_print_ll: ['Yükleme listesi yazdır', 'Ladeliste drucken', 'Print loading list'],
  b_xlsx: ['Excel', 'Excel', 'Excel'],
  b_edit_pencil: ['Düzenle', 'Bearbeiten', 'Edit'],
  act_delete2: ['Sil', 'Löschen', 'Delete'],
  pk_st_hazirlik: ['Hazırlık', 'In Vorbereitung', 'In preparation'],
  pk_st_yuklendi: ['Yüklendi', 'Verladen', 'Loaded'],
  pk_st_sevk: ['Sevk edildi', 'Versandt', 'Shipped'],
  pk_st_teslim: ['Sahada teslim alındı', 'Auf Baustelle übernommen', 'Received on site'],
  pk_st_gonderildi: ['Firmaya gönderildi', 'An Beschichter versandt', 'Sent to coater'],
  pk_st_kaplandi: ['Kaplandı', 'Beschichtet', 'Coated'],
  pk_st_geldi: ['Geri alındı', 'Zurückerhalten', 'Returned'],

  // Project files
  files_title: ['Proje Dosyaları', 'Projektdateien', 'Project Files'],
  files_word: ['{n} dosya', { one: '1 Datei', other: '{n} Dateien' }, { one: '1 file', other: '{n} files' }],
  files_upload: ['Dosya Yükle', 'Datei hochladen', 'Upload File'],
  files_hint: [
    'Çizim, sözleşme, malzeme listesi, fotoğraf — projeye ait her belge burada. Dosya başına 15 MB.',
    'Zeichnung, Vertrag, Materialliste, Foto — alle Projektunterlagen hier. Max. 15 MB je Datei.',
    'Drawings, contracts, material lists, photos — every project document here. 15 MB per file.',
  ],
  files_uploaded: [
    '{n} dosya yüklendi',
    { one: '1 Datei hochgeladen', other: '{n} Dateien hochgeladen' },
    { one: '1 file uploaded', other: '{n} files uploaded' },
  ],
  files_all: ['Tüm türler', 'Alle Arten', 'All kinds'],
  files_empty: ['Henüz dosya yok.', 'Noch keine Dateien.', 'No files yet.'],
  files_c_name: ['Dosya', 'Datei', 'File'],
  files_c_kind: ['Tür', 'Art', 'Kind'],
  files_c_size: ['Boyut', 'Größe', 'Size'],
  files_c_note: ['Not', 'Notiz', 'Note'],
  files_c_by: ['Yükleyen', 'Hochgeladen von', 'Uploaded by'],
  files_c_date: ['Tarih', 'Datum', 'Date'],
  fk_cizim: ['Çizim', 'Zeichnung', 'Drawing'],
  fk_sozlesme: ['Sözleşme / Sipariş', 'Vertrag / Bestellung', 'Contract / Order'],
  fk_liste: ['Malzeme / Stückliste', 'Material / Stückliste', 'Material / Bill of materials'],
  fk_foto: ['Fotoğraf', 'Foto', 'Photo'],
  fk_rapor: ['Rapor', 'Bericht', 'Report'],
  fk_diger: ['Diğer', 'Sonstiges', 'Other'],
  delete: ['Sil', 'Löschen', 'Delete'],
};

/** Texts of the revision history of imported parts lists. */
const REVISIONS: Record<string, Row> = {
  b_pdf: ['PDF', 'PDF', 'PDF'],
  hist: ['Revizyon geçmişi', 'Revisionsverlauf', 'Revision history'],
  hist_all: ['Tüm listeler', 'Alle Listen', 'All lists'],
  hist_empty: [
    'Henüz kayıt yok. Bundan sonraki her aktarım, revizyon ve silme burada listelenir.',
    'Noch keine Einträge. Jeder weitere Import, jede Revision und jede Löschung erscheint hier.',
    'No entries yet. Every further import, revision and deletion is listed here.',
  ],
  hist_err: ['Geçmiş okunamadı', 'Verlauf konnte nicht geladen werden', 'Could not load history'],
  hist_less: ['Daha az göster', 'Weniger anzeigen', 'Show less'],
  hist_more: ['Tümünü göster ({n})', 'Alle anzeigen ({n})', 'Show all ({n})'],
  kept: ['korunur', 'bleibt', 'kept'],
  kind_delete: ['Silindi', 'Gelöscht', 'Deleted'],
  kind_initial: ['İlk aktarım', 'Erstimport', 'First import'],
  kind_revision: ['Revizyon', 'Revision', 'Revision'],
  loading: ['Karşılaştırılıyor…', 'Wird verglichen…', 'Comparing…'],
  u_pos: ['poz', 'Pos.', 'pos.'],
};

const COLUMN: Record<Lang, number> = { tr: 0, de: 1, en: 2 };

/** Reads a table in the current language. A key that it lacks comes back as it is. */
const reader =
  (table: Record<string, Row>) =>
  (key: string, params?: Params): string =>
    worded(table[key]?.[COLUMN[lang()]] ?? key, params);

export const ST = reader(STEEL);
export const RT = reader(REVISIONS);
