import { HALL } from '../sample/projects';
import { addDays, today, workday } from '../steel/days';
import type { Purchase } from './records';

type Row = Pick<Purchase, 'no' | 'title' | 'qty' | 'unit' | 'dest'> & {
  /** Days from today. */
  need: number;
  /** Of the cheapest quote. */
  price?: number;
  supplier?: string;
  eta?: number;
  received?: number;
};

const STEEL = 'Stahlhandel Oberpfalz GmbH';

const ROWS: Row[] = [
  {
    no: 'BA-0402',
    title: 'HEA 200, S355J0',
    qty: 21_600,
    unit: 'kg',
    dest: 'shop',
    need: -1,
    price: 27_650,
    supplier: STEEL,
    received: -2,
  },
  {
    no: 'BA-0418',
    title: 'HEB 300, S355J2',
    qty: 8200,
    unit: 'kg',
    dest: 'shop',
    need: -2,
    price: 11_070,
    supplier: STEEL,
  },
  {
    no: 'BA-0421',
    title: 'HV-Schrauben M24 × 90, Klasse 10.9',
    qty: 640,
    unit: 'Stk.',
    dest: 'site',
    need: 3,
    price: 2944,
    supplier: 'Schraubenwerk Gessler GmbH & Co. KG',
    eta: 0,
  },
  {
    no: 'BA-0422',
    title: 'Gitterroste 30/3, feuerverzinkt',
    qty: 86,
    unit: 'm²',
    dest: 'site',
    need: 6,
    price: 5590,
    supplier: 'Rostbau Straubing',
    eta: 0,
  },
  { no: 'BA-0425', title: 'Trapezblech 85/280', qty: 2100, unit: 'm²', dest: 'site', need: 9, price: 34_650 },
  { no: 'BA-0426', title: 'Ankerbolzen M30', qty: 96, unit: 'Stk.', dest: 'site', need: 10, price: 3750 },
  { no: 'BA-0428', title: 'Brandschutzbeschichtung R30', qty: 1450, unit: 'm²', dest: 'shop', need: 12 },
  { no: 'BA-0429', title: 'Hubarbeitsbühne 18 m', qty: 3, unit: 'Wochen', dest: 'site', need: 14 },
  { no: 'BA-0430', title: 'Schweißdraht G3Si1, 1,2 mm', qty: 480, unit: 'kg', dest: 'shop', need: 15 },
  { no: 'BA-0431', title: 'Edelstahl-Handlauf 42,4 mm', qty: 48, unit: 'm', dest: 'site', need: 21 },
];

export const samplePurchases = (pid: number): Purchase[] =>
  (pid === HALL ? ROWS : []).map(({ need, price, supplier, eta, received, ...row }, i) => {
    const ago = (days: number) => workday(today(), i - ROWS.length - days);
    const day = (days: number) => addDays(today(), days);
    const ord = supplier && {
      no: row.no.replace('BA', 'B'),
      supplier,
      date: ago(0),
      eta: eta === undefined ? undefined : day(eta),
    };
    return {
      id: i + 1,
      ...row,
      by: row.dest === 'shop' ? 'Jonas Reuter' : 'Emre Çağlayan',
      at: ago(6),
      need: day(need),
      quotes: price ? [{ id: 1, sup: supplier ?? STEEL, price, date: ago(2) }] : [],
      st: received !== undefined ? 'recv' : supplier ? 'ord' : price ? 'quote' : 'req',
      ...(ord && { ord, total: price }),
      ...(received !== undefined && { recv: { date: day(received), by: 'Jonas Reuter' } }),
    };
  });
