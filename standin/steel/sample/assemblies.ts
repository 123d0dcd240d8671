/** One line of a parts list: pieces in one assembly. */
type Part = [profile: string, description: string, lengthMm: number, pieces: number];

export type Family = {
  /** Assemblies and loose parts are numbered by it: "ST-17". */
  mark: string;
  name: string;
  type: string;
  /** Without one, the project's. */
  coating?: string;
  /** Steps that it never sees. */
  off?: string[];
  /** In each zone. */
  count: number;
  /** Alike under one mark. */
  assemblies?: number;
  /** Only one: a loose part, tracked by itself. */
  parts: Part[];
};

const PER_METRE: Record<string, [kg: number, m2: number]> = {
  'HEB 300': [117, 1.73],
  'HEA 200': [42.3, 1.14],
  'HEA 160': [30.4, 0.906],
  'IPE 360': [57.1, 1.35],
  'IPE 200': [22.4, 0.768],
  'UPE 200': [22.8, 0.697],
  'UPE 180': [19.7, 0.639],
  'SHS 100x5': [14.7, 0.387],
  'L 60x6': [5.42, 0.233],
  'CHS 42.4x3': [2.91, 0.133],
  'GEL 1100': [18, 0.6],
  'GR 30x3': [26, 1],
};

/** Weight and surface of a metre; of a plate, by its thickness and width: "BL 20x400". */
export function perMetre(profile: string): [kg: number, m2: number] {
  const [, thick = 0, wide = 0] = /^BL (\d+)x(\d+)$/.exec(profile)?.map(Number) ?? [];
  return PER_METRE[profile] ?? [thick * wide * 0.00785, (2 * (thick + wide)) / 1000];
}

const COLUMN: Part[] = [
  ['HEB 300', 'Stütze', 8400, 1],
  ['BL 30x420', 'Fußplatte', 420, 1],
  ['BL 40x60', 'Schubknagge', 120, 1],
  ['BL 20x320', 'Kopfplatte', 320, 1],
  ['BL 15x140', 'Steife', 262, 4],
  ['BL 20x250', 'Konsolblech', 300, 2],
  ['BL 15x200', 'Konsolsteg', 280, 2],
  ['BL 12x120', 'Anschlussblech Riegel', 240, 3],
  ['BL 12x180', 'Anschlussblech Verband', 260, 2],
  ['L 60x6', 'Auflagerwinkel', 180, 2],
  ['BL 10x80', 'Erdungslasche', 100, 1],
  ['BL 8x60', 'Kabelhalter', 120, 3],
  ['BL 15x160', 'Anschlussblech Torrahmen', 240, 1],
];

const TRUSS: Part[] = [
  ['HEA 200', 'Obergurt links', 12100, 1],
  ['HEA 200', 'Obergurt rechts', 12100, 1],
  ['HEA 160', 'Untergurt', 11800, 2],
  ['SHS 100x5', 'Diagonale', 2140, 12],
  ['SHS 100x5', 'Pfosten', 1460, 7],
  ['BL 25x240', 'Stirnplatte', 460, 2],
  ['BL 25x220', 'Montagestoß', 420, 4],
  ['BL 12x260', 'Knotenblech Obergurt', 380, 12],
  ['BL 12x250', 'Knotenblech Untergurt', 340, 12],
  ['BL 10x160', 'Pfettenschuh', 200, 14],
  ['BL 15x200', 'Firstlasche', 320, 2],
  ['L 60x6', 'Abhänger Sprinkler', 600, 4],
  ['BL 10x90', 'Steife', 180, 8],
  ['BL 8x60', 'Kabelhalter', 120, 6],
  ['L 60x6', 'Halter Lüftungskanal', 450, 4],
  ['BL 12x140', 'Anschlussblech Dachverband', 260, 4],
];

const BRACING: Part[] = [
  ['SHS 100x5', 'Diagonale', 7250, 2],
  ['BL 15x220', 'Knotenblech', 320, 4],
  ['BL 15x100', 'Anschlusslasche', 260, 4],
  ['BL 20x240', 'Kreuzungsblech', 240, 1],
  ['BL 10x97', 'Schottblech', 97, 4],
];

const DOOR_FRAME: Part[] = [
  ['UPE 200', 'Torpfosten', 5200, 2],
  ['UPE 200', 'Torsturz', 5000, 1],
  ['BL 20x220', 'Fußplatte', 260, 2],
  ['BL 15x200', 'Kopfplatte', 220, 2],
  ['BL 12x180', 'Anschlussblech', 200, 4],
  ['L 60x6', 'Führungswinkel Sektionaltor', 5000, 2],
  ['BL 10x80', 'Steife', 180, 6],
];

