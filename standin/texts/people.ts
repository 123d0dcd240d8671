import type { Texts } from './serverTexts';

export const people: Texts = {
  'people.emp.tavik_de': ['TAVIK DE', 'TAVIK DE', 'TAVIK DE'],
  'people.emp.tavik_tr': ['TAVIK TR', 'TAVIK TR', 'TAVIK TR'],
  'people.emp.sub': ['Taşeron', 'Nachunternehmer', 'Subcontractor'],
  'people.abs_need_d': ['Başlangıç tarihini seçin.', 'Wählen Sie das Anfangsdatum.', 'Choose the start date.'],
  'people.cert_add': ['Sertifika ekle', 'Nachweis hinzufügen', 'Add certificate'],
  'people.cert_type': ['Sertifika türü', 'Art des Nachweises', 'Certificate type'],
  'people.cert_type_new': ['+ Yeni tür', '+ Neue Art', '+ New type'],
  'people.cert_type_new_q': ['Yeni türün adı', 'Name der neuen Art', 'Name of the new type'],
  'people.cert_type_months_q': ['Kaç ay geçerli?', 'Wie viele Monate gültig?', 'Valid for how many months?'],
  'people.cert_no': ['Sertifika no', 'Nachweis-Nr.', 'Certificate no.'],
  'people.issued': ['Veriliş tarihi', 'Ausgestellt am', 'Issued on'],
  'people.valid_until': ['Geçerlilik sonu', 'Gültig bis', 'Valid until'],
  'people.valid_hint': [
    'Süresizse bitiş tarihini boş bırakın.',
    'Ohne Ablaufdatum leer lassen.',
    'Leave empty if it does not expire.',
  ],
  'people.valid_hint_m': [
    'Bu tür {m} ay geçerlidir.',
    'Diese Art ist {m} Monate gültig.',
    'This type is valid for {m} months.',
  ],
  'people.cert_doc': ['Belge', 'Dokument', 'Document'],
  'people.cert_open': ['Belgeyi aç', 'Dokument öffnen', 'Open document'],
  'people.cert_del_q': ['Sertifika silinsin mi?', 'Nachweis löschen?', 'Delete the certificate?'],
  'people.cert_saved_pend': [
    'Kaydedildi. Sertifika doğrulanmayı bekliyor.',
    'Gespeichert. Der Nachweis wartet auf die Prüfung.',
    'Saved. The certificate is waiting to be verified.',
  ],
};
