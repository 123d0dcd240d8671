import type { Texts } from './serverTexts';

/** The quality dossier: its cover, and the details that it needs. */
export const dossier: Texts = {
  'kp.dossier': ['Kalite dosyası', 'Qualitätsdokumentation', 'Quality dossier'],
  'kp.qd_lead': [
    'Proje kayıtlarından derlenir, müşteriye teslim edilir.',
    'Entsteht aus den Aufzeichnungen des Projekts und geht an den Kunden.',
    'Compiled from the project’s records and handed over to the client.',
  ],
  'kp.qd_ro': [
    'Yalnız görüntüleyebilirsiniz. Dosyayı kalite ve proje yönetimi düzenler.',
    'Nur zur Ansicht. Bearbeiten können Qualitäts- und Projektleitung.',
    'View only. Quality and project management edit the dossier.',
  ],
  'kp.qd_done_ro': [
    'Proje tamamlandı: dosya yalnız görüntülenir.',
    'Das Projekt ist abgeschlossen: nur noch zur Ansicht.',
    'The project is completed: view only.',
  ],
  'kp.qd_pdf': ['PDF oluştur', 'PDF erstellen', 'Create PDF'],

  'kp.qd_cover': ['Kapak', 'Deckblatt', 'Cover'],
  'kp.qd_scope': ['Kapsam', 'Umfang', 'Scope'],
  'kp.qd_lang': ['Dil', 'Sprache', 'Language'],
  'kp.qd_docno': ['Belge no', 'Dokument-Nr.', 'Document no.'],
  'kp.qd_rev': ['Revizyon', 'Revision', 'Revision'],
  'kp.qd_prep': ['Hazırlayan', 'Aufgestellt von', 'Prepared by'],
  'kp.qd_appr': ['Onaylayan', 'Freigegeben von', 'Approved by'],
  'kp.qd_conf': ['Uygunluk (EN 1090)', 'Konformität (EN 1090)', 'Conformity (EN 1090)'],
  'kp.qd_exc': ['Uygulama sınıfı', 'Ausführungsklasse', 'Execution class'],
  'kp.qd_wpk': [
    'Fabrika üretim kontrolü belgesi',
    'Zertifikat der werkseigenen Produktionskontrolle',
    'Factory production control certificate',
  ],
  'kp.qd_more': [
    'Performans beyanı, kaynak talimatları ve cıvata kayıtları ayrıntılarda.',
    'Leistungserklärung, Schweißanweisungen und Schraubprotokoll stehen in den Angaben.',
    'The declaration of performance, welding procedures and bolting records are in the details.',
  ],
  'kp.qd_more_l': ['Ayrıntıları aç', 'Angaben öffnen', 'Open details'],

  'kp.qd_toc': ['İçindekiler', 'Inhalt', 'Contents'],
  'kp.qd_toc_p': [
    'Dosyaya girecek bölümler.',
    'Diese Abschnitte kommen in die Dokumentation.',
    'These sections go into the dossier.',
  ],
  'kp.qd_warn': ['Eksikler', 'Was noch fehlt', 'What is missing'],
  'kp.qd_warn_p': ['Teslimden önce tamamlayın.', 'Vor der Übergabe zu klären.', 'To be settled before the handover.'],
  'kp.qd_w_ok': ['Eksik yok.', 'Alles vollständig.', 'Everything is complete.'],

  'kp.qd_state': ['Durum', 'Stand', 'Status'],
  'kp.qd_made': ['Son PDF: Rev {r}, {d}, {n}', 'Letztes PDF: Rev {r} vom {d}, {n}', 'Last PDF: Rev {r} of {d}, {n}'],
  'kp.qd_not_made': ['Henüz PDF oluşturulmadı.', 'Noch kein PDF erstellt.', 'No PDF created yet.'],
  'kp.qd_deliv': [
    'Müşteriye teslim edildi (müşteri portalında yayımlanır)',
    'An den Kunden übergeben (erscheint im Kundenportal)',
    'Handed over to the client (appears in the client portal)',
  ],
  'kp.qd_deliv_by': ['Teslim: {d}, {n}', 'Übergeben am {d}, {n}', 'Handed over on {d}, {n}'],
  'kp.qd_deliv_on': ['Teslim tarihi', 'Übergabedatum', 'Handover date'],

  'kp.qd_open_t': ['Açık kayıtlar var', 'Es ist noch etwas offen', 'Something is still open'],
  'kp.qd_open_b': [
    'Açık uygunsuzluk: {a}\nAçık denetim: {b}\n\nYine de teslim edilsin mi? Müşteri bu durumu görür.',
    'Offene Abweichungen: {a}\nOffene Prüfungen: {b}\n\nTrotzdem übergeben? Der Kunde sieht diesen Stand.',
    'Open non-conformances: {a}\nOpen inspections: {b}\n\nHand over anyway? The client will see this status.',
  ],
  'kp.qd_open_go': ['Yine de teslim et', 'Trotzdem übergeben', 'Hand over anyway'],
  'kp.qd_open_ncr': ['Uygunsuzluklar', 'Abweichungen', 'Non-conformances'],
  'kp.qd_open_insp': ['Denetimler', 'Prüfungen', 'Inspections'],

  'qdx.f_title': ['Dosya ayrıntıları', 'Angaben zur Dokumentation', 'Dossier details'],
  'qdx.f_hint': [
    'Boş kalan alan dosyada “—” olarak görünür.',
    'Was leer bleibt, erscheint in der Dokumentation als „—“.',
    'What stays empty appears as “—” in the dossier.',
  ],
  'qdx.f_save': ['Kaydet', 'Speichern', 'Save'],
  'qdx.f_exc': ['Uygulama sınıfı', 'Ausführungsklasse', 'Execution class'],
  'qdx.f_wpk': [
    'Fabrika üretim kontrolü (FPC)',
    'Werkseigene Produktionskontrolle (WPK)',
    'Factory production control (FPC)',
  ],
  'qdx.f_wpk_ph': [
    'Belge no, kuruluş, geçerlilik',
    'Zertifikat-Nr., Stelle, gültig bis',
    'Certificate no., body, valid until',
  ],
  'qdx.f_wcoord': ['Kaynak koordinatörü', 'Schweißaufsicht', 'Welding coordinator'],
  'qdx.f_wcoord_ph': [
    'Ad, yeterlilik (IWE, IWT …)',
    'Name, Qualifikation (IWE, IWT …)',
    'Name, qualification (IWE, IWT …)',
  ],
  'qdx.f_dop': ['Performans beyanı (DoP)', 'Leistungserklärung (DoP)', 'Declaration of performance (DoP)'],
  'qdx.f_dop_ph': ['Numara ve tarih', 'Nummer und Datum', 'Number and date'],
  'qdx.f_wps': ['Kaynak talimatları (WPS)', 'Schweißanweisungen (WPS)', 'Welding procedures (WPS)'],
  'qdx.f_wps_ph': ['Her satıra bir WPS', 'Eine WPS je Zeile', 'One WPS per line'],
  'qdx.f_bolt': ['Cıvata kayıtları', 'Schraubprotokoll', 'Bolting records'],
  'qdx.f_bolt_ph': [
    'Takım, ön yükleme yöntemi, anahtar kalibrasyonu',
    'Garnitur, Vorspannverfahren, Kalibrierung der Schlüssel',
    'Assembly, preloading method, wrench calibration',
  ],
};
