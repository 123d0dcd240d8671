import type { Words } from '../../words';

/** By list; with a hint, or with what is usually read. */
export const STANDARD: Record<string, { label: Words; hint?: string; value?: string }[]> = {
  fab_weld: [
    {
      label: [
        'Malzeme sertifikaları (3.1) parçalarla eşleşiyor',
        'Abnahmeprüfzeugnisse 3.1 den Teilen zugeordnet',
        'Material certificates 3.1 matched to the parts',
      ],
    },
    {
      label: ['Ölçü ve delik planı kontrol edildi', 'Maße und Bohrbild geprüft', 'Dimensions and hole pattern checked'],
    },
    {
      label: [
        'Kaynaklar gözle kontrol edildi (VT %100)',
        'Schweißnähte sichtgeprüft (VT 100 %)',
        'Welds visually inspected (VT 100%)',
      ],
    },
    { label: ['Kenarlar kırıldı, çapaklar alındı', 'Kanten gebrochen, Grate entfernt', 'Edges broken, burrs removed'] },
  ],
  fab_ship: [
    {
      label: ['Kuru film kalınlığı ölçüldü', 'Trockenschichtdicke gemessen', 'Dry film thickness measured'],
      hint: 'paint',
      value: '168 µm',
    },
    { label: ['Parça işaretleri okunuyor', 'Teilekennzeichnung lesbar', 'Part marks legible'] },
    {
      label: [
        'Cıvatalar poşetlendi ve etiketlendi',
        'Schrauben abgepackt und beschriftet',
        'Bolts bagged and labelled',
      ],
    },
  ],
  site_start: [
    {
      label: [
        'Ankrajların yeri ve kotu ölçüldü',
        'Lage und Höhe der Anker eingemessen',
        'Anchor positions and levels surveyed',
      ],
      value: '± 4 mm',
    },
    {
      label: [
        'Vinç yeri ve zemin onaylandı',
        'Kranstandplatz und Untergrund freigegeben',
        'Crane position and ground approved',
      ],
    },
    {
      label: [
        'Montaj talimatı ekiple konuşuldu',
        'Montageanweisung mit dem Trupp besprochen',
        'Erection method statement discussed with the crew',
      ],
    },
  ],
  site_bolts: [
    {
      label: ['HV cıvataları torkla sıkıldı', 'HV-Schrauben mit Drehmoment angezogen', 'HV bolts tightened to torque'],
      hint: 'torque',
      value: '710 Nm',
    },
    { label: ['Sıkılan cıvatalar işaretlendi', 'Angezogene Schrauben markiert', 'Tightened bolts marked'] },
    {
      label: [
        'Kayma yüzeyleri temiz, boyasız ve yağsız; sürtünme katsayısı onaylı kaplama için belgeli',
        'Gleitflächen sauber, ohne Farbe und Fett; Reibbeiwert der zugelassenen Beschichtung belegt',
        'Faying surfaces clean, free of paint and grease; slip factor of the approved coating documented',
      ],
    },
  ],
  site_end: [
    {
      label: ['Kolonların şakulü ölçüldü', 'Lotrechte der Stützen eingemessen', 'Columns surveyed for plumb'],
      value: '6 mm',
    },
    { label: ['Taban plakalarının altı harçlandı', 'Fußplatten untergossen', 'Base plates grouted'] },
    {
      label: ['Boya hasarları düzeltildi', 'Beschichtungsschäden ausgebessert', 'Coating damage repaired'],
      hint: 'paint',
    },
  ],
};

export const WARNINGS: Record<string, Words> = {
  torque: [
    'Tork anahtarı DS-07: kalibrasyonu iki hafta sonra bitiyor.',
    'Drehmomentschlüssel DS-07: Die Kalibrierung läuft in zwei Wochen ab.',
    'Torque wrench DS-07: its calibration expires in two weeks.',
  ],
  paint: [
    'Çelik 5 °C’nin altındaysa ya da çiy noktasına 3 °C’den yakınsa boyamayın.',
    'Nicht beschichten, wenn der Stahl kälter als 5 °C ist oder weniger als 3 °C über dem Taupunkt liegt.',
    'Don’t coat if the steel is below 5 °C or less than 3 °C above the dew point.',
  ],
};
