import type { Texts } from './serverTexts';

/** What revisions of the customer's drawings do to parts. */
export const rv2: Texts = {
  'rv2.title': ['Revizyonlar', 'Revisionen', 'Revisions'],
  'rv2.lead': [
    'Müşterinin çizim değişiklikleri: hangi parçaya ne oldu, kaç kilo ve saat fark etti.',
    'Zeichnungsänderungen des Kunden: welche Teile sie treffen, was sie an Gewicht und Stunden ausmachen.',
    'The client’s drawing changes: which parts they affect, and what they mean in weight and hours.',
  ],
  'rv2.back': ['Tüm revizyonlar', 'Alle Revisionen', 'All revisions'],
  'rv2.by': ['Kaydeden: {n}', 'Erfasst von {n}', 'Recorded by {n}'],
  'rv2.phone_ro': [
    'Telefonda yalnız görüntülenir. Revizyonlar web platformunda girilir ve onaylanır.',
    'Auf dem Handy nur zur Ansicht. Erfasst und freigegeben werden Revisionen auf der Web-Plattform.',
    'View only on the phone. Revisions are entered and approved on the web platform.',
  ],
  'rv2.none': ['Henüz revizyon yok.', 'Noch keine Revisionen.', 'No revisions yet.'],
  'rv2.no_items': [
    'Bu revizyonda parça yok.',
    'Diese Revision betrifft keine Teile.',
    'This revision affects no parts.',
  ],
  'rv2.n_items': ['Parça: {n}', 'Teile: {n}', 'Parts: {n}'],
  'rv2.n_items.one': ['1 parça', '1 Teil', '1 part'],
  'rv2.kg': ['{v} kg', '{v} kg', '{v} kg'],
  'rv2.h': ['{v} sa', '{v} Std.', '{v} h'],

  // What happens to a part, and to what was already made of it.
  'rv2.k_change': ['Değişti', 'Geändert', 'Changed'],
  'rv2.k_remove': ['Kaldırıldı', 'Entfällt', 'Removed'],
  'rv2.k_add': ['Eklendi', 'Neu', 'Added'],
  'rv2.c_done': ['Yapılmış parça', 'Bereits gefertigt', 'Already made'],
  'rv2.d_keep': ['olduğu gibi kalır', 'bleibt, wie es ist', 'stays as it is'],
  'rv2.disp.uyarla': ['uyarlanır', 'wird umgearbeitet', 'is reworked'],
  'rv2.disp.hurda': ['hurdaya gider', 'wird verschrottet', 'is scrapped'],
  'rv2.disp.stok': ['stoğa alınır', 'kommt ins Lager', 'goes into stock'],
  'rv2.reset': ['Yeniden yapılacak: {s}', 'Noch einmal nötig: {s}', 'To be done again: {s}'],
  'rv2.old_kg': ['Etkilenen ağırlık: {v} kg', 'Betroffenes Gewicht: {v} kg', 'Weight affected: {v} kg'],
  'rv2.scrap': ['{v} kg hurda', '{v} kg Schrott', '{v} kg scrap'],
  'rv2.c_h': ['Ek saat', 'Mehrstunden', 'Extra hours'],
  'rv2.c_kg': ['Ağırlık farkı', 'Gewichtsänderung', 'Weight change'],
  'rv2.c_claim': ['Ek iş talebi', 'Nachtrag', 'Change order'],
};
