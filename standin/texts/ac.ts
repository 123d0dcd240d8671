import type { Texts } from './serverTexts';

/** Checklists of fabrication and erection. */
export const ac: Texts = {
  'ac.title': ['Kontrol listeleri', 'Checklisten', 'Checklists'],
  'ac.stage': ['Aşama', 'Abschnitt', 'Stage'],
  'ac.lead': [
    'Her madde aşama başına bir kez işaretlenir.',
    'Jeder Punkt wird je Abschnitt einmal abgehakt.',
    'Each item is ticked once per stage.',
  ],
  'ac.lead_shop': [
    'Parça atölyeden çıkmadan önce bakılacaklar, her aşama için.',
    'Was vor dem Versand in der Werkstatt geprüft wird, je Abschnitt.',
    'What the shop checks before shipping, for each stage.',
  ],
  'ac.lead_site': [
    'Montaj öncesinde ve sonrasında bakılacaklar, her aşama için.',
    'Was vor und nach der Montage geprüft wird, je Abschnitt.',
    'What is checked before and after erection, for each stage.',
  ],
  'ac.l_fab_weld': ['İmalat ve kaynak', 'Fertigung und Schweißen', 'Fabrication and welding'],
  'ac.l_fab_ship': ['Kaplama ve sevkiyat', 'Beschichtung und Versand', 'Coating and shipping'],
  'ac.l_site_start': ['Montaj öncesi', 'Vor der Montage', 'Before erection'],
  'ac.l_site_bolts': ['Cıvatalı birleşimler', 'Schraubverbindungen', 'Bolted joints'],
  'ac.l_site_end': ['Montaj sonrası', 'Nach der Montage', 'After erection'],
  'ac.empty': ['Bu listede madde yok.', 'Diese Liste ist leer.', 'This list is empty.'],

  'ac.by': ['{n}, {d}', '{n}, {d}', '{n}, {d}'],
  'ac.entered': ['{d} tarihinde girildi', 'eingetragen am {d}', 'entered on {d}'],
  'ac.value': ['Değer', 'Messwert', 'Reading'],
  'ac.value_ph': ['ör. 710 Nm', 'z. B. 710 Nm', 'e.g. 710 Nm'],
  'ac.photos': ['Fotoğraflar', 'Fotos', 'Photos'],
  'ac.torque_link': ['Tork tablosu', 'Anziehmomente', 'Torque table'],
  'ac.detail': ['Ayrıntı', 'Details', 'Details'],
  'ac.date': ['Kontrol tarihi', 'Geprüft am', 'Checked on'],
  'ac.date_hint': [
    'Kontrolün yapıldığı gün; bugünden sonra olamaz.',
    'Der Tag der Prüfung; er kann nicht in der Zukunft liegen.',
    'The day of the check; it can’t be in the future.',
  ],

  'ac.add': ['Ekle', 'Hinzufügen', 'Add'],
  'ac.add_ph': ['Yeni madde', 'Neuer Punkt', 'New item'],
  'ac.lang_add': ['Almanca ve İngilizcesi', 'auf Deutsch und Englisch', 'in German and English'],
  'ac.label_de': ['Almanca', 'Deutsch', 'German'],
  'ac.label_en': ['İngilizce', 'Englisch', 'English'],
  'ac.del': ['Maddeyi sil', 'Punkt löschen', 'Delete item'],
  'ac.del_q': [
    '“{l}” silinsin mi? Bütün aşamalardaki işaretleri de silinir.',
    '„{l}“ löschen? Auch die Häkchen aller Abschnitte gehen verloren.',
    'Delete “{l}”? Its ticks in all stages will be lost too.',
  ],
  'ac.del_q_std': [
    '“{l}” standart bir madde. Bu projenin listesinden yine de silinsin mi? Bütün aşamalardaki işaretleri de silinir.',
    '„{l}“ gehört zum Standard. Trotzdem aus der Liste dieses Projekts löschen? Auch die Häkchen aller Abschnitte gehen verloren.',
    '“{l}” is a standard item. Delete it from this project’s list anyway? Its ticks in all stages will be lost too.',
  ],
};
