import type { Texts } from './serverTexts';

/** The work sheet on paper: it can be printed in another language than the app's. */
export const hgs: Texts = {
  'hgs.title': ['İş kâğıdı', 'Arbeitszettel', 'Work sheet'],
  'hgs.sub': [
    'Biten adımı işaretleyin, yarım kalana yüzdesini yazın',
    'Fertige Schritte abhaken, bei angefangenen die Prozente eintragen',
    'Tick finished steps, write the percentage of those begun',
  ],
  'hgs.project': ['Proje', 'Projekt', 'Project'],
  'hgs.stage': ['Aşama', 'Abschnitt', 'Stage'],
  'hgs.all_stages': ['Tüm aşamalar', 'Alle Abschnitte', 'All stages'],
  'hgs.no_stage': ['Aşamasız', 'Ohne Abschnitt', 'No stage'],
  'hgs.parts': ['Parça', 'Teile', 'Parts'],
  'hgs.parts_n': ['{n}', '{n}', '{n}'],
  'hgs.date': ['Tarih', 'Datum', 'Date'],
  'hgs.by': ['Ad', 'Name', 'Name'],
  'hgs.nr': ['No', 'Nr.', 'No.'],
  'hgs.pos': ['Parça no', 'Teil', 'Part no.'],
  'hgs.part': ['Ad, profil', 'Bezeichnung, Profil', 'Name, profile'],
  'hgs.qty': ['Adet', 'Stk.', 'Qty'],
  'hgs.shop': ['Atölye', 'Werkstatt', 'Shop'],
  'hgs.site': ['Şantiye', 'Baustelle', 'Site'],
  'hgs.note': ['Not', 'Bemerkung', 'Note'],
  'hgs.legend': [
    'Koyu: bitti. Taralı: bu parçada yok.',
    'Dunkel: fertig. Schraffiert: entfällt bei diesem Teil.',
    'Dark: done. Hatched: not needed for this part.',
  ],
  'hgs.sign_fill': ['Dolduran', 'Ausgefüllt von', 'Filled in by'],
  'hgs.sign_enter': ['Sisteme giren', 'Ins System übertragen von', 'Entered into the system by'],
};
