import type { Texts } from './serverTexts';

/** A new record, or one more part for an open one. */
export const ncrCreate: Texts = {
  'ncr.new_lead': ['Ne, nerede, nasıl?', 'Was ist wo nicht in Ordnung?', 'What is wrong, and where?'],
  'ncr.part': ['Parça', 'Teil', 'Part'],
  'ncr.pick_part': ['Parça seçin.', 'Bitte ein Teil wählen.', 'Choose a part.'],
  'ncr.need_type': ['Hata türünü seçin.', 'Bitte die Fehlerart wählen.', 'Choose the type of defect.'],
  'ncr.need_body': ['Ne olduğunu yazın.', 'Bitte den Fehler beschreiben.', 'Describe the defect.'],
  'ncr.prio': ['Öncelik', 'Priorität', 'Priority'],
  'ncr.body': ['Açıklama', 'Beschreibung', 'Description'],
  'ncr.miss_hint': [
    'Eksik parça için NCR açılmaz, satın almaya bildirilir.',
    'Für Fehlteile entsteht keine NCR, sie gehen an den Einkauf.',
    'Missing items don’t become an NCR, they go to purchasing.',
  ],
  'ncr.resp_auto_h': ['Otomatik sorumlu: {s}', 'Automatisch verantwortlich: {s}', 'Automatically responsible: {s}'],
  'ncr.fol_new_s': [
    'Açan kişi hep takip eder.',
    'Wer sie meldet, ist immer dabei.',
    'Whoever raises it always follows it.',
  ],
  'ncr.stg_later': ['Sonra belirlenecek', 'Später festlegen', 'Set later'],
  'ncr.stg_new_s': [
    'Düzeltme başlarken de seçilebilir.',
    'Geht auch noch, wenn die Nacharbeit beginnt.',
    'Can also be set when the correction starts.',
  ],
  'ncr.cm_q': ['Yeni bir hata mı?', 'Ein neuer Fehler?', 'A new defect?'],
  'ncr.cm_new': ['Yeni NCR', 'Neue NCR', 'New NCR'],
  'ncr.cm_add': ['Açık NCR’ye ekle', 'Zu offener NCR', 'Add to open NCR'],
  'ncr.cm_add_btn': ['Parçayı ekle', 'Teil hinzufügen', 'Add part'],
  'ncr.cm_add_s': [
    'Parça, seçilen NCR ile birlikte düzeltilip kontrol edilir.',
    'Das Teil wird mit dieser NCR nachgearbeitet und geprüft.',
    'The part is corrected and checked with this NCR.',
  ],
  'ncr.cm_pick': ['Hangi NCR?', 'Welche NCR?', 'Which NCR?'],
  'ncr.cm_pick_need': ['Bir NCR seçin.', 'Bitte eine NCR wählen.', 'Choose an NCR.'],
  'ncr.cm_photo': ['Hatanın fotoğrafı', 'Foto des Fehlers', 'Photo of the defect'],
  'ncr.cm_note': ['Not', 'Notiz', 'Note'],
  'ncr.cm_added': ['Parça {c} kaydına eklendi.', 'Das Teil gehört jetzt zu {c}.', 'The part was added to {c}.'],
  'ncr.cm_had': ['Parça {c} kaydında zaten vardı.', 'Das Teil stand schon in {c}.', 'The part was already in {c}.'],
};
