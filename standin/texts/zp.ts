import type { Texts } from './serverTexts';

/** The files of a project's time schedule. */
export const zp: Texts = {
  'zp.title': ['İş programı', 'Terminplan', 'Schedule'],
  'zp.lead': [
    'Projenin zaman planı dosyaları. En son yüklenen sürüm geçerlidir.',
    'Die Dateien des Terminplans. Es gilt die zuletzt hochgeladene Version.',
    'The files of the time schedule. The version uploaded last is the valid one.',
  ],
  'zp.current': ['Geçerli sürüm: {v}', 'Gültige Version: {v}', 'Current version: {v}'],
  'zp.none_t': ['Henüz iş programı yok', 'Noch kein Terminplan', 'No schedule yet'],
  'zp.none': [
    'Planı PDF, Excel ya da CSV olarak yükleyin; ekip hep son sürümü görür.',
    'Laden Sie den Plan als PDF, Excel oder CSV hoch: So sehen alle immer den neuesten Stand.',
    'Upload the plan as PDF, Excel or CSV, so that everybody sees the latest version.',
  ],
  'zp.none_ro': [
    'Proje yönetimi planı yükleyince burada görünür.',
    'Sobald die Projektleitung einen Plan hochlädt, steht er hier.',
    'It will be here as soon as the project management uploads one.',
  ],
  'zp.old': ['Eski sürümler', 'Frühere Versionen', 'Earlier versions'],
  'zp.old_n': ['Dosya sayısı: {n}', 'Dateien: {n}', 'Files: {n}'],
  'zp.old_n.one': ['1 dosya', '1 Datei', '1 file'],
  'zp.dates': [
    'Planlanan süre: atölye {a}, şantiye {b}.',
    'Geplant: Werkstatt {a}, Baustelle {b}.',
    'Planned: shop {a}, site {b}.',
  ],
  'zp.dates_link': ['Proje tarihleri', 'Projekttermine', 'Project dates'],
  'zp.ro': [
    'Dosyaları proje yönetimi yükler.',
    'Hochladen kann die Projektleitung.',
    'The project management uploads the files.',
  ],
  'zp.file': ['Dosya', 'Datei', 'File'],
  'zp.version': ['Sürüm', 'Version', 'Version'],
  'zp.by': ['Yükleyen', 'Von', 'By'],
  'zp.date': ['Tarih', 'Datum', 'Date'],
  'zp.size': ['Boyut', 'Größe', 'Size'],
  'zp.open': ['Aç', 'Öffnen', 'Open'],
  'zp.download': ['İndir', 'Herunterladen', 'Download'],
  'zp.del': ['Sil', 'Löschen', 'Delete'],
  'zp.del_q': ['{n} silinsin mi?', '{n} löschen?', 'Delete {n}?'],
  // Uploading
  'zp.upload': ['Dosya yükle', 'Datei hochladen', 'Upload file'],
  'zp.upload_btn': ['Yükle', 'Hochladen', 'Upload'],
  'zp.f_file': ['Dosya', 'Datei', 'File'],
  'zp.f_ver_ph': ['boş kalırsa {n}', 'wenn leer: {n}', 'if left empty: {n}'],
  'zp.f_note': ['Not', 'Notiz', 'Note'],
  'zp.f_note_ph': ['Ne değişti?', 'Was ist neu?', 'What is new?'],
  'zp.f_h': [
    'PDF, Excel ya da CSV, en fazla 25 MB. Aynı sürüme birden çok dosya yükleyebilirsiniz.',
    'PDF, Excel oder CSV, höchstens 25 MB. Eine Version kann mehrere Dateien haben.',
    'PDF, Excel or CSV, at most 25 MB. A version can have several files.',
  ],
  'zp.err.nofile': ['Önce bir dosya seçin.', 'Bitte zuerst eine Datei wählen.', 'Please choose a file first.'],
  'zp.err.big': ['Dosya 25 MB’tan büyük.', 'Die Datei ist größer als 25 MB.', 'The file is larger than 25 MB.'],
  'zp.err.type': [
    'Yalnızca PDF, Excel ve CSV dosyaları yüklenebilir.',
    'Nur Dateien in PDF, Excel oder CSV sind möglich.',
    'Only PDF, Excel and CSV files can be uploaded.',
  ],
  'zp.err.perm_w': [
    'Dosya yükleme yetkiniz yok.',
    'Sie dürfen hier keine Dateien hochladen.',
    'You may not upload files here.',
  ],
};
