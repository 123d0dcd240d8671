import type { Purchase } from '../../src/features/dashboard/summaryRecords';
import { HALL } from '../sample/projects';
import type { Words } from '../words';

// What quality, purchasing and safety know of the sample's projects. Days count from today.

type Checks = {
  name: Words;
  n: number;
  bad: number;
  /** Checked and rejected in the last four weeks, then in the four before. */
  recent: [n4: number, bad4: number, np: number, badp: number];
  open: number;
};

type Quality = { rows: Checks[]; rework_h: number; pending: number };

const SIZE: Words = ['Ölçü kontrolü', 'Maßprüfung', 'Dimensions'];
const WELDS: Words = ['Kaynak dikişleri', 'Schweißnahtprüfung (VT, MT)', 'Welds'];
const PAINT: Words = ['Kaplama kalınlığı', 'Schichtdicke der Beschichtung', 'Coating thickness'];
const BOLTS: Words = ['Cıvata sıkma momenti', 'Anziehmomente der HV-Verbindungen', 'Bolt torque'];
const PLUMB: Words = ['Kolon düşeyliği', 'Lotrechte Lage der Stützen', 'Columns plumb'];

export const QUALITY: Record<number, { shop?: Quality; site?: Quality }> = {
  [HALL]: {
    shop: {
      rows: [
        { name: SIZE, n: 214, bad: 5, recent: [41, 1, 48, 1], open: 0 },
        { name: WELDS, n: 186, bad: 11, recent: [38, 4, 44, 2], open: 2 },
        { name: PAINT, n: 97, bad: 3, recent: [22, 0, 31, 2], open: 0 },
      ],
      rework_h: 46.5,
      pending: 3,
    },
    site: {
      rows: [
        { name: PLUMB, n: 48, bad: 2, recent: [12, 1, 0, 0], open: 1 },
        { name: BOLTS, n: 72, bad: 1, recent: [18, 0, 16, 1], open: 0 },
      ],
      rework_h: 12,
      pending: 2,
    },
  },
  12: {
    shop: { rows: [{ name: SIZE, n: 9, bad: 0, recent: [9, 0, 0, 0], open: 0 }], rework_h: 0, pending: 1 },
  },
};

type Order = Pick<Purchase, 'no' | 'title' | 'qty' | 'unit' | 'status' | 'supplier'> & {
  need: number;
  eta?: number;
};

/** The most urgent first. */
export const ORDERS: Record<number, Order[]> = {
  [HALL]: [
    {
      no: 'BA-0418',
      title: 'HEB 300, S355J2',
      qty: 8200,
      unit: 'kg',
      status: 'ordered',
      supplier: 'Stahlhandel Oberpfalz GmbH',
      need: -2,
    },
    {
      no: 'BA-0421',
      title: 'HV-Schrauben M24 × 90, Klasse 10.9',
      qty: 640,
      unit: 'Stk.',
      status: 'ordered',
      supplier: 'Schraubenwerk Gessler GmbH & Co. KG',
      need: 3,
      eta: 0,
    },
    {
      no: 'BA-0422',
      title: 'Gitterroste 30/3, feuerverzinkt',
      qty: 86,
      unit: 'm²',
      status: 'ordered',
      supplier: 'Rostbau Straubing',
      need: 6,
      eta: 0,
    },
    { no: 'BA-0425', title: 'Trapezblech 85/280', qty: 2100, unit: 'm²', status: 'quoted', need: 9 },
    { no: 'BA-0426', title: 'Ankerbolzen M30', qty: 96, unit: 'Stk.', status: 'quoted', need: 10 },
    { no: 'BA-0428', title: 'Brandschutzbeschichtung R30', qty: 1450, unit: 'm²', status: 'requested', need: 12 },
    { no: 'BA-0429', title: 'Hubarbeitsbühne 18 m', qty: 3, unit: 'Wochen', status: 'requested', need: 14 },
    { no: 'BA-0430', title: 'Schweißdraht G3Si1, 1,2 mm', qty: 480, unit: 'kg', status: 'requested', need: 15 },
    { no: 'BA-0431', title: 'Edelstahl-Handlauf 42,4 mm', qty: 48, unit: 'm', status: 'requested', need: 21 },
    {
      no: 'BA-0402',
      title: 'HEA 200, S355J0',
      qty: 21_600,
      unit: 'kg',
      status: 'delivered',
      supplier: 'Stahlhandel Oberpfalz GmbH',
      need: -1,
      eta: -2,
    },
  ],
};

type Safety = { key: string; month: number; open: number; prev: number; last?: number };

export const SAFETY: Record<number, { rows: Safety[]; certs: number }> = {
  [HALL]: {
    rows: [
      { key: 'audit', month: 2, open: 0, prev: 3, last: -4 },
      { key: 'finding', month: 3, open: 1, prev: 5, last: -4 },
      { key: 'incident', month: 1, open: 0, prev: 0, last: -11 },
      { key: 'accident', month: 0, open: 0, prev: 0, last: -96 },
      { key: 'talk', month: 4, open: 0, prev: 4, last: -1 },
    ],
    certs: 6,
  },
};
