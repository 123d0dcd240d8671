import { t } from '@/core/texts';
import { columnsOf, type PasteField } from './columns';
import { tableOf, widthOf } from './table';

/** What was understood of a pasted text, and what the user has set right. */
export type Pasted = {
  rows: string[][];
  /** The first row holds titles. */
  hasTitles: boolean;
  columns: PasteField[];
};

const isNumber = (cell: string) => /^\d+([.,]\d+)?$/.test(cell.trim());

export function analyse(text: string): Pasted {
  if (!text.trim()) throw new Error(t('Yapıştırılan içerik boş'));
  const rows = tableOf(text);
  const first = rows[0] ?? [];
  const hasTitles = first.filter(isNumber).length <= Math.floor(first.length / 3);
  const titles = Array.from({ length: widthOf(rows) }, (_, i) => first[i] ?? '');
  return { rows, hasTitles, columns: columnsOf(titles, hasTitles) };
}
