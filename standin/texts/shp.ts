import type { Texts } from './serverTexts';

/** Loads for the lorries. */
export const shp: Texts = {
  'shp.pick_t': ['Sevkiyat planı', 'Versandplan', 'Shipment plan'],
  'shp.new': ['Yeni plan', 'Neuer Plan', 'New plan'],
  'shp.none_sel': [
    'Seçilenler zaten planda ya da atölyeden çıktı.',
    'Die Auswahl ist schon eingeplant oder unterwegs.',
    'What you chose is already planned or has left.',
  ],
  'shp.sel': ['Parça: {n} · Adet: {q} · {t}', 'Teile: {n} · Stück: {q} · {t}', 'Parts: {n} · Pieces: {q} · {t}'],
  'shp.skip': ['Planlanamayan parça: {n}', 'Nicht einzuplanen: {n}', 'Can’t be planned: {n}'],
  'shp.no_date': ['tarihsiz', 'ohne Datum', 'no date'],
  'shp.date': ['Yükleme günü', 'Verladetag', 'Loading day'],
  'shp.vehicle': ['Araç', 'Fahrzeug', 'Vehicle'],
  'shp.veh.tir': ['Tır', 'Sattelzug', 'Articulated truck'],
  'shp.veh.kamyon': ['Kamyon', 'Lkw', 'Truck'],
  'shp.veh.kamyonet': ['Kamyonet', 'Transporter', 'Van'],
  'shp.veh.diger': ['Diğer', 'Anderes Fahrzeug', 'Other vehicle'],
  'shp.cap_t': ['Kapasite (t)', 'Nutzlast (t)', 'Capacity (t)'],
  'shp.cap_help': [
    'Aracın taşıyabileceği yük; nakliyeciden öğrenin.',
    'Was das Fahrzeug laden darf. Die Spedition weiß es.',
    'What the vehicle may carry. The haulier knows.',
  ],
  'shp.dest': ['Varış yeri', 'Ziel', 'Destination'],
  'shp.load': ['{a} / {c} yüklü', '{a} von {c} geladen', '{a} of {c} loaded'],
  'shp.cnt': ['Parça: {n}, adet: {q}', 'Teile: {n}, Stück: {q}', 'Parts: {n}, pieces: {q}'],
  'shp.left': ['{t} boş', '{t} frei', '{t} left'],
  'shp.over_by': ['{t} fazla', '{t} zu viel', '{t} too much'],
  'shp.over': ['Araç aşırı yüklü', 'Überladen', 'Overloaded'],
  'shp.after': ['Bunlarla {a} / {c}', 'Damit {a} von {c}', 'With these {a} of {c}'],
  'shp.warn': [
    'Yük {a} olur, araç {c} taşır: {d} fazla.',
    'Zusammen {a}, das Fahrzeug trägt {c}: {d} zu viel.',
    'Together {a}, the vehicle carries {c}: {d} too much.',
  ],
  'shp.warn_hint': [
    'Başka bir plan seçin ya da daha az parça alın.',
    'Wählen Sie einen anderen Plan oder weniger Teile.',
    'Choose another plan or fewer parts.',
  ],
  'shp.split': ['Bu yük için araç: {n}.', 'Nötige Fahrten: {n}.', 'Trips needed: {n}.'],
  'shp.assign': ['Plana ekle', 'Einplanen', 'Add to the plan'],
  'shp.assign_any': ['Yine de ekle', 'Trotzdem einplanen', 'Add all the same'],
  'shp.assigned': ['{no} planına eklendi.', 'In {no} eingeplant.', 'Added to {no}.'],
  'shp.assigned_over': [
    '{no} planına eklendi; araç aşırı yüklü.',
    'In {no} eingeplant. Das Fahrzeug ist überladen.',
    'Added to {no}. The vehicle is overloaded.',
  ],
  'shp.err.cap': [
    'Kapasite 0,5 ile 100 t arasında olmalı.',
    'Die Nutzlast muss zwischen 0,5 und 100 t liegen.',
    'The capacity must be between 0.5 and 100 t.',
  ],
};
