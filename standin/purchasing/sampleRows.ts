import type { PurchaseDelivery, PurchaseQuote } from '@/features/purchasing/records';
import { HALL, PLAIN } from '../sample/projects';
import { addDays, today } from '../steel/days';
import { DATA_SHEET, MILL_CERT, PALLETS } from './files';
import type { Purchase } from './records';

/** Days count from today, those that are over back from it. A step that is not there has not been reached. */
export type Row = Pick<Purchase, 'id' | 'title'> &
  Partial<Purchase> & {
    asked: number;
    needed?: number;
    /** With the day of delivery. */
    offers?: (Pick<PurchaseQuote, 'id' | 'sup' | 'price'> & Partial<PurchaseQuote> & { in?: number })[];
    sent?: number;
    approved?: number;
    ordered?: number;
    supplier?: string;
    eta?: number;
    came?: (Partial<PurchaseDelivery> & { ago: number })[];
    /** Of a rental. */
    hired?: [from: number, to: number];
  };

const JONAS = { by: 'Jonas Reuter', by_id: 7, dest: 'shop' } as const;
const EMRE = { by: 'Emre Çağlayan', by_id: 3, dest: 'site' } as const;
const MARKUS = { by: 'Markus Brandstätter', by_id: 2, dest: 'site' } as const;

const STEEL = 'Stahlhandel Oberpfalz GmbH';
const BOLTS = 'Schraubenwerk Gessler GmbH & Co. KG';
const CRANES = 'Kran- und Schwerlastlogistik Niederbayern Huber & Söhne GmbH & Co. KG';
const LIFTS = 'Bühnenverleih Donautal';
const PROFILES = 'Anadolu Profil Çelik San. ve Tic. Ltd. Şti.';

