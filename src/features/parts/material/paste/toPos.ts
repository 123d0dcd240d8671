import { foldTr } from '@/core/order';
import type { Position } from '@/steel/records';
import { cellNumber, type ThousandsMark, thousandsMark } from '../numbers';
import type { Pasted } from './analyse';
import { fieldOf, NUMBER_FIELDS, type NumberField, type PasteField } from './columns';

type Numbers = Record<NumberField, number>;

export type PastedRow = {
  id: string;
  position: Position & Numbers;
  /** Cells that should hold a number and hold something else. */
  unread: Partial<Record<PasteField, string>>;
  /** Why it isn't imported; "stored": an earlier try has done it. */
  skipped?: 'unnumbered' | 'heading' | 'total' | 'stored';
};

const isNumberField = (field?: PasteField): field is NumberField =>
  (NUMBER_FIELDS as readonly (string | undefined)[]).includes(field);

/** A dash says that there is nothing. */
const isNothing = (cell: string) => /^[\s.–—-]*$/.test(cell);

function toPos(row: readonly string[], index: number, columns: Pasted['columns'], thousands: ThousandsMark): PastedRow {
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
    const number = cellNumber(cell, thousands);
    numbers[field] = number ?? 0;
    unread[field] = number === null && !isNothing(cell) ? cell : undefined;
  }
  numbers.qty ||= 1;
  if (!numbers.weight_total_kg) numbers.weight_total_kg = numbers.qty * numbers.weight_unit_kg;
  else numbers.weight_unit_kg ||= numbers.weight_total_kg / numbers.qty;
  return { id, position: { id, stueckliste_id: '', ...texts, ...numbers }, unread };
}

/** A sum within or under the list would double its weight. A part may still be called "Total-1". */
const TOTAL =
  /^(genel |ara |alt |zwischen|grand |sub[- ]?)?(toplam|summe|total|gesamt(summe|gewicht)?)(?![a-z]|[-_./]?\d)/;

/** The rows of the table as they would be imported. */
export function previewOf({ rows, titles, columns }: Pasted): PastedRow[] {
  const mapped = columns.filter(Boolean).length;
  const thousands = thousandsMark(
    rows.slice(titles + 1).flatMap(row => row.filter((_, i) => isNumberField(columns[i]))),
  );

  function reason(row: readonly string[], index: number, pos_no?: string | null): PastedRow['skipped'] {
    const [first = '', ...others] = row.map(cell => cell.trim()).filter(Boolean);
    if (TOTAL.test(foldTr(first))) return 'total';
    // What stands above the titles, or the titles once more on the next page.
    if (index < titles || fieldOf(pos_no ?? '') === 'pos_no') return 'heading';
    if (!pos_no) return 'unnumbered';
    // The name of an assembly above its parts: words, where a part has a number.
    return mapped > 2 && !others.length && !/^\S*\d\S*$/.test(first) ? 'heading' : undefined;
  }
  return rows.flatMap((row, index) => {
    if (index === titles) return [];
    const pasted = toPos(row, index, columns, thousands);
    return { ...pasted, skipped: reason(row, index, pasted.position.pos_no) };
  });
}
