import { ROLLED } from './rolledSections';
import {
  EQUAL_ANGLES,
  FLATS,
  RECTANGULAR_TUBES,
  ROUND_TUBES,
  ROUNDS,
  SQUARE_TUBES,
  SQUARES,
  UNEQUAL_ANGLES,
} from './sizeLists';

export type FamilyKey = keyof typeof ROLLED | 'L_EQ' | 'L_UNEQ' | 'T' | 'SHS' | 'RHS' | 'CHS' | 'FLAT' | 'SQ' | 'RD';

export type Dimension = 'h' | 'b' | 'tw' | 'tf' | 'r' | 'a' | 't' | 'r1' | 'd';

export type SectionSize = {
  /** Unique among all families: "HEB 200", "SHS 60×60×6,3", "100×10". */
  name: string;
  /** The nominal mass of a metre. */
  kg: number;
  /** In the order in which they are shown. */
  mm: Partial<Record<Dimension, number>>;
};

export type SectionFamily = { key: FamilyKey; name: string; std: string; sizes: readonly SectionSize[] };

/** kg/dm³ */
export const STEEL_DENSITY = 7.85;

/** The tables of the trade take the even one of two values that are equally near: 39.2 of 39.25. */
function rounded(value: number, digits: number): number {
  const scaled = value * 10 ** digits;
  const isTie = Number.isInteger(value * 8) && scaled % 1 === 0.5;
  return isTie ? (2 * Math.round(scaled / 2)) / 10 ** digits : Number(value.toFixed(digits));
}

/** From 100 kg on, tubes and bars are listed with a decimal, angles without. */
function kgOf(area: number, heavyDigits = 1): number {
  const kg = (area * STEEL_DENSITY) / 1000;
  return rounded(kg, kg < 10 ? 2 : kg < 100 ? 1 : heavyDigits);
}

/** "40×20 r4: 3 4" gives 40, 20, 4, 3 and 40, 20, 4, 4. */
const inList = (list: string) =>
  list
    .trim()
    .split('\n')
    .flatMap(line => {
      const [outside = '', thicknesses = ''] = line.split(': ');
      return thicknesses.split(' ').map(t => [...outside.split(/×| r/), t].map(Number));
    });

/** With a comma in every language. */
export const named = (...dimensions: number[]) => dimensions.join('×').replaceAll('.', ',');

const rolled = (key: keyof typeof ROLLED): SectionFamily => ({
  key,
  name: key,
  std: 'EN 10365',
  sizes: Object.entries(ROLLED[key]).map(([name, [h = 0, b = 0, tw = 0, tf = 0, r = 0, kg = 0]]) => ({
    name,
    kg,
    mm: { h, b, tw, tf, r },
  })),
});

/** Angles whose listed mass isn't that of their area. */
const LISTED_ANGLES: Record<string, number> = {
  'L 130×130×12': 23.6,
  'L 140×140×13': 27.5,
  'L 250×250×17': 64.4,
  'L 250×250×18': 68.1,
  'L 250×250×19': 71.7,
  'L 250×250×20': 75.3,
  'L 250×250×21': 78.9,
  'L 250×250×22': 82.5,
  'L 250×250×23': 86.1,
  'L 250×250×24': 89.7,
  'L 250×250×25': 93.2,
  'L 250×250×26': 96.7,
  'L 250×250×34': 124,
  'L 250×90×16': 40.9,
};

const angles = (list: string): SectionSize[] =>
  inList(list).map(([a = 0, b = 0, r1 = 0, t = 0]) => {
    const name = `L ${named(a, b, t)}`;
    // The toe's radius is half of the root's.
    const area = t * (a + b - t) + ((1 - Math.PI / 4) * r1 ** 2) / 2;
    return { name, kg: LISTED_ANGLES[name] ?? kgOf(area, 0), mm: { a, b, t, r1 } };
  });

/** Height, thickness and listed mass: the radii are not known. */
const TEES = [
  [20, 3, 0.88],
  [25, 3.5, 1.29],
  [30, 4, 1.77],
  [35, 4.5, 2.33],
  [40, 5, 2.96],
  [45, 5.5, 3.67],
  [50, 6, 4.44],
  [60, 7, 6.23],
  [70, 8, 8.32],
  [80, 9, 10.7],
  [90, 10, 13.4],
  [100, 11, 16.4],
  [120, 13, 23.2],
  [140, 15, 31.3],
] as const;

const tubes = (key: 'SHS' | 'RHS', list: string): SectionSize[] =>
  inList(list).map(([h = 0, b = 0, t = 0]) => {
    const r = t * (t <= 6 ? 2 : t <= 10 ? 2.5 : 3);
    const area = 2 * t * (h + b - 2 * t) - (4 - Math.PI) * (r ** 2 - (r - t) ** 2);
    return { name: `${key} ${named(h, b, t)}`, kg: kgOf(area), mm: { h, b, t, r } };
  });

const diameters = (list: string) => list.split(' ').map(Number);

/**
 * The standard sections with their nominal values. Tubes are cold-formed, with the usual corners. The families' names are
 * Turkish texts.
 */
export const SECTIONS: readonly SectionFamily[] = [
  rolled('IPE'),
  rolled('IPN'),
  rolled('HEA'),
  rolled('HEB'),
  rolled('HEM'),
  rolled('UPN'),
  rolled('UPE'),
  { key: 'L_EQ', name: 'L eşit kenar köşebent', std: 'EN 10056-1', sizes: angles(EQUAL_ANGLES) },
  { key: 'L_UNEQ', name: 'L farklı kenar köşebent', std: 'EN 10056-1', sizes: angles(UNEQUAL_ANGLES) },
  {
    key: 'T',
    name: 'T profil',
    std: 'EN 10055',
    sizes: TEES.map(([h, t, kg]) => ({ name: `T ${h}`, kg, mm: { h, b: h, tw: t, tf: t } })),
  },
  { key: 'SHS', name: 'Kare kutu profil', std: 'EN 10219-2', sizes: tubes('SHS', SQUARE_TUBES) },
  { key: 'RHS', name: 'Dikdörtgen kutu profil', std: 'EN 10219-2', sizes: tubes('RHS', RECTANGULAR_TUBES) },
  {
    key: 'CHS',
    name: 'Boru (yuvarlak kutu)',
    std: 'EN 10219-2',
    sizes: inList(ROUND_TUBES).map(([d = 0, t = 0]) => ({
      name: `CHS ${named(d, t)}`,
      kg: kgOf(Math.PI * t * (d - t)),
      mm: { d, t },
    })),
  },
  {
    key: 'FLAT',
    name: 'Lama (dolu)',
    std: 'EN 10058',
    sizes: inList(FLATS).map(([b = 0, t = 0]) => ({ name: named(b, t), kg: kgOf(b * t), mm: { b, t } })),
  },
  {
    key: 'SQ',
    name: 'Kare dolu',
    std: 'EN 10059',
    sizes: diameters(SQUARES).map(a => ({ name: named(a, a), kg: kgOf(a * a), mm: { a } })),
  },
  {
    key: 'RD',
    name: 'Yuvarlak dolu',
    std: 'EN 10060',
    sizes: diameters(ROUNDS).map(d => ({ name: `Ø ${d}`, kg: kgOf((Math.PI * d ** 2) / 4), mm: { d } })),
  },
];
