import { foldTr } from '@/core/order';
import type { Position } from '@/features/steel/records';
import { cellNumber } from '../numbers';
import type { Pasted } from './analyse';
import { NUMBER_FIELDS, type NumberField, type PasteField } from './columns';

/** For all rows of a paste. */
export type ForAll = { assembly: string; type_key: string };

type Numbers = Record<NumberField, number>;

export type PastedRow = {
  id: string;
  position: Position & Numbers;
  /** Cells that should hold a number and hold a text. */
  unread: Partial<Record<PasteField, string>>;
  /** Why it isn't imported. */
  skipped?: 'unnumbered' | 'heading' | 'total';
};

const isNumberField = (field: PasteField): field is NumberField => (NUMBER_FIELDS as readonly string[]).includes(field);

export function toPos(row: readonly string[], index: number, columns: Pasted['columns'], all: ForAll): PastedRow {
  const id = `bp${index}`;
  const texts = { pos_no: '', assembly: '', profile: '', material: '' };
  const numbers: Numbers = { qty: 0, length_mm: 0, area_m2: 0, weight_unit_kg: 0, weight_total_kg: 0 };
  const unread: PastedRow['unread'] = {};
  for (const [i, field] of columns.entries()) {
    const cell = row[i]?.trim() ?? '';
    if (!field) continue;
    if (!isNumberField(field)) {
      texts[field] = cell;
      continue;
    }
    const number = cellNumber(cell);
    numbers[field] = number ?? 0;
    // A dash says that there is nothing.
    unread[field] = number === null && /[\p{L}\d]/u.test(cell) ? cell : undefined;
  }
  numbers.qty ||= 1;
  if (!numbers.weight_total_kg) numbers.weight_total_kg = numbers.qty * numbers.weight_unit_kg;
  else numbers.weight_unit_kg ||= numbers.weight_total_kg / numbers.qty;
  const position = { id, stueckliste_id: '', ...texts, ...numbers, type_key: all.type_key };
  position.assembly = all.assembly.trim() || texts.assembly;
  return { id, position, unread };
}

/** A sum under the list would double its weight. A part may still be called "Total-1". */
const TOTAL = /^(toplam|summe|gesamt|total)(?![-_./]?\d)/;

/** The rows below the titles as they would be imported. */
export function previewOf({ rows, hasTitles, columns }: Pasted, all: ForAll): PastedRow[] {
  const mapped = columns.filter(Boolean).length;
  return rows.slice(hasTitles ? 1 : 0).map((row, index, { length }) => {
    const pasted = toPos(row, index, columns, all);
    const [first = '', ...others] = row.map(cell => cell.trim()).filter(Boolean);
    if (index === length - 1 && TOTAL.test(foldTr(first))) return { ...pasted, skipped: 'total' };
    if (!pasted.position.pos_no) return { ...pasted, skipped: 'unnumbered' };
    // The name of an assembly above its parts.
    if (mapped > 2 && !others.length) return { ...pasted, skipped: 'heading' };
    return pasted;
  });
}
