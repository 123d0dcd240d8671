import type { Dictionary } from './format';

/** Texts that came with later features and belong to none of the other tables. */
export const ADDED_DICT: Dictionary = {
  'Bu ekran henüz hazır değil.': {
    de: 'Dieser Bildschirm ist noch nicht fertig.',
    en: 'This screen is not ready yet.',
  },
  // Photos of a document
  'Fotoğraflar belgeye ekleniyor…': {
    de: 'Fotos werden ins Dokument übernommen…',
    en: 'Adding photos to the document…',
  },
  'Kalan fotoğraflar olmadan devam et': {
    de: 'Ohne die restlichen Fotos fortfahren',
    en: 'Continue without the remaining photos',
  },
  '{n} fotoğraf belgeye eklenemedi.': {
    de: { one: '1 Foto fehlt im Dokument.', other: '{n} Fotos fehlen im Dokument.' },
    en: { one: '1 photo is missing from the document.', other: '{n} photos are missing from the document.' },
  },
  // Forms
  '+ Foto': { de: '+ Foto', en: '+ Photo' },
  // Spreadsheets
  'Bu dosya bir Excel dosyası değil ya da bozuk.': {
    de: 'Diese Datei ist keine Excel-Datei oder beschädigt.',
    en: 'This file is not an Excel file or is damaged.',
  },
  'Bu dosya şifreli — şifresini kaldırıp tekrar deneyin.': {
    de: 'Diese Datei ist mit einem Passwort geschützt — bitte entfernen und erneut versuchen.',
    en: 'This file is protected by a password — remove the password and try again.',
  },
  // Tracking form: import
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
    de: '{f}: {n} Positionen, {m} Abschlusseinträge',
    en: '{f}: {n} items, {m} completion records',
  },
  'Aktarım yarım kaldı.': { de: 'Der Import ist nicht vollständig.', en: 'The import is incomplete.' },
  'Kalanı gönder': { de: 'Rest senden', en: 'Send the rest' },
  // A project's phase, not a stage of the building
  'Aşama (proje)': { de: 'Projektphase', en: 'Project phase', tr: 'Aşama' },
};
