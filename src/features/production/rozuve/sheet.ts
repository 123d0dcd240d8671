import type { Cell, Rows } from '@/shared/files/readWorkbook';

/** The progress sheet that the customer Rozuve keeps: a row for each position, found by its place alone. */
export type RozuveGrid = { name: string; grid: Rows };

export type RozuveRow = {
  bereich: string;
  phase: string;
  pos: string;
  profil: string;
  bezeichnung: string;
  /** Pieces; 0 when the cell holds no number. */
  qty: number;
  /** Of all pieces. */
  kg: number;
  cells: readonly Cell[];
};

const HEADING_ROWS = 8;

const ROZUVE_COLUMNS = {
  bereich: 'A',
  phase: 'B',
  pos: 'C',
  profil: 'D',
  anzahl: 'E',
  bezeichnung: 'F',
  gewicht: 'H',
} as const;

/** Each holds the day on which a work step was finished, or a mark that it was. */
export const ROZUVE_STEP_COLUMNS = {
  L: 'iso_lief',
  N: 'iso_pruef_gel',
  O: 'iso_pruef_sn',
  P: 'iso_pruef_fr',
  R: 'iso_nach_fr',
  S: 'iso_nach_as',
  T: 'iso_nach_sw',
  U: 'iso_nach_tu',
  W: 'iso_frei',
  Y: 'iso_mont_st',
  Z: 'iso_mont_fe',
  AA: 'iso_mont_nz',
  AC: 'iso_test_vk',
  AD: 'iso_test_dk',
  AE: 'iso_test_ka',
};

/** The place of a column in its row: A is 0, AA is 26. */
export const colIdx = (column: string) =>
  [...column].reduce((place, letter) => place * 26 + letter.charCodeAt(0) - 64, 0) - 1;

export const rozuveRows = (grid: Rows): RozuveRow[] =>
  grid.slice(HEADING_ROWS).map(cells => {
    const at = (key: keyof typeof ROZUVE_COLUMNS) => cells[colIdx(ROZUVE_COLUMNS[key])];
    return {
      bereich: text(at('bereich')),
      phase: String(at('phase') ?? '')
        .trim()
        .replace(/\.0$/, '')
        .slice(0, 20),
      pos: text(at('pos')),
      profil: text(at('profil')),
      bezeichnung: text(at('bezeichnung')),
      qty: figure(at('anzahl')),
      kg: figure(at('gewicht')),
      cells,
    };
  });

const text = (cell: Cell | undefined) => String(cell || '').trim();

/** The number that a cell holds or begins with: "85,25 kg" is 85.25. */
export function figure(cell: Cell | undefined): number {
  const number = typeof cell === 'string' ? Number.parseFloat(withPoint(cell)) : cell;
  return typeof number === 'number' && Number.isFinite(number) ? number : 0;
}

/** A comma is the decimal one unless a point follows. A point alone is always the decimal one. */
function withPoint(written: string) {
  const digits = /^\s*[-+]?[\d.,]+/.exec(written)?.[0] ?? '';
  if (!digits.includes(',')) return written;
  const hasComma = digits.lastIndexOf(',') > digits.lastIndexOf('.');
  return hasComma ? digits.replaceAll('.', '').replace(',', '.') : digits.replaceAll(',', '');
}
