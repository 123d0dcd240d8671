import { SERIES } from '../sample/projects';
import type { Product } from './records';

const [railing, bracket] = SERIES.map(({ number }) => number);

/** What the workshop makes for stock, and what the store holds. */
export const PRODUCTS: Product[] = [
  {
    product_id: 101,
    code: 'GP-1100',
    name: 'Geländerpfosten 1100 mm, feuerverzinkt, mit angeschweißter Fußplatte und Handlaufaufnahme',
    serial: railing ?? null,
    unit: 'adet',
    kgu: 6.8,
    stock: 140,
  },
  {
    product_id: 102,
    code: 'KK-300',
    name: 'Kablo merdiveni konsolu 300',
    serial: bracket ?? null,
    unit: 'adet',
    kgu: 2.35,
    stock: 64,
  },
  {
    product_id: 103,
    code: 'HV-M20-70',
    name: 'HV-Schraubengarnitur M20 × 70, Klasse 10.9, tZn',
    serial: null,
    unit: 'kg',
    unit_l: ['kg', 'kg', 'kg'],
    kgu: 1,
    stock: 212.5,
  },
  {
    product_id: 104,
    code: 'DB-40',
    name: null,
    serial: null,
    unit: 'rulo',
    unit_l: ['rulo', 'Rollen', 'rolls'],
    kgu: null,
    stock: 18,
  },
];