const hall: Row[] = [
  {
    id: 402,
    title: 'HEA 200, S355J0',
    qty: 21_600,
    unit: 'kg',
    kg: 21_600,
    ptype: 'steel',
    ...JONAS,
    asked: 16,
    needed: -1,
    offers: [
      { id: 1, sup: STEEL, price: 27_650, in: -2 },
      { id: 2, sup: 'Eisen Wagenbauer', price: 28_310, in: -4 },
    ],
    sent: 13,
    approved: 12,
    ordered: 10,
    eta: -2,
    came: [
      {
        ago: 2,
        qty: 21_600,
        note_no: 'LS 88 4121',
        heat_no: '4471-B',
        certs: [MILL_CERT],
        photos: [PALLETS],
        cert_checked_at: 'x',
      },
    ],
  },
  {
    id: 409,
    title: 'Teleskopstapler 17 m, 4 t',
    desc: 'Mit Arbeitskorb und Lastgabel, Reifen ausgeschäumt',
    qty: 1,
    unit: 'adet',
    kg: 11_800,
    ptype: 'rent',
    rent: true,
    hired: [-12, 9],
    ...EMRE,
    asked: 17,
    offers: [
      { id: 1, sup: LIFTS, price: 3160, rent_price: 940, rent_unit: 'week', extra: 340, extra_note: 'Transport' },
    ],
    sent: 15,
    approved: 15,
    ordered: 14,
    eta: -12,
    came: [{ ago: 12, qty: 1, note_no: 'M-2207' }],
  },
  {
    id: 413,
    title: 'Blech 20 mm, S355J2+N',
    desc: '2000 × 6000, geprimert',
    note: 'Bitte mit Zugprüfung, der Kunde fragt danach.',
    files: [DATA_SHEET],
    qty: 24,
    unit: 'Tafel',
    kg: 45_216,
    ptype: 'steel',
    ...JONAS,
    asked: 15,
    needed: 2,
    offers: [{ id: 1, sup: STEEL, price: 51_094.08, unit_price: 2128.92, in: -1 }],
    sent: 12,
    approved: 11,
    ordered: 9,
    eta: 4,
    came: [{ ago: 1, qty: 16, note_no: 'LS 88 4177', heat_no: '51 902', certs: [MILL_CERT], photos: [PALLETS] }],
  },
  {
    id: 415,
    title: 'Scheiben HV M24, DIN EN 14399-6',
    qty: 1300,
    unit: 'Stk.',
    ptype: 'fixing',
    ...EMRE,
    asked: 14,
    needed: -3,
    offers: [{ id: 1, sup: BOLTS, price: 403 }],
    sent: 13,
    approved: 12,
    ordered: 12,
    eta: -4,
    came: [{ ago: 4, qty: 1250, note_no: '2030/7718', note: 'Ein Karton aufgerissen' }],
    short_closed: 'Rest liegt noch im Lager',
  },
  {
    id: 418,
    title: 'HEB 300, S355J2',
    qty: 8200,
    unit: 'kg',
    kg: 8200,
    ptype: 'steel',
    ...JONAS,
    asked: 15,
    needed: -2,
    offers: [{ id: 1, sup: STEEL, price: 11_070 }],
    sent: 12,
    approved: 10,
    ordered: 9,
  },
  {
    id: 421,
    title: 'HV-Schrauben M24 × 90, Klasse 10.9',
    qty: 640,
    unit: 'Stk.',
    ptype: 'fixing',
    ...EMRE,
    asked: 14,
    needed: 3,
    offers: [{ id: 1, sup: BOLTS, price: 2944, in: 0 }],
    sent: 10,
    approved: 9,
    ordered: 8,
    eta: 0,
  },
  {
    id: 422,
    title: 'Gitterroste 30/3, feuerverzinkt',
    qty: 86,
    unit: 'm²',
    kg: 2236,
    ptype: 'steel',
    ...EMRE,
    asked: 13,
    needed: 6,
    offers: [{ id: 1, sup: 'Rostbau Straubing', price: 5590, in: 0 }],
    sent: 9,
    approved: 8,
    ordered: 7,
    eta: 0,
  },
  {
    id: 423,
    title: 'Ultraschallprüfung der Stumpfnähte an den Rahmenecken',
    desc: 'Akkreditiertes Labor, mit Bericht nach EN ISO 17640',
    qty: null,
    unit: 'Leistung',
    service: true,
    ptype: 'service',
    ...JONAS,
    asked: 11,
    needed: 4,
    offers: [{ id: 1, sup: 'Prüflabor Dr. Aschenbrenner', price: 1880, in: 2 }],
    sent: 9,
    approved: 8,
    ordered: 7,
    eta: 2,
  },
  {
    id: 425,
    title: 'Trapezblech 85/280',
    qty: 2100,
    unit: 'm²',
    ...EMRE,
    asked: 12,
    needed: 9,
    offers: [
      { id: 1, sup: STEEL, price: 34_650, unit_price: 16.5, in: 7 },
      { id: 2, sup: 'Dach + Wand Vertrieb Süd', price: 36_120, unit_price: 17.2, in: 5, note: 'Zuschnitt inklusive' },
    ],
    sent: 1,
  },
  {
    id: 426,
    title: 'Ankerbolzen M30',
    desc: 'Sonderanfertigung nach Skizze, mit Schablone',
    qty: 96,
    unit: 'Stk.',
    ...MARKUS,
    asked: 11,
    needed: 10,
    offers: [{ id: 1, sup: BOLTS, price: 6750, in: 8 }],
    sent: 1,
  },
  {
    id: 427,
    title: 'Autokran 100 t',
    desc: 'Für die Dachbinder Achse 9 bis 12, mit Fahrer',
    qty: 1,
    unit: 'adet',
    rent: true,
    hired: [7, 11],
    day_mode: 'work',
    ...EMRE,
    asked: 10,
    offers: [
      { id: 1, sup: CRANES, price: 9450, rent_price: 1750, rent_unit: 'day', day_mode: 'cal', extra: 700, old: true },
      {
        id: 2,
        sup: CRANES,
        price: 9100,
        rent_price: 1680,
        rent_unit: 'day',
        day_mode: 'cal',
        extra: 700,
        extra_note: 'Anfahrt und Ballast',
        in: 7,
      },
    ],
    sent: 4,
  },
  { id: 428, title: 'Brandschutzbeschichtung R30', qty: 1450, unit: 'm²', ...JONAS, asked: 10, needed: 12 },
  {
    id: 429,
    title: 'Hubarbeitsbühne 18 m',
    qty: 2,
    unit: 'Stk',
    rent: true,
    hired: [14, 35],
    ...EMRE,
    asked: 9,
    needed: 14,
  },
  { id: 430, title: 'Schweißdraht G3Si1, 1,2 mm', qty: 480, unit: 'kg', ...JONAS, asked: 8, needed: 15 },
  { id: 431, title: 'Schutzgas M21, Bündel', qty: 2, unit: 'Stk', ...JONAS, asked: 8, needed: 15, group: 430 },
  { id: 432, title: 'Edelstahl-Handlauf 42,4 mm', qty: 48, unit: 'm', ...EMRE, asked: 7, needed: 21 },
  {
    id: 433,
    title: 'Erdungsbrücken 50 mm²',
    qty: 30,
    unit: 'Stk',
    ...EMRE,
    asked: 6,
    needed: 8,
    offers: [{ id: 1, sup: 'Elektro Pfaffinger', price: 267, extra: 18, in: 9 }],
    sent: 3,
    approved: 2,
  },
  {
    id: 434,
    title: 'Akkuschrauber 18 V',
    qty: 4,
    unit: 'Stk',
    ...EMRE,
    asked: 6,
    needed: 3,
    st: 'rej',
    reject: 'Zwei liegen unbenutzt im Container 3.',
  },
  { id: 435, title: 'Bauzaun 3,5 m', qty: 40, unit: 'm', ...EMRE, asked: 5, needed: 1, st: 'can' },
  {
    id: 442,
    title: 'Kranführerschein verlängern, Çağrı Gündoğdu',
    qty: null,
    unit: 'Leistung',
    service: true,
    ...EMRE,
    asked: 1,
    needed: 6,
    cert: {
      person: 'Çağrı Gündoğdu',
      cert_name: 'Kranführerschein',
      cert: { valid_until: addDays(today(), 6) },
      personal: true,
      birth_date: '1987-04-19',
      birth_place: 'Kayseri',
      apply_missing: [],
      status: 'open',
    },
  },
];

