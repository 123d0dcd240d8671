import { HALL, PLAIN } from '../sample/projects';
import { hallRows } from './sampleHall';
import { BOLTS, EMRE, JONAS, PROFILES, type Row, STEEL } from './sampleNames';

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

export const ROWS: Row[] = [
  ...of(HALL, hallRows),
  ...of(12, tower),
  ...of(3, bridge),
  ...of(PLAIN, plain),
  ...series,
].sort((a, b) => a.id - b.id);