const BEAM: Part[] = [
  ['IPE 360', 'Träger', 6200, 1],
  ['IPE 200', 'Nebenträger', 2350, 3],
  ['BL 20x200', 'Stirnplatte', 400, 2],
  ['BL 10x80', 'Steife', 330, 4],
  ['BL 12x160', 'Anschlussblech Nebenträger', 260, 3],
  ['L 60x6', 'Rostauflager', 6000, 2],
  ['BL 10x70', 'Lasche Absturzsicherung', 160, 5],
];

const STAIRS: Part[] = [
  ['UPE 200', 'Treppenwange', 4650, 2],
  ['BL 5x270', 'Trittstufe', 900, 15],
  ['UPE 180', 'Podestrahmen', 1200, 4],
  ['GR 30x3', 'Podestbelag', 1200, 1],
  ['BL 12x200', 'Kopfblech', 240, 2],
  ['BL 20x200', 'Fußplatte', 220, 2],
  ['CHS 42.4x3', 'Handrohr', 4800, 4],
  ['CHS 42.4x3', 'Pfosten', 1050, 10],
];

const loose = (count: number, mark: string, type: string, part: Part, coating?: string): Family => ({
  mark,
  name: part[1],
  type,
  coating,
  count,
  parts: [part],
});

const GRATING = loose(4, 'GR', 'izgara', ['GR 30x3', 'Gitterrost', 2400, 9], 'galvaniz');
const RAILING = loose(3, 'GL', 'korkuluk', ['GEL 1100', 'Geländer mit Knieleiste', 5900, 4], 'galvaniz');
const PLATFORM: Family = { mark: 'BT', name: 'Bühnenträger', type: 'profil', count: 2, assemblies: 6, parts: BEAM };

export const HALL_FRAME: Family[] = [
  { mark: 'ST', name: 'Hallenstütze', type: 'profil', off: ['skk'], count: 3, assemblies: 4, parts: COLUMN },
  { mark: 'DB', name: 'Dachbinder', type: 'profil', count: 3, assemblies: 2, parts: TRUSS },
  { mark: 'VB', name: 'Wandverband', type: 'profil', off: ['skk'], count: 1, parts: BRACING },
  loose(2, 'AP', 'sac', ['BL 25x300', 'Ankerplatte', 300, 8], 'yok'),
];

export const HALL_SHELL: Family[] = [
  { mark: 'TR', name: 'Torrahmen', type: 'profil', off: ['skk'], count: 1, parts: DOOR_FRAME },
  loose(5, 'PF', 'profil', ['IPE 200', 'Pfette', 6150, 9]),
  loose(5, 'WR', 'profil', ['UPE 180', 'Wandriegel', 6100, 6]),
];

export const HALL_PLATFORM: Family[] = [
  PLATFORM,
  { mark: 'TP', name: 'Stahltreppe', type: 'merdiven', count: 1, parts: STAIRS },
  GRATING,
  RAILING,
];

export const BRIDGE: Family[] = [{ ...PLATFORM, mark: 'HT', name: 'Hauptträger' }, GRATING, RAILING];

export const TOWER_ROOF: Family[] = [
  {
    mark: 'MK',
    name: 'Çatı makası',
    type: 'profil',
    count: 3,
    parts: [
      ['HEA 200', 'Üst başlık', 9400, 2],
      ['HEA 160', 'Alt başlık', 9200, 2],
      ['SHS 100x5', 'Diyagonal', 1900, 10],
      ['BL 25x220', 'Uç levhası', 380, 2],
      ['BL 12x240', 'Düğüm levhası', 320, 12],
      ['BL 10x140', 'Aşık pabucu', 180, 8],
    ],
  },
  loose(2, 'AS', 'profil', ['IPE 200', 'Aşık', 5600, 8]),
];

export const TOWER_FACADE: Family[] = [
  {
    mark: 'CT',
    name: 'Cephe taşıyıcı çerçeve',
    type: 'profil',
    count: 2,
    parts: [
      ['SHS 100x5', 'Dikme', 3600, 4],
      ['SHS 100x5', 'Yatay kuşak', 5400, 3],
      ['L 60x6', 'Cam oturma köşebendi', 5400, 3],
      ['BL 15x180', 'Ankraj levhası', 220, 8],
    ],
  },
  loose(1, 'KY', 'izgara', ['GR 30x3', 'Kedi yolu ızgarası', 2000, 6], 'galvaniz'),
];