const tower: Row[] = [
  {
    id: 405,
    title: 'SHS 100×100×5 kutu profil',
    desc: 'S355J2H, 12 m boy',
    qty: 64,
    unit: 'boy (12 m)',
    kg: 11_290,
    ptype: 'steel',
    ...JONAS,
    asked: 20,
    needed: -6,
    offers: [{ id: 1, sup: PROFILES, price: 14_677, in: -7 }],
    sent: 18,
    approved: 17,
    ordered: 17,
    eta: -7,
    came: [{ ago: 6, qty: 64, note_no: 'İRS-20871' }],
  },
  {
    id: 436,
    title: 'Epoksi astar, RAL 7035',
    qty: 320,
    unit: 'litre',
    ...JONAS,
    asked: 5,
    needed: 5,
    offers: [{ id: 1, sup: 'Marmara Endüstriyel Boya', price: 4128, in: 4 }],
    sent: 2,
  },
  {
    id: 437,
    title: 'Cephe taşıyıcıları için paslanmaz ankraj seti, sismik onaylı',
    qty: 410,
    unit: 'takım',
    by: 'Okan Şimşek',
    by_id: 11,
    dest: 'other',
    dest_text: 'Galvaniz tesisi, Gebze Organize Sanayi Bölgesi 1200. Sokak No. 12',
    asked: 4,
    needed: 18,
  },
];

const bridge: Row[] = [
  {
    id: 211,
    title: 'Kopfbolzendübel 22 × 150',
    qty: 1800,
    unit: 'Stk.',
    ptype: 'fixing',
    ...EMRE,
    asked: 160,
    needed: -200,
    offers: [{ id: 1, sup: BOLTS, price: 3330 }],
    sent: 158,
    approved: 158,
    ordered: 157,
    eta: -205,
    came: [{ ago: 204, qty: 1800 }],
  },
];

/** Hardly anything is known of these. */
const plain: Row[] = [
  { id: 439, title: 'Blech', qty: null, unit: null, by: null, dest: null, asked: 3 },
  { id: 440, title: 'Blech', qty: 2, unit: '', by: 'Selin Aydın', by_id: 1, dest: 'shop', asked: 3, needed: 0 },
];

const series: Row[] = [
  {
    id: 438,
    sid: 31,
    title: 'CHS 42,4 × 3, S235JRH',
    qty: 900,
    unit: 'm',
    kg: 2619,
    ptype: 'steel',
    ...JONAS,
    asked: 9,
    needed: 3,
    offers: [{ id: 1, sup: STEEL, price: 4140, in: 1 }],
    sent: 8,
    approved: 7,
    ordered: 6,
    eta: 1,
  },
  { id: 441, sid: 31, title: 'Endkappen 42,4 mm', qty: 600, unit: 'adet', ...JONAS, asked: 2, needed: 12 },
];

const of = (pid: number, rows: Row[]) => rows.map(row => ({ pid, ...row }));

export const ROWS: Row[] = [...of(HALL, hall), ...of(12, tower), ...of(3, bridge), ...of(PLAIN, plain), ...series].sort(
  (a, b) => a.id - b.id,
);
