import type { Dictionary } from '../format';

export const steel: Dictionary = {
  // Tracking form: import
  '{n} sütun eşleştirilemedi (başlığı yok ya da çift)': {
    de: {
      one: '1 Spalte nicht zugeordnet (Überschrift fehlt oder steht doppelt)',
      other: '{n} Spalten nicht zugeordnet (Überschrift fehlt oder steht doppelt)',
    },
    en: {
      one: '1 column not matched (heading missing or there twice)',
      other: '{n} columns not matched (heading missing or there twice)',
    },
  },
  '{n} hücre okunamadı': {
    de: { one: '1 Zelle nicht lesbar', other: '{n} Zellen nicht lesbar' },
    en: { one: '1 cell not readable', other: '{n} cells not readable' },
  },
  '{n} adımı bu arada başka biri değiştirdi, üstüne yazılmadı': {
    de: {
      one: '1 Schritt inzwischen von anderen geändert, nicht überschrieben',
      other: '{n} Schritte inzwischen von anderen geändert, nicht überschrieben',
    },
    en: {
      one: '1 step changed by someone else meanwhile, not overwritten',
      other: '{n} steps changed by someone else meanwhile, not overwritten',
    },
  },
  "Gönderilmeyi bekleyen {n} değişiklik önizlemede duruyor — Aktar'a yeniden basın.": {
    de: {
      one: '1 Änderung wartet noch in der Vorschau — bitte erneut „Übernehmen“ drücken.',
      other: '{n} Änderungen warten noch in der Vorschau — bitte erneut „Übernehmen“ drücken.',
    },
    en: {
      one: '1 change is still waiting in the preview — press Apply again.',
      other: '{n} changes are still waiting in the preview — press Apply again.',
    },
  },
  // A file that is no tracking form of this project
  'Bu dosya TAVIK takip formu değil (gizli _meta sayfası yok).': {
    de: 'Diese Datei ist kein TAVIK-Formular (das verborgene Blatt _meta fehlt).',
    en: 'This file is not a TAVIK tracking form (the hidden sheet _meta is missing).',
  },
  '_meta sayfası var ama imza okunamadı (ilk satır değişmiş olabilir).': {
    de: 'Das Blatt _meta ist da, aber nicht lesbar (vielleicht wurde die erste Zeile geändert).',
    en: 'The sheet _meta is there but can’t be read (its first row may have been changed).',
  },
  'Bu form başka bir projeye ait (id {id})': {
    de: 'Dieses Formular gehört zu einem anderen Projekt (ID {id})',
    en: 'This form belongs to another project (ID {id})',
  },
  '"{s}" sayfası okunmaz: form sayfalarının adı "{a}" ve "{b}" olmalı. Adını düzeltin; kopyaysa silin.': {
    de: 'Das Blatt „{s}“ wird nicht gelesen: Die Blätter des Formulars heißen „{a}“ und „{b}“. Bitte umbenennen; eine Kopie löschen.',
    en: 'The sheet “{s}” is not read: the sheets of the form are named “{a}” and “{b}”. Rename it, or delete it if it is a copy.',
  },
  '"{s}" sayfasında "{h}" başlığı yok — başlıkları indirdiğiniz formdaki gibi bırakın.': {
    de: 'Im Blatt „{s}“ fehlt die Überschrift „{h}“ — bitte die Überschriften des Formulars nicht ändern.',
    en: 'The sheet “{s}” lacks the heading “{h}” — leave the headings as they are in the form you downloaded.',
  },
  'Formun satırları bulunamadı (sayfa adları ya da gizli A sütunu değişmiş olabilir).': {
    de: 'Die Zeilen des Formulars fehlen (vielleicht wurden die Blattnamen oder die verborgene Spalte A geändert).',
    en: 'The rows of the form were not found (the sheet names or the hidden column A may have been changed).',
  },
  'Bulunan sayfalar: {l}': { de: 'Vorhandene Blätter: {l}', en: 'Sheets found: {l}' },
  'Bu bir Rozuve progress dosyası görünüyor — Ayar sayfasındaki Rozuve panelinden aktarın.': {
    de: 'Das ist wohl eine Rozuve-Fortschrittsdatei — bitte in den Einstellungen unter Rozuve importieren.',
    en: 'This looks like a Rozuve progress file — import it in the Rozuve panel of the settings.',
  },
  "İndirdiğiniz takip Excel'ini .xlsx olarak yükleyin. CSV veya tek sayfa kaydedilen dosyada gizli _meta sayfası kaybolur.":
    {
      de: 'Laden Sie das Formular als .xlsx hoch. Als CSV oder einzelnes Blatt gespeichert, verliert es das verborgene Blatt _meta.',
      en: 'Upload the form you downloaded as .xlsx. Saved as CSV or as a single sheet, it loses the hidden sheet _meta.',
    },
  'Aktarılacak kayıt yok': { de: 'Keine Einträge für das Formular', en: 'No records to export' },

  // Progress spreadsheet import
  '{f}: {n} poz, {m} tamamlanma kaydı': {
    de: { one: '{f}: 1 Position, {m} Abschlusseinträge', other: '{f}: {n} Positionen, {m} Abschlusseinträge' },
    en: { one: '{f}: 1 item, {m} completion records', other: '{f}: {n} items, {m} completion records' },
  },
  'Aktarım yarım kaldı.': { de: 'Der Import ist nicht vollständig.', en: 'The import is incomplete.' },
  'Kalanı gönder': { de: 'Rest senden', en: 'Send the rest' },
  // Productivity
  'Ağırlıktan yalnız alanın payı sayılır ve alanın bütün saatlerine bölünür. Öteki sayfalar bütün ağırlığı sayar; oradaki hızlar bu yüzden daha yüksektir.':
    {
      de: 'Vom Gewicht zählt nur der Anteil des Bereichs, geteilt durch alle seine Stunden. Andere Seiten zählen das ganze Gewicht; dort steht deshalb eine höhere Leistung je Stunde.',
      en: 'Only the area’s share of the weight counts, divided by all of its hours. Other pages count the whole weight, so their speeds are higher.',
    },
  'Miktarlar bütün projenindir; üretkenlik bu yüzden yalnız “Tüm proje” için gösterilir.': {
    de: 'Die Mengen gelten für das ganze Projekt; die Produktivität steht deshalb nur bei „Ganzes Projekt“.',
    en: 'The quantities are those of the whole project, so productivity is shown for “Whole project” only.',
  },

  // Before part types are saved
  'İlerleme {a} → {b}': { de: 'Fortschritt {a} → {b}', en: 'Progress {a} → {b}' },
  'İlerleme değişebilir': { de: 'Der Fortschritt kann sich ändern', en: 'Progress may change' },
  'Bu değişiklik tüm projenin ilerlemesini yeniden hesaplar.': {
    de: 'Diese Änderung berechnet den Fortschritt des ganzen Projekts neu.',
    en: 'This change recounts the progress of the whole project.',
  },
};
