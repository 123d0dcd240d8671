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
  // Progress spreadsheet import
  '{f}: {n} poz, {m} tamamlanma kaydı': {
    de: { one: '{f}: 1 Position, {m} Abschlusseinträge', other: '{f}: {n} Positionen, {m} Abschlusseinträge' },
    en: { one: '{f}: 1 item, {m} completion records', other: '{f}: {n} items, {m} completion records' },
  },
  'Aktarım yarım kaldı.': { de: 'Der Import ist nicht vollständig.', en: 'The import is incomplete.' },
  'Kalanı gönder': { de: 'Rest senden', en: 'Send the rest' },
  // Productivity
  'Her iş türü, alanının bütün saatlerine bölünür. Üretim panosu yalnız o türün saatlerini sayar; oradaki hızlar bu yüzden farklıdır.':
    {
      de: 'Jedes Gewerk wird durch alle Stunden seines Bereichs geteilt. Das Produktions-Dashboard zählt nur die Stunden des Gewerks; dort steht deshalb eine andere Leistung je Stunde.',
      en: 'Each work type is divided by all hours of its area. The production dashboard counts only the hours of the type, so its speeds differ.',
    },
  'Miktarlar bütün projenindir; üretkenlik bu yüzden yalnız “Tüm proje” için gösterilir.': {
    de: 'Die Mengen gelten für das ganze Projekt; die Produktivität steht deshalb nur bei „Ganzes Projekt“.',
    en: 'The quantities are those of the whole project, so productivity is shown for “Whole project” only.',
  },
  // Work steps
  'Bundan sonra yalnız alt adımlar sayılır; bu adımın {n} kaydı artık sayılmaz.': {
    de: {
      one: 'Danach zählen nur noch die Unterschritte; 1 Eintrag dieses Schritts zählt nicht mehr.',
      other: 'Danach zählen nur noch die Unterschritte; {n} Einträge dieses Schritts zählen nicht mehr.',
    },
    en: {
      one: 'From then on only the sub-steps count; 1 entry of this step no longer does.',
      other: 'From then on only the sub-steps count; {n} entries of this step no longer do.',
    },
  },
};
